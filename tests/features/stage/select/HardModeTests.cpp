/*
 * Checks the hard mode of stages from the home screen's button down to the claim of a star,
 * against a lobby whose master records orders and calls. The notices are the player's records and
 * are read when the lobby starts, so a test changes them before Open. From there it taps cells of
 * the list, their reward slots and the stage popup, and reads the shown texts. Answers are given
 * by hand, after the user data has been updated.
 */
#include "engine/ui/Canvas.h"
#include "features/stage/hard/HardModeListScrollView.h"
#include "features/stage/select/StageScreenTest.h"
#include "gamedesign/tables/EShortCutEx.h"
#include "screens/widgets/StageTexts.h"

using namespace Tarnwick;
using namespace testing;

namespace {

class HardMode : public StageScreenTest
{
protected:
    static constexpr EUIType List = EUIType::HardModeStageSelectUI;
    static constexpr EUIType Info = EUIType::HardModeStageInfoUI;

    // A clear of 4-1 unlocks the mode. It is set here so that a test about the lock can erase it
    // again before Open.
    HardMode() { lobby.notices.mainStageData[{4, 1}] = {.groupLv = 4, .stepLv = 1, .clearCnt = 1}; }

    void Open()
    {
        lobby.Start();
        lobby.RunFrames(2);
        lobby.Tap(EUIType::LobbyStageUI, "m_btnHardMode");
        lobby.RunFrames(2);
    }
    engine::SceneObject& Stage(int index) const { return Cell<UI::HardModeListScrollView>(List, index); }
    // Grades count from one and the slots from zero: grade 3 is slot 2. An owner with fewer slots
    // makes at() throw.
    static engine::SceneObject& Reward(engine::SceneObject& owner, std::size_t grade)
    {
        return owner.GetComponentsInChildren<UI::HardModeRewardSlotUI>().at(grade - 1)->Object();
    }
};

TEST_F(HardMode, ItIsLockedUntilItsStageIsCleared)
{
    lobby.notices.mainStageData.erase({4, 1});
    Open();
    EXPECT_FALSE(lobby.IsOpen(List));
    EXPECT_EQ(lobby.TakeToast(), "Clear main stage 4-1 to unlock.");
}

TEST_F(HardMode, AStageOpensWithTheClearOfItsTwinAlsoWithoutARecord)
{
    // Replaces the cleared record of 1-2 by one that is merely open. Main stage 1-1 stays cleared,
    // so the first hard stage opens though it has no record of its own, and the second stays
    // locked.
    lobby.notices.mainStageData[{1, 2}] = UserDungeonData::Open(1, 2);
    Open();
    Look(List, "fresh");
    EXPECT_FALSE(lobby.IsOpen(EUIType::LobbyBaseTopUI) || lobby.IsOpen(EUIType::LobbyBaseBottomUI));
    EXPECT_EQ(TextOf(Stage(0), "m_textWave"), "0/3");
    EXPECT_FALSE(IsShown(Stage(0), "m_goTime") || IsShown(Stage(0), "m_goLock"));
    EXPECT_EQ(TextOf(Stage(1), "m_textOpenCondition"), "Clear main stage 1-2 to unlock.");
    EXPECT_FALSE(IsShown(Stage(1), "m_goWave"));
    Tap(Stage(1), "m_btnStart");
    EXPECT_FALSE(lobby.IsOpen(Info));
}

TEST_F(HardMode, ItsPopupClaimsStarsAndStartsTheStage)
{
    // Two stars won and one paid: the first slot is done, the second is due and the third is not
    // won. The 95 seconds of the record show as 01:35.
    lobby.notices.hardModeStageData[{1, 1}] = Cleared(1, 2, 1);
    lobby.notices.hardModeStageData[{1, 2}] = {.groupLv = 1, .stepLv = 2, .nonClearWaveValue = 1};
    Open();
    Look(List, "played");
    EXPECT_THAT(ShownTexts(Stage(0)), IsSupersetOf({"Stage 1-1", "3/3", "01:35"}));
    EXPECT_EQ(TextOf(Stage(1), "m_textWave"), "1/4");

    Tap(Stage(0), "m_btnStart");
    Look(Info, "stage");
    EXPECT_EQ(TextOf(Root(Info), "m_textStage"), "Stage 1-1 - Hard mode");
    EXPECT_EQ(TextOf(Root(Info), "m_textCost"), "10");
    EXPECT_EQ(TextOf(Root(Info), "m_textBuff"), "- " + lobby.Text("[MODULE_901_1_DESC]") + "\n");
    // A star that is not won gives a tooltip instead of a claim. Its canvas must sort above the
    // popup, or the popup would cover it.
    Tap(Reward(Root(Info), 3), "slot");
    ASSERT_TRUE(lobby.IsOpen(EUIType::TooltipPopupUI));
    lobby.RunSeconds(0.5);
    EXPECT_GT(Root(EUIType::TooltipPopupUI).GetComponent<engine::Canvas>()->SortingOrder(),
              Root(Info).GetComponent<engine::Canvas>()->SortingOrder());
    lobby.PressBackKey();
    // Empties the recorded calls, so that the check after the start button sees the entry alone.
    lobby.master.TakeCalls();
    Tap(Reward(Root(Info), 2), "slot");
    EXPECT_EQ(TakeClaim().DungeonType, DungeonTable::DungeonType::HardStage);
    lobby.Tap(Info, "m_btnStart");
    EXPECT_THAT(lobby.master.TakeCalls(), ElementsAre(StartsWith("EnterStage 5 1 1")));

    // The answer carries no stars, so the second paid star has to be in the user data before it
    // arrives. The popup and the list beneath must both show it.
    lobby.User().UpdateHardModeDungeonData(Cleared(1, 2, 2));
    AnswerClaim(false);
    EXPECT_TRUE(IsShown(Reward(Root(Info), 2), "rewarded"));
    EXPECT_TRUE(IsShown(Reward(Stage(0), 2), "rewarded"));
}

TEST_F(HardMode, TheMissionsStandOnTheRoomySideOfTheirStarAndTheBackKeyClosesOneScreenAtATime)
{
    lobby.notices.hardModeStageData[{1, 1}] = Cleared(1, 2, 1);
    Open();
    // Opens the missions of a star and measures from the middle of its slot to the middle of the
    // box; negative means that the box is below.
    const auto heightAbove = [this](engine::SceneObject& reward) {
        Tap(reward, "m_btnStar");
        return TestPlayer::MiddleOf(PartOf(Root(Missions), "Box")).y - TestPlayer::MiddleOf(PartOf(reward, "slot")).y;
    };
    // 142 + 50 + 50 = 242. The first row has its box that far below the star, the second that far
    // above.
    constexpr float Distance = 284 / 2 + 100 / 2 + 50; // half of the box and of the slot, and the margin
    EXPECT_NEAR(heightAbove(Reward(Stage(0), 1)), -Distance, 1);
    Look(Missions, "over-hard-stage");
    EXPECT_EQ(TextOf(Root(Missions), "m_textTitle"), "Stars of stage 1-1 - Hard mode");
    lobby.PressBackKey();
    EXPECT_NEAR(heightAbove(Reward(Stage(1), 1)), Distance, 1);
    lobby.PressBackKey();

    Tap(Stage(0), "m_btnStart");
    lobby.RunFrames();
    Tap(Reward(Root(Info), 1), "m_btnStar");
    // From the top screen down. The assertion at the start of each round proves that the previous
    // key press left the next screen open.
    for (const EUIType screen : {Missions, Info, List}) {
        ASSERT_TRUE(lobby.IsOpen(screen));
        lobby.PressBackKey();
        EXPECT_FALSE(lobby.IsOpen(screen));
    }
    EXPECT_EQ(lobby->FocusSubUI(), LobbySubUI::Stage);
    EXPECT_TRUE(lobby.IsOpen(EUIType::LobbyBaseTopUI) && lobby.IsOpen(EUIType::LobbyBaseBottomUI));
}

TEST_F(HardMode, AStageWithoutWavesOrRewardsShowsWhatItHas)
{
    lobby.content.TakeShippedTable("DungeonTable");
    // The fault must name 77, and the second star then stays without a cell while the first keeps
    // its own.
    lobby.content.SetCells("DungeonTable", 21,
                           {{"waveID", "NONE"}, {"starMissionCondition", "[0,0,0][15,1,1200][30,2,77]"}});
    Open();
    EXPECT_THAT(TakeFaults("보상정보를"), Contains(HasSubstr("77")));
    EXPECT_EQ(TextOf(Stage(0), "m_textWave"), "0/0");
    EXPECT_TRUE(IsShown(Reward(Stage(0), 1), "m_slotCell"));
    EXPECT_FALSE(IsShown(Reward(Stage(0), 2), "m_slotCell"));
}

TEST_F(HardMode, PhrasesThatUseTheNumberAloneCountEveryFifthStep)
{
    lobby.Start();
    constexpr std::string_view NumberAlone = "[UI_STAGE_BEST_CLEAR_TIME_TEXT]";
    // In fives, 12 is the second step of the third group (11 to 15). The main stage's text keeps
    // the 12.
    EXPECT_THAT(UI::HardStageText(NumberAlone, 1, 12), EndsWith(" 2"));
    EXPECT_THAT(UI::StageText(NumberAlone, 1, 12), EndsWith(" 12"));
}

TEST_F(HardMode, ShortCutsLeadToItAndFromItToTheStars)
{
    lobby.Start();
    lobby->TryShortCutEx(EShortCutEx::HardMode, -1, EUIType::NON);
    EXPECT_TRUE(lobby.IsOpen(List));
    lobby->TryShortCutEx(EShortCutEx::MainStageStarReward, -1, EUIType::NON);
    EXPECT_FALSE(lobby.IsOpen(List));
    EXPECT_TRUE(lobby.IsOpen(EUIType::MainStageStarRewardPopupUI));
}

}
