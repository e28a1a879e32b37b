/*
 * Drives the pager on which a main stage is chosen, and the popup that starts a boss stage. The
 * pager tests move the focus by dragging, wheel or arrow key, then compare the shown texts with
 * the focus in the local store, which changes when a stage is selected rather than when the pager
 * moves. The boss test moves the lobby's clock through a calendar of rounds and reads the start
 * button at each date. Records and table rows are set before the lobby starts.
 */
#include "features/stage/select/StageListScrollView.h"
#include "features/stage/select/StageScreenTest.h"
#include "features/stage/select/StageSelectLobby.h"
#include "gamedesign/tables/DungeonTable.h"
#include "net/orders/CharacterOrders.h"
#include "screens/core/controls/OxButton.h"
#include "services/store/ILocalDB.h"

using namespace Tarnwick;
using namespace testing;

namespace {

class StageSelect : public StageScreenTest
{
protected:
    static constexpr EUIType Select = EUIType::StageSelectUI;

    // Does not start the lobby, so a test can come back to the screen a second time. The test has
    // to call Start itself before the first Open.
    void Open()
    {
        lobby.RunFrames(2);
        lobby.Tap(EUIType::LobbyStageUI, "m_btnFocusDungeon");
        lobby.RunFrames(2);
    }
    // Forwards by pages, and still held.
    void Drag(int pages)
    {
        // Ten moves of 46 make 460 units for a page. A positive count drags to the left and so
        // goes forwards; -2 drags 920 units to the right. The pointer stays down, and the caller
        // has to release it.
        const engine::Vector2 start = TestPlayer::MiddleOf(PartOf(Root(Select), "m_scrollList"));
        lobby.player.Press(start);
        for (int step = 1; step <= 10; ++step)
            lobby.player.MoveTo(start + engine::Vector2{-46.f * static_cast<float>(pages * step), 0});
        lobby.RunSeconds(0.3);
    }
    // The second after the release lets the pager come to rest, so the texts read next belong to
    // the new stage.
    void Turn(int pages)
    {
        Drag(pages);
        lobby.player.Release();
        lobby.RunSeconds(1);
    }
    std::string Text(std::string_view path) const { return TextOf(Root(Select), path); }
    float ScaleOf(std::string_view path) const { return PartOf(Root(Select), path).GetTransform().LocalScale().y; }
    DungeonKey StoredFocus() const { return lobby.Local().GetFocusMainDungeonState(0, 0).GetDungeonKey(); }
};

TEST_F(StageSelect, ItOpensOnTheReachedStageAndOnlyAnOpenOneCanBeChosen)
{
    lobby.Start();
    Open();
    EXPECT_FALSE(lobby.IsOpen(EUIType::LobbyStageUI) || lobby.IsOpen(EUIType::LobbyBaseTopUI));
    EXPECT_EQ(Text("m_textStep"), "Stage 2-1");
    EXPECT_THAT(Text("m_textBestRecord"), StartsWith("Best wave: 2/"));
    EXPECT_FALSE(IsShown(Root(Select), "m_firstClearRewards/goDimmed"));
    EXPECT_FALSE(IsShown(Root(Select), "m_btnHero")) << "there is one hero";
    Look(Select, "reached");

    Turn(1);
    EXPECT_EQ(Text("m_textRequirement"), "Clear Stage 2-1 to unlock");
    EXPECT_FALSE(IsShown(Root(Select), "m_btnSelect"));
    Look(Select, "locked");
    // Stage 2-2 is locked, so asking to leave with it must keep the screen open.
    lobby->Get<StageSelectLobby>().ExitSelectMainStage(2, 2);
    ASSERT_TRUE(lobby.IsOpen(Select));

    // Three pages back from 2-2: 2-1, 1-3, 1-2.
    Turn(-3);
    EXPECT_EQ(Text("m_textTitle"), "Foggy clearing");
    EXPECT_THAT(Text("m_textBestRecord"), StartsWith("Best time: 1"));
    EXPECT_TRUE(IsShown(Root(Select), "m_firstClearRewards/goDimmed"));
    Look(Select, "cleared");
    lobby.Tap(Select, "m_btnSelect");
    EXPECT_FALSE(lobby.IsOpen(Select));
    EXPECT_EQ(StoredFocus(), DungeonKey(1, 2));
    EXPECT_EQ(TextOf(Root(EUIType::LobbyStageUI), "m_textStageStep"), "Stage 1-2");
}

TEST_F(StageSelect, AnOpenStageCanBeStartedWithTheOtherHero)
{
    constexpr EUIType Choice = EUIType::CharacterSelectUI;
    // The hero button needs a second hero, who has to be among the notices before the lobby
    // starts.
    lobby.notices.characterData[2] = {2, 1};
    lobby.Start();
    Open();
    Turn(1);
    EXPECT_FALSE(IsShown(Root(Select), "m_btnHero")) << "the stage is not open";
    // From 2-2 back over 2-1 to 1-3, which is open.
    Turn(-2);
    Look(Select, "two-heroes");
    lobby.Tap(Select, "m_btnHero");
    ASSERT_TRUE(lobby.IsOpen(Choice));
    // Pressing the hero button has already taken 1-3 to the home screen, which now lies under the
    // choice.
    EXPECT_EQ(TextOf(Root(EUIType::LobbyStageUI), "m_textStageStep"), "Stage 1-3");
    Look(Choice, "over-home");
    lobby.PressBackKey();
    EXPECT_FALSE(lobby.IsOpen(Choice));

    // No turn is needed this time: the screen opens on 1-3 again, which the order's step 3
    // confirms.
    Open();
    lobby.Tap(Select, "m_btnHero");
    lobby.Tap(Choice, "m_character2");
    lobby.Tap(Choice, "m_btnSelect");
    const auto& order = lobby.master.Sent<Network::OrderSend::CCharacterSelectRequest>();
    EXPECT_EQ(order.SelectPlayerActorID, 2);
    EXPECT_EQ(order.ReservedStageStepLv, 3);
}

TEST_F(StageSelect, LeavingWhileThePagerMovesKeepsTheFocusAndSpoilsNothing)
{
    lobby.Start();
    // Written after Start and before Open, so the pager begins at 1-1 and not at the reached
    // stage.
    lobby.Local().RegisterFocusMainDungeonState(1, 1);
    Open();
    Drag(1);
    // While the pager is away from its resting place, both areas are squeezed to zero height.
    EXPECT_EQ(ScaleOf("m_topArea"), 0);
    EXPECT_EQ(ScaleOf("m_bottomArea"), 0);
    lobby.player.Release();
    // Leaves before the pager has come to rest. The move to 1-2 must not be stored, and the next
    // opening must find both areas at full height and the first cell in the middle, at 360 of a
    // width of 720.
    lobby.PressBackKey();
    EXPECT_FALSE(lobby.IsOpen(Select));
    EXPECT_EQ(StoredFocus(), DungeonKey(1, 1));

    Open();
    EXPECT_EQ(ScaleOf("m_topArea"), 1);
    EXPECT_EQ(ScaleOf("m_bottomArea"), 1);
    EXPECT_NEAR(TestPlayer::MiddleOf(Cell<UI::StageListScrollView>(Select, 0)).x, 360, 1);
    lobby.Tap(Select, "m_btnStars");
    EXPECT_EQ(TextOf(Root(Missions), "m_textTitle"), "Stars of stage 1-1");
    Look(Missions, "over-stages");
    lobby.PressBackKey();
    EXPECT_FALSE(lobby.IsOpen(Missions)) << "it must not stay over the home screen";
}

TEST_F(StageSelect, TheFocusAlsoFollowsTheWheelAndTheArrowKeys)
{
    lobby.Start();
    Open();
    // One notch over the list and one over the title, to show that both places listen. Each goes
    // back a page, from 2-1 to 1-3 and then to 1-2.
    for (const auto& [place, step] : {std::pair("m_scrollList", "Stage 1-3"), {"m_textTitle", "Stage 1-2"}}) {
        engine::Input::Queue(engine::WheelEvent{TestPlayer::MiddleOf(PartOf(Root(Select), place)), {0, 1}});
        lobby.RunSeconds(1);
        EXPECT_EQ(Text("m_textStep"), step);
    }
    lobby.player.Press(engine::EKey::Right);
    lobby.RunSeconds(1);
    EXPECT_EQ(Text("m_textStep"), "Stage 1-3");
}

TEST_F(StageSelect, TheScreensOfStagesOpenWithoutAnyStage)
{
    lobby.notices.mainStageData.clear();
    lobby.content.AddRow("DungeonTable", {{"ID", "1"}, {"type", "Defence"}});
    // The home stage screen is replaced before the start, so the selection is entered through its
    // controller and not by a tap. The turn that follows must cope with an empty list.
    lobby.standIns.insert(EUIType::LobbyStageUI);
    lobby.Start();
    lobby->Get<StageSelectLobby>().EnterSelectMainStage();
    Turn(1);
    EXPECT_FALSE(IsShown(Root(Select), "m_bottomArea"));
    lobby.Tap(Select, "m_btnExit");
    for (const EUIType screen : {EUIType::MainStageStarRewardPopupUI, EUIType::HardModeStageSelectUI}) {
        lobby->OpenUI(screen);
        lobby.RunFrames(2);
        EXPECT_TRUE(lobby.IsOpen(screen));
    }
}

class BossStageInfo : public StageScreenTest
{
protected:
    static constexpr EUIType Info = EUIType::StageInfoUI;

    void Open() { lobby->Get<StageSelectLobby>().OpenStageInfoUI(UserDungeonInfo::Closed(DungeonTable::Find(30101))); }
    // The guide is still due as long as its cell can be found.
    bool HasGuideCell() const
    {
        return lobby->GetContentsGuideCellData(EContentsType::TouchBossChallengeBattlePopupStart).GetCellExtra !=
               nullptr;
    }
    EUIDisplayState StartLook() const
    {
        return PartOf(Root(Info), "m_btnStart").GetComponent<CorvexSDK::Legacy::UI::OxButton>()->ButtonState();
    }
};

TEST_F(BossStageInfo, TheStartButtonFollowsThePeriodsAndItsFirstPressEndsTheGuide)
{
    // The number is not padded, so it must have two digits: 10 gives "2026-03-10 00:00:00".
    const auto day = [](int number) { return "2026-03-" + std::to_string(number) + " 00:00:00"; };
    // A round closes one day after its start and ends after two. Season 1 has rounds on the 10th
    // to 12th and the 14th to 16th, season 2 one on the 20th to 22nd.
    for (const auto& [season, round, start] : {std::tuple("1", "1", 10), {"1", "2", 14}, {"2", "1", 20}})
        lobby.content.AddRow("BossChallengeModeTable", {{"ID", season},
                                                        {"round", round},
                                                        {"startTime", day(start)},
                                                        {"closeTime", day(start + 1)},
                                                        {"endTime", day(start + 2)}});
    lobby.Start();
    lobby.Clock().SetUtcNow(engine::DateTime(2026, 3, 10, 12, 0, 0));
    Open();
    Look(Info, "boss");
    EXPECT_EQ(TextOf(Root(Info), "m_textBuff"), "- None\n");
    EXPECT_EQ(StartLook(), EUIDisplayState::Normal);
    EXPECT_TRUE(HasGuideCell());
    lobby.Tap(Info, "m_btnStart");
    EXPECT_THAT(lobby.master.TakeCalls(), testing::Contains("EnterStage 2 1 1 0 0"));

    // At noon on the 11th the first round is closed but not ended, and on the 13th the second is
    // awaited. On the 15th the season's last round is closed. The 18th lies between the seasons
    // and the 25th after them all, and both give the same text.
    for (const auto& [today, toast] : {std::pair(11, "[UI_BOSSCHALLANGE_ROUND_CLOSE_NOTI_TEXT]"),
                                       {13, "[UI_BOSSCHALLANGE_ROUND_WAIT_NOTI_TEXT]"},
                                       {15, "[UI_BOSSCHALLANGE_ROUND_LAST_CLOSE_TIME_TEXT]"},
                                       {18, "[UI_BOSSCHALLANGE_SEASON_WAIT_NOTI_TEXT]"},
                                       {25, "[UI_BOSSCHALLANGE_SEASON_WAIT_NOTI_TEXT]"}}) {
        lobby.Clock().SetUtcNow(engine::DateTime(2026, 3, today, 12, 0, 0));
        // Gives the open popup a little over a second to take in the new date. The disabled button
        // must still answer a tap with its reason.
        lobby.RunSeconds(1.1);
        EXPECT_EQ(StartLook(), EUIDisplayState::Disable) << today;
        lobby.Tap(Info, "m_btnStart");
        EXPECT_EQ(lobby.TakeToast(), lobby.Text(toast)) << today;
    }
    EXPECT_EQ(lobby.Local().GetBossChallengeGuideComplete(), 120);
    // The guide is looked up again on a fresh popup, after the first press has been recorded in
    // the local store.
    lobby.Tap(Info, "m_btnClose");
    Open();
    EXPECT_FALSE(HasGuideCell());
}

}
