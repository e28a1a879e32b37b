#include "engine/Clock.h"
#include "gamedesign/tables/NoticeEventTable.h"
#include "lobby/core/controller/LobbyTest.h"

namespace {

using namespace Tarnwick;
using testing::HasSubstr;
using testing::IsEmpty;

class Navigation : public LobbyTest
{
protected:
    static constexpr EUIType Requester = EUIType::QuestUI;

    void Start()
    {
        lobby.standIns = {Requester};
        lobby.notices.eventDungeonMode.updateTime = engine::Clock::UtcNow(); // else their shop tells of a reset
        lobby.Start();
        lobby->OpenUI(Requester, AnyModel());
    }

    // The toast of a press that must change nothing else.
    template <class... Arguments>
    std::string Refused(void (OutGameManager::*press)(Arguments...), std::type_identity_t<Arguments>... arguments)
    {
        // OpenScreens leaves out the toast, so the message of a refusal does not count as a change
        // of state.
        const auto state = [this] { return std::pair(OpenScreens(), lobby->FocusSubUI()); };
        const auto before = state();
        ((*lobby).*press)(arguments...);
        EXPECT_EQ(state(), before);
        EXPECT_THAT(lobby.master.TakeCalls(), IsEmpty());
        // An empty text means that the press was refused without a message.
        return lobby.TakeToast();
    }
};

TEST_F(Navigation, ALockedTargetNamesItsConditionAndKeepsTheRequester)
{
    using enum EContentsType;
    UnlockAllBut({Core, Equip, Event, StageIdle, FirstBuyInAppReward, Subscriptions});
    Start();
    // UnlockAllBut asks for account level 3 for the locked contents and level 1 for the others, so
    // a 3 in the toast shows that the condition of a locked one was named.
    const auto levelThree = HasSubstr("3");
    EXPECT_THAT(Refused(&OutGameManager::TryEnterSubUI, LobbySubUI::Core), levelThree);
    EXPECT_THAT(Refused(&OutGameManager::OnLobbySideUI, ELobbySideUI::StageIdle), levelThree);
    EXPECT_THAT(Refused(&OutGameManager::TryShortCut, EShortCut::Core, Requester), levelThree);
    EXPECT_THAT(Refused(&OutGameManager::TryShortCut, EShortCut::Subscription, Requester), levelThree);
    EXPECT_THAT(Refused(&OutGameManager::TryShortCutEx, EShortCutEx::Event, 1, Requester), levelThree);
    EXPECT_FALSE(lobby->CheckCanShortCut(EShortCut::EquipMerge)); // it needs the inventory too
    // These two are refused silently, and the cheat screen below answers with a fixed text instead
    // of a level.
    EXPECT_EQ(Refused(&OutGameManager::OnLobbySideUI, ELobbySideUI::FirstPurchase), "");
    EXPECT_EQ(Refused(&OutGameManager::TryShortCut, EShortCut::NoticeEvent, Requester), "");
    EXPECT_EQ(Refused(&OutGameManager::TryEnterSubUI, LobbySubUI::Cheat), "Coming soon!");
}

TEST_F(Navigation, APopupOpensAboveThoseThatAreOpen)
{
    lobby.Start();
    constexpr EUIType Popups[] = {EUIType::StaminaChargePopupUI, EUIType::GuideQuestUI};
    // Both orders are tried: with first = 0 the stamina popup opens before the guide quest, with
    // first = 1 after it. Popups[1 - first] is thus the one opened last, and it is the one whose
    // layout is checked.
    for (const int first : {0, 1}) {
        for (const EUIType type : {Popups[first], Popups[1 - first]}) {
            lobby->OpenUI(type);
            lobby.RunSeconds(0.5);
        }
        EXPECT_THAT(engine::CheckScreen(lobby.Screen(Popups[1 - first]).Object()), IsEmpty()) << first;
        for (const EUIType type : Popups)
            lobby->CloseUI(type);
    }
}

TEST_F(Navigation, ASwitchClosesTheFormerSubScreenAndTheBackKeyLeadsHome)
{
    using enum EUIType;
    UnlockAllBut();
    Start();
    // OpenScreens goes through the enumeration in its own order, so the expected lists follow that
    // order and not the order of opening.
    const std::vector home{LobbyStageUI, LobbyBaseTopUI, LobbyBaseBottomUI};
    lobby->TryShortCut(EShortCut::MainLobby, Requester);
    EXPECT_EQ(OpenScreens(), home);

    lobby->TryEnterSubUI(LobbySubUI::EventDungeonMode);
    EXPECT_FALSE(lobby.Screen(LobbyStageUI).Object().IsActive());
    const auto model = lobby.ModelOf<UI::IUIModelBase>(LobbyEventDungeonModeUI);
    ASSERT_NE(model, nullptr);
    // Entering the sub-screen that already has the focus keeps its model, whereas OpenSubUI with
    // no model and true as its last argument gives it a new one.
    lobby->TryEnterSubUI(LobbySubUI::EventDungeonMode);
    EXPECT_EQ(lobby.ModelOf<UI::IUIModelBase>(LobbyEventDungeonModeUI), model);
    lobby->OpenSubUI(LobbySubUI::EventDungeonMode, nullptr, true);
    EXPECT_NE(lobby.ModelOf<UI::IUIModelBase>(LobbyEventDungeonModeUI), model);

    lobby->TryEnterSubUI(LobbySubUI::EventDungeonShop);
    EXPECT_FALSE(lobby.IsOpen(LobbyEventDungeonModeUI));
    lobby->TryEnterSubUI(LobbySubUI::PinBall); // has no screen of its own
    EXPECT_EQ(OpenScreens(), home);
    lobby->TryEnterSubUI(LobbySubUI::EventDungeonShop);
    // The shop was entered while the home screens were open, yet the first press leads to the
    // event dungeon's own screen and only the second to the stage.
    for (const LobbySubUI focus : {LobbySubUI::EventDungeonMode, LobbySubUI::Stage}) {
        lobby.PressBackKey();
        EXPECT_EQ(lobby->FocusSubUI(), focus);
    }
    EXPECT_EQ(OpenScreens(), home);
}

TEST_F(Navigation, LeavingHardModeClosesItsListAndTheHomeScreenBelow)
{
    using enum EUIType;
    UnlockAllBut();
    Start();
    lobby->CloseUI(Requester);
    lobby->TryEnterSubUI(LobbySubUI::HardMode);
    // Hard mode leaves the home screen open, so the next switch has to close that as well as what
    // hard mode itself opened.
    EXPECT_TRUE(lobby.IsOpen(LobbyStageUI));
    lobby->TryEnterSubUI(LobbySubUI::EventDungeonMode);
    EXPECT_EQ(OpenScreens(), (std::vector{LobbyBaseTopUI, LobbyEventDungeonModeUI}));
}

TEST_F(Navigation, NoShortCutOrStartLeavesTheLobbyWithoutAWayHome)
{
    using enum EUIType;
    using enum LobbySubUI;
    UnlockAllBut();
    // Six first sub-screens with five targets give thirty runs on one lobby, each with its own
    // Start. The trace names the pair that failed.
    for (const LobbySubUI first : {None, Stage, HardMode, EventDungeonMode, EventDungeonShop, Cheat}) {
        for (const auto target : {EShortCutEx::MainLobby, EShortCutEx::StageIdle, EShortCutEx::HardMode,
                                  EShortCutEx::MainStageStarReward, EShortCutEx::SideMenu}) {
            SCOPED_TRACE(engine::EnumerationText(first) + " " + engine::EnumerationText(target));
            lobby.desc.SubUIState.InitSubUI = first;
            Start();
            lobby->TryShortCutEx(target, -1, Requester);
            lobby.master.DropOrders(); // the back key waits for them
            // The escape toast shows that nothing is left for the back key to close. Five presses
            // bound the loop, and if the toast has not come by then, the list below fails for want
            // of it.
            for (int press = 0; press < 5 && !lobby.IsOpen(ToastEscapeUI); ++press)
                lobby.PressBackKey();
            EXPECT_THAT(OpenScreens(),
                        testing::ElementsAre(LobbyStageUI, LobbyBaseTopUI, LobbyBaseBottomUI, ToastEscapeUI));
            EXPECT_EQ(lobby->FocusSubUI(), Stage);
            lobby.Sleep();
        }
    }
}

TEST_F(Navigation, TheFirstSubScreenBeginsAtItsValue)
{
    constexpr EUIType Hub = EUIType::LobbyEventDungeonModeUI;
    UnlockAllBut();
    lobby.standIns = {Hub};
    lobby.desc.SubUIState = {LobbySubUI::EventDungeonMode, 7};
    lobby.LogIn();
    const Model hub = AnyModel();
    // The sub-screen is added between LogIn and Start, because Start already asks it for its
    // model. It returns hub for 7 alone, so a lost or changed start value would end in a null
    // model and fail the comparison.
    lobby->AddSubScreen(LobbySubUI::EventDungeonMode, [&](std::int32_t value) { return value == 7 ? hub : nullptr; });
    lobby.Start();
    EXPECT_EQ(lobby.ModelOf<UI::IUIModelBase>(Hub), hub);
}

TEST_F(Navigation, AShortCutsValueMustNameWhatRunsNow)
{
    UnlockAllBut();
    lobby.content.AddRow("NoticeEventTable",
                         {{"ID", "4"}, {"startTime", "2024-01-01 00:00"}, {"endTime", "2034-01-01 00:00"}});
    lobby.LogIn();
    using enum EShortCutEx;
    // The pair with NoticeNormal uses the ID of the row added above but under the wrong kind, and
    // the one with NoticeEvent uses 5, for which no row was added.
    for (const auto [target, value] :
         {std::pair(SeasonPass, -1), {Event, -1}, {EventGroup, 9}, {NoticeNormal, 4}, {NoticeEvent, 5}, {None, -1}})
        EXPECT_FALSE(lobby->CheckCanShortCutEx(target, value)) << engine::EnumerationText(target);

    // The end itself still counts: at midnight exactly both targets can be reached, and one second
    // later neither can.
    const engine::DateTime end(2034, 1, 1);
    lobby.Clock().SetUtcNow(end);
    EXPECT_TRUE(lobby->CheckCanShortCutEx(Event, 1));
    EXPECT_TRUE(lobby->CheckCanShortCutEx(NoticeEvent, 4));
    lobby.Clock().SetUtcNow(end.AddSeconds(1));
    EXPECT_FALSE(lobby->CheckCanShortCutEx(Event, 1));
    EXPECT_FALSE(lobby->CheckCanShortCutEx(NoticeEvent, 4));
    EXPECT_TRUE(lobby->CheckCanShortCutEx(SeasonPass, 1)); // until its rewards end
}

}
