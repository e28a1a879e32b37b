#include "features/stage/select/StageScreenTest.h"
#include "features/stage/stars/MainStageRewardListScrollView.h"
#include "master/GameMaster.h"
#include "master/records/CompleteDungeonDesc.h"
#include "services/store/ILocalDB.h"
#include "support/TemporaryDevice.h"
#include "support/game/PlayedGame.h"

using namespace Tarnwick;
using namespace testing;

namespace {

constexpr auto Stars = UIManager::EUIType::MainStageStarRewardPopupUI;

class StarRewards : public StageScreenTest
{
protected:
    void Open()
    {
        lobby.RunFrames(2);
        lobby.Tap(EUIType::LobbyStageUI, "m_btnStageRewardTotal");
        lobby.RunFrames(2);
    }
    engine::SceneObject& Row(int index) const { return Cell<UI::MainStageRewardListScrollView>(Stars, index); }
};

TEST_F(StarRewards, OnlyADueRewardIsClaimedAndTheAnswerMarksIt)
{
    lobby.Start();
    lobby.Local().RegisterFocusMainDungeonState(1, 3);
    Open();
    Look(Stars, "star_rewards");
    EXPECT_TRUE(IsShown(Row(1), "m_starReward1Cell/rewarded"));
    EXPECT_TRUE(IsShown(Row(1), "m_starReward2Cell/canReward"));
    for (const char* notDue : {"m_starReward1Cell/slot", "m_starReward3Cell/slot"}) {
        Tap(Row(1), notDue);
        ASSERT_TRUE(lobby.IsOpen(EUIType::TooltipPopupUI)) << notDue;
        lobby.PressBackKey();
    }
    lobby->StageStarReward(1, 1);
    lobby->StageStarReward(2, 2);
    lobby->HardStageStarReward(1, 2);
    lobby->EventStageStarReward(1, 2);
    EXPECT_THAT(lobby.master.TakeCalls(), IsEmpty());

    Tap(Row(1), "m_starReward2Cell/slot");
    lobby.Tap(Stars, "m_btnGetAll");
    EXPECT_THAT(lobby.master.TakeCalls(), ElementsAre("StageStarReward 1 2", "StageStarRewardAll"));

    lobby.User().UpdateMainDungeonData(Cleared(2, 2, 2));
    lobby.User().UpdateMainDungeonData(Cleared(3, 1, 1));
    lobby->ResultStageStarReward(true, {});
    lobby.RunFrames();
    EXPECT_TRUE(IsShown(Row(1), "m_starReward2Cell/rewarded"));
    lobby.Tap(Stars, "m_btnGetAll");
    EXPECT_EQ(lobby.TakeToast(), "There is no reward to claim.");
    EXPECT_THAT(lobby.master.TakeCalls(), IsEmpty());
}

TEST_F(StarRewards, TheListOpensNearTheFocusAlsoInALaterChapterWhoseLocksNameTheStageBefore)
{
    lobby.notices.mainStageData.erase({2, 1});
    lobby.Start();
    lobby.Local().RegisterFocusMainDungeonState(2, 2);
    Open();
    EXPECT_NEAR(Root(Stars).GetComponentInChildren<engine::ListView>()->OffsetFromEnd(), 0, 1);
    EXPECT_EQ(TextOf(Row(3), "m_textLock"), "Clear Stage 1-3 to unlock");
    Look(Stars, "star_rewards_locked");

    Tap(Row(2), "m_btnStar3");
    EXPECT_THAT(ShownTexts(Root(Missions)), ElementsAre("Stars of stage 1-3", StartsWith("00:15 or"),
                                                        StartsWith("00:30 or"), StartsWith("00:45 or")));
    EXPECT_NEAR(TestPlayer::MiddleOf(PartOf(Root(Missions), "Box")).y, TestPlayer::MiddleOf(Row(2)).y - 200, 1);
    lobby.PressBackKey();
    Tap(Row(4), "m_btnStar1");
    Look(Missions, "star_rewards_missions");
}

TEST(StarRewardsOfTheServer, WonStarsArePaidOnceByStageOrAllTogether)
{
    TemporaryDevice device;
    PlayedGame game(device);
    game.StartInLobby();
    for (const int step : {1, 2}) {
        game.EnterBattle({1, step});
        game.Master().CompleteDungeon({.groupLv = 1,
                                       .stepLv = step,
                                       .waveStep = 3,
                                       .result = true,
                                       .playTimeTick = 31 * engine::TimeSpan::TicksPerSecond});
        game.Settle();
        game.LeaveBattle();
    }
    const auto record = [](int step) { return *PlayedGame::User().GetMainDungeonStates()->at({1, step}); };
    ASSERT_EQ(record(1).clearGrade, 2);
    OutGameManager& controller = *OutGameManager::Instance();

    controller.StageStarReward(1, 1);
    game.Settle();
    EXPECT_EQ(record(1).rewardedGrade, record(1).clearGrade);
    EXPECT_EQ(record(2).rewardedGrade, 0);
    std::shared_ptr<UI::IUIModelBase> grid;
    EXPECT_TRUE(controller.TryGetOpenOrWaitingModel(UIManager::EUIType::ItemResultGridUI, grid));

    controller.StageStarRewardAll();
    game.Settle();
    EXPECT_EQ(record(2).rewardedGrade, record(2).clearGrade);
    EXPECT_FALSE(PlayedGame::User().CheckAnyMainStageStarReward());
}

}
