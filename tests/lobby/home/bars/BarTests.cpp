/*
 * Checks the bars at the top and bottom of the lobby by reading texts, sizes and visible parts
 * from the scene, not from the user's data. The fixture finds each bar by its screen type, packs
 * the five tabs into a short string, and turns both registered cells and screen parts into points
 * that can be compared. A test sets unlocks, notices or the clock, starts the lobby, and from then
 * on changes the user's data. Such a change is followed by the refresh call of the bar concerned
 * or by some frames, and the assertions come after that.
 */
#include "engine/ui/CheckScreen.h"
#include "lobby/core/controller/LobbyTest.h"
#include "lobby/home/bars/LobbyBaseBottomUI.h"
#include "lobby/home/bars/LobbyBaseTopUI.h"
#include "support/ScreenParts.h"

using namespace Tarnwick;
using namespace Tarnwick::UI;
using testing::IsEmpty;

namespace {

class Bars : public LobbyTest
{
protected:
    static constexpr EUIType TopBar = EUIType::LobbyBaseTopUI;
    static constexpr EUIType BottomBar = EUIType::LobbyBaseBottomUI;

    // Both bars are looked up at each call and not kept, so a test that switches screens reads the
    // bar that is there now.
    engine::SceneObject& Top() const { return lobby.Screen(TopBar).Object(); }
    engine::SceneObject& Bottom() const { return lobby.Screen(BottomBar).Object(); }

    // One letter for each tab: Locked, Focused, or neither.
    std::string Looks() const
    {
        std::string looks;
        for (const char* name : {"m_slot1", "m_slot2", "m_slot3", "m_slot4", "m_slot5"}) {
            // Focus decides width and text together: a focused tab is 230 wide and shows its text,
            // another is 122 wide and shows none. The check sits in the helper, so each call of
            // Looks also tests the layout.
            engine::SceneObject& tab = PartOf(Bottom(), name);
            const bool hasFocus = IsShown(tab, "m_imgIconFocus");
            EXPECT_EQ(engine::LayoutRect::Of(tab)->Size().x, hasFocus ? 230 : 122) << name;
            EXPECT_EQ(IsShown(tab, "m_text"), hasFocus) << name;
            // The lock is asked first, so a tab that is both locked and focused would read L. Two
            // open tabs, a focused one and two locked ones give "--FLL".
            looks += IsShown(tab, "m_goLock") ? 'L' : hasFocus ? 'F' : '-';
        }
        return looks;
    }

    // Asks the cell's callback for its place at this moment, so the result can be set against the
    // middle of a screen part from the overload below.
    static engine::Vector2 PlaceOf(const CellContentsData& cell)
    {
        const CellExtraInfo place = cell.GetCellExtra();
        return {place.CellPosRatioX, place.CellPosRatioY};
    }
    static engine::Vector2 PlaceOf(engine::SceneObject& screen, std::string_view path)
    {
        return TestPlayer::MiddleOf(PartOf(screen, path));
    }
};

TEST_F(Bars, ALockedTabRefusesWithAToastAndOpensWithItsUnlockNotice)
{
    // Core lies behind the fourth tab and Guild behind the fifth, which is why the string ends in
    // LL.
    UnlockAllBut({EContentsType::Core, EContentsType::Guild});
    lobby.Start();
    EXPECT_EQ(Looks(), "--FLL");

    // The third tab already has the focus, so tapping it leaves no toast. The fourth is locked:
    // its toast must contain a 3, and the focus must stay where it was.
    lobby.Tap(BottomBar, "m_slot3");
    EXPECT_EQ(lobby.TakeToast(), "");
    lobby.Tap(BottomBar, "m_slot4");
    EXPECT_THAT(lobby.TakeToast(), testing::HasSubstr("3"));
    EXPECT_EQ(Looks(), "--FLL");

    // Kept for the comparison at the end: the bar has to unlock its tabs with the model it already
    // has.
    const auto model = lobby.ModelOf<LobbyBaseBottomUIModel>(BottomBar);
    // The experience has to be there before the notice, which makes the bar look again. The notice
    // names Core alone, yet the guild's lock must vanish too, giving "--F--".
    lobby.User().UpdateAccountExp(100'000);
    lobby->NoticeUnlock({static_cast<std::int32_t>(EContentsType::Core)});
    EXPECT_EQ(Looks(), "--F--");
    EXPECT_EQ(lobby.ModelOf<LobbyBaseBottomUIModel>(BottomBar), model);
}

TEST_F(Bars, ATabShowsItsRedDotAndItsMarkOfFirstUse)
{
    UnlockAllBut({EContentsType::Guild});
    lobby.Start();
    // The dot on the first tab rests on this case being due, so the test stops here if it is not.
    const bool isDue = lobby->CheckRedDotCase(ERedDotCase::BottomShop) == ERedDotType::Normal;
    ASSERT_TRUE(isDue); // the daily market was never seen
    EXPECT_TRUE(IsShown(Bottom(), "m_slot1/m_goRedDot"));
    EXPECT_FALSE(IsShown(Bottom(), "m_slot5/m_goRedDot"));

    lobby->NoticeRegisterExperienceGuide(EContentsType::Core);
    EXPECT_TRUE(IsShown(Bottom(), "m_slot4/m_goExperienceGuide"));
    // The fourth tab has no focus, so the registered cell must lie on the icon for the unfocused
    // look.
    EXPECT_EQ(PlaceOf(lobby->GetContentsGuideCellData(EContentsType::Core)),
              PlaceOf(Bottom(), "m_slot4/m_imgIconUnFocus"));
    lobby->SwitchingLobbySide(ELobbySideSwitchingType::BothOn);
    EXPECT_FALSE(IsShown(Bottom(), "m_slot4/m_goExperienceGuide"));
}

TEST_F(Bars, TheGuildsRedDotGoesWithItsDay)
{
    constexpr std::int32_t Patrols = 25023;
    UnlockAllBut();
    // Ten seconds before midnight UTC, so the 11 seconds run below end on the next day. The guild
    // quest is dated to the morning of the day that is ending.
    lobby.Clock().SetUtcNow({2026, 3, 10, 23, 59, 50});
    lobby.notices.quest.guildQuest = {{2026, 3, 10, 8}, {{Patrols, 1, 2, EQuestEachState::proceeding}}};
    lobby.Start();
    // The guild becomes known after the start, so the dot needs one refresh by hand. No further
    // refresh is called: the dot has to go by itself while the frames run past midnight.
    lobby.User().UpdateGuildInfo(Shared::CGuildInfo{.GuildID = 7});
    lobby->RefreshBottomUIRedDot();
    EXPECT_TRUE(IsShown(Bottom(), "m_slot5/m_goRedDot"));
    lobby.RunSeconds(11);
    EXPECT_FALSE(IsShown(Bottom(), "m_slot5/m_goRedDot"));
}

TEST_F(Bars, PointersLeadToGuildAndProfileUntilTheyWereVisited)
{
    UnlockAllBut();
    lobby.standIns = {EUIType::LobbyStageUI};
    lobby.Start();
    // Mirrors what the bars ask for: a step enters when it is registered and leaves when it is
    // unregistered, so the size is the number of pointers wanted now.
    std::map<EContentsType, CellContentsData> cells;
    const auto watch = [&cells](auto& model) {
        model.RegisterContentsCellGuide = [&cells](EContentsType step, const auto& cell) { cells[step] = cell; };
        model.UnRegisterContentsCellGuide = [&cells](EContentsType step) { cells.erase(step); };
    };
    const auto top = lobby.ModelOf<LobbyBaseTopUIModel>(TopBar);
    watch(*top);
    watch(*lobby.ModelOf<LobbyBaseBottomUIModel>(BottomBar));
    // Stores both completed steps first and refreshes afterwards, the profile through the top
    // bar's model and the guild through the lobby. With 110 and 125 both pointers are due, with
    // 111 and 126 neither is.
    const auto refreshAt = [&](std::int32_t profileStep, std::int32_t guildStep) {
        lobby.Local().RegisterProfileGuideCompleted(profileStep);
        lobby.Local().RegisterGuildGuideCompleted(guildStep);
        top->RefreshProfilePortrait();
        lobby->RefreshBottomUIRedDot();
    };

    refreshAt(110, 125);
    ASSERT_EQ(cells.size(), 2);
    // A reference into the map, valid until the second refresh erases the step; it must not be
    // used after that.
    const CellContentsData& guild = cells.at(EContentsType::TryOpenGuild);
    EXPECT_EQ(PlaceOf(guild), PlaceOf(Bottom(), "m_slot5"));
    EXPECT_TRUE(guild.IsFixed);
    EXPECT_EQ(guild.GetBelongSortingOrder(), 15);
    EXPECT_EQ(PlaceOf(cells.at(EContentsType::TryOpenProfileUI)), PlaceOf(Top(), "m_buttonProfile"));

    refreshAt(111, 126);
    EXPECT_THAT(cells, IsEmpty());

    lobby->OpenSubUI(LobbySubUI::Inven);
    // The callbacks are set once more on the models found after the switch. The same steps that
    // gave two cells above must now give none.
    watch(*lobby.ModelOf<LobbyBaseTopUIModel>(TopBar));
    watch(*lobby.ModelOf<LobbyBaseBottomUIModel>(BottomBar));
    refreshAt(110, 125);
    EXPECT_THAT(cells, IsEmpty()) << "they would lie over another screen";
    lobby->SwitchingLobbySide(ELobbySideSwitchingType::BothOff);
}

TEST_F(Bars, TheTopBarFollowsThePlayersState)
{
    // Gold goes in before the login and the cookie before the start, because the first three texts
    // are read without a refresh. The user has no name yet, so the ID is shown in its place.
    lobby.notices.gold = 1'234'567;
    lobby.LogIn();
    lobby.Local().RegisterLoginCookie({.UserID = 4711});
    lobby.Start();
    EXPECT_EQ(TextOf(Top(), "m_textUserName"), "4711");
    EXPECT_EQ(TextOf(Top(), "m_textUserLevel"), "Lv. 1");
    EXPECT_EQ(TextOf(Top(), "m_textGold"), "1,234,567");

    lobby.User().UpdateGem(2450);
    lobby->UpdateCurrency();
    {
        // While this handle lives the new gem count is held back, even over three frames. Leaving
        // the inner scope releases it, and two frames later the count must be there.
        const auto wheel = lobby->BlockTouches(0);
        lobby.RunFrames(3);
        EXPECT_NE(TextOf(Top(), "m_textGem"), "2,450") << "a show tells first what was won";
    }
    lobby.RunFrames(2);
    EXPECT_EQ(TextOf(Top(), "m_textGem"), "2,450");

    lobby.User().UpdateAccountExp(1'000'000'000);
    lobby->UpdateAccountExp();
    lobby.RunFrames(2);
    EXPECT_NE(TextOf(Top(), "m_textUserLevel"), "Lv. 1");
    EXPECT_EQ(PartOf(Top(), "m_sliderUserExp").GetComponent<engine::Slider>()->Value(), 1);

    lobby.User().UpdateProfileData("Night Owl", false);
    lobby.ModelOf<LobbyBaseTopUIModel>(TopBar)->RefreshNickName();
    EXPECT_EQ(TextOf(Top(), "m_textUserName"), "Night Owl");

    EXPECT_FALSE(IsShown(Top(), "m_reddotProfile/m_goRedDot"));
    UserProfileQuestData quests;
    quests.eachList = {{41, 1, 50, EQuestEachState::rewardable}};
    lobby.User().UpdateProfileQuest(quests);
    lobby->UpdateQuestUI();
    EXPECT_TRUE(IsShown(Top(), "m_reddotProfile/m_goRedDot"));

    lobby.RunFrames();
    EXPECT_THAT(engine::CheckScreen(Top()), IsEmpty());
    EXPECT_THAT(engine::CheckScreen(Bottom()), IsEmpty());
    EXPECT_EQ(PlaceOf(lobby->GetItemExperienceGuideCellData(EItemExperienceGuide::Gem)),
              PlaceOf(Top(), "m_buttonGem/icon"));
    lobby.Tap(TopBar, "m_buttonStamina");
    EXPECT_TRUE(lobby.IsOpen(EUIType::StaminaChargePopupUI));
}

TEST_F(Bars, StaminaCountsDownUntilItIsFull)
{
    lobby.Start();
    // Read from the user and not written as a number, so the steps below hold for another maximum
    // too.
    const std::int32_t most = lobby.User().GetStamina().MaxValue;
    // Stores the stamina together with the present time, so each call starts the charge anew.
    const auto hold = [&](std::int32_t stamina) {
        lobby.User().UpdateStamina(engine::Clock::UtcNow(), stamina);
        lobby->UpdateStamina();
        lobby.RunFrames(2);
    };
    const auto held = [most](std::int32_t stamina) { return std::to_string(stamina) + "/" + std::to_string(most); };

    hold(most - 2);
    // One charge takes 300 seconds. After 54 by the clock and 0.5 by frames about 245 are left,
    // shown as 4:05.
    lobby.Clock().Advance(54);
    lobby.RunSeconds(0.5);
    EXPECT_EQ(TextOf(Top(), "m_textStaminaChargeTime"), "4:05");
    // Some 355 seconds have now passed: one point is back and the second is charging. After the
    // next jump it is about 655, more than the 600 for two points, so the bar is full and the
    // countdown goes.
    lobby.Clock().Advance(300);
    lobby.RunSeconds(0.5);
    EXPECT_EQ(TextOf(Top(), "m_textStamina"), held(most - 1));
    EXPECT_TRUE(IsShown(Top(), "m_textStaminaChargeTime"));
    lobby.Clock().Advance(300);
    lobby.RunSeconds(0.5);
    EXPECT_EQ(TextOf(Top(), "m_textStamina"), held(most));
    EXPECT_FALSE(IsShown(Top(), "m_textStaminaChargeTime"));

    // Stamina above the maximum is shown as it is, with a maximum of 30 as 35/30, and has no
    // countdown.
    hold(most + 5);
    EXPECT_EQ(TextOf(Top(), "m_textStamina"), held(most + 5));
    EXPECT_FALSE(IsShown(Top(), "m_textStaminaChargeTime"));
}

}
