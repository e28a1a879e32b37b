/*
 * Checks how stars turn into rewards, first in a lobby with hand-made answers and then against the
 * local server. The lobby tests tap slots in the list, look at the orders sent, and update the
 * user data before they answer, because the answer itself holds no stars. The server tests win or
 * prepare records, claim through the controller or the popup, and compare the won grade with the
 * paid one. Settle comes between a claim and its check, so that the answer has been handled.
 */
#include "engine/render/Screen.h"
#include "features/stage/hard/HardModeRewardSlotUI.h"
#include "features/stage/select/StageScreenTest.h"
#include "features/stage/stars/MainStageRewardListScrollView.h"
#include "features/stage/stars/StarLobby.h"
#include "master/GameMaster.h"
#include "modes/records/CompleteDungeonDesc.h"
#include "net/packets/PacketIDs.h"
#include "server/Player.h"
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
    // Rows follow the stages across chapters: 0 to 2 are 1-1 to 1-3, and 3 is 2-1. It throws when
    // no cell shows the row.
    engine::SceneObject& Row(int index) const { return Cell<UI::MainStageRewardListScrollView>(Stars, index); }
};

TEST_F(StarRewards, OnlyADueRewardIsClaimedAndTheAnswerMarksIt)
{
    lobby.Start();
    lobby.Local().RegisterFocusMainDungeonState(1, 3);
    Open();
    Look(Stars, "claimable");
    EXPECT_TRUE(IsShown(Row(1), "m_starReward1Cell/rewarded"));
    EXPECT_TRUE(IsShown(Row(1), "m_starReward2Cell/canReward"));
    // On 1-2 the first star is already paid and the third not won, so either tap explains the
    // reward and sends nothing.
    for (const char* notDue : {"m_starReward1Cell/slot", "m_starReward3Cell/slot"}) {
        Tap(Row(1), notDue);
        ASSERT_TRUE(lobby.IsOpen(EUIType::TooltipPopupUI)) << notDue;
        lobby.PressBackKey();
    }
    // Calls the controller directly, past the buttons. Stage 1-1 has all its stars paid, and the
    // others have no record, so no order may go out.
    StarLobby& stars = lobby->Get<StarLobby>();
    stars.StageStarReward(1, 1);
    stars.StageStarReward(2, 2);
    stars.HardStageStarReward(1, 2);
    stars.EventStageStarReward(1, 2);
    EXPECT_THAT(lobby.master.sent, IsEmpty());

    Tap(Row(1), "m_starReward2Cell/slot");
    EXPECT_EQ(TakeClaim().stepLv, 2);
    lobby.Tap(Stars, "m_btnGetAll");
    EXPECT_TRUE(lobby.master.Sent<Network::OrderSend::CStageStarRewardRequest>().isAll);

    // Brings 1-2 to two of two and 1-3 to one of one paid. Nothing is due afterwards, which is why
    // the next press gives a toast and leaves no order waiting.
    lobby.User().UpdateMainDungeonData(Cleared(2, 2, 2));
    lobby.User().UpdateMainDungeonData(Cleared(3, 1, 1));
    AnswerClaim(true);
    lobby.RunFrames();
    EXPECT_TRUE(IsShown(Row(1), "m_starReward2Cell/rewarded"));
    lobby.Tap(Stars, "m_btnGetAll");
    EXPECT_EQ(lobby.TakeToast(), "There is no reward to claim.");
    EXPECT_FALSE(lobby.master.IsBusy());
}

TEST_F(StarRewards, TheListOpensNearTheFocusAlsoInALaterChapterWhoseLocksNameTheStageBefore)
{
    // Without this record the second chapter is locked. The lock of 2-1 then has to name the last
    // stage of the chapter before, 1-3.
    lobby.notices.mainStageData.erase({2, 1});
    lobby.Start();
    lobby.Local().RegisterFocusMainDungeonState(2, 2);
    Open();
    // The first row has no cell once the list stands near the focus on 2-2.
    EXPECT_THROW(Row(0), std::out_of_range) << "the list has moved on";
    EXPECT_EQ(TextOf(Row(3), "m_textLock"), "Clear Stage 1-3 to unlock");
    Look(Stars, "locked");

    Tap(Row(2), "m_btnStar3");
    EXPECT_THAT(ShownTexts(Root(Missions)),
                ElementsAre("Stars of stage 1-3", "Survive", "00:20", "Survive", "00:35", "Survive", "00:50"));
    EXPECT_NEAR(TestPlayer::MiddleOf(PartOf(Root(Missions), "Box")).y, TestPlayer::MiddleOf(Row(2)).y - 200, 1);
    lobby.PressBackKey();
    // Row 4 is 2-2, still locked; its missions can be read all the same.
    Tap(Row(4), "m_btnStar1");
    Look(Missions, "over-rewards");
}

TEST_F(StarRewards, TheMissionsOfARowAtTheEdgeStayOnTheScreen)
{
    lobby.Start();
    Open();
    // Hangs the box below a button instead of a row, to bring it near the edge. Look then checks
    // the screen in three window heights, from 960 to 1600 at the same width.
    lobby->Get<StarLobby>().OpenStageStarTooltipPopup(
        UI::StageStarTooltipPopupOrder::Below(PartOf(Root(Stars), "m_btnGetAll"), 1, 2));
    for (const engine::Vector2 window : {engine::Vector2{720, 1280}, {720, 960}, {720, 1600}}) {
        engine::Screen::SetWindow(window);
        lobby.RunSeconds(0.5);
        Look(Missions, "at-the-edge");
    }
}

TEST(StarRewardsOfTheServer, WonStarsArePaidOnceByStageOrAllTogether)
{
    TemporaryDevice device;
    PlayedGame game(device);
    game.StartInLobby();
    for (const int step : {1, 2}) {
        game.EnterBattle({1, step});
        // Ends the battle without fighting it. The stage is entered first, and the result must
        // have reached the record before the battle is left.
        game.Master().CompleteDungeon({.groupLv = 1,
                                       .stepLv = step,
                                       .waveStep = 3,
                                       .result = true,
                                       .playTimeTick = 31 * engine::TimeSpan::TicksPerSecond});
        game.Settle();
        game.LeaveBattle();
    }
    // Gives a copy, so it is called again after each claim; a kept one would go on showing the old
    // grades.
    const auto record = [](int step) { return *PlayedGame::User().GetMainDungeonStates()->at({1, step}); };
    ASSERT_EQ(record(1).clearGrade, 3);
    OutGameManager& controller = *OutGameManager::Instance();

    controller.Get<StarLobby>().StageStarReward(1, 1);
    game.Settle();
    EXPECT_EQ(record(1).rewardedGrade, record(1).clearGrade);
    EXPECT_EQ(record(2).rewardedGrade, 0);
    std::shared_ptr<UI::IUIModelBase> grid;
    // The result screen may be open already or still wait for its turn; both count.
    EXPECT_TRUE(controller.TryGetOpenOrWaitingModel(UIManager::EUIType::ItemResultGridUI, grid));

    controller.Get<StarLobby>().StageStarRewardAll();
    game.Settle();
    EXPECT_EQ(record(2).rewardedGrade, record(2).clearGrade);
    EXPECT_FALSE(PlayedGame::User().CheckAnyMainStageStarReward());
}

TEST(StarRewardsOfTheServer, HardModeOutlastsARefusedClaimAndARefusedEntry)
{
    constexpr auto Info = UIManager::EUIType::HardModeStageInfoUI;
    TemporaryDevice device;
    PlayedGame game(device, {.account = "hardened"});
    // Changes the stored player before the lobby loads it. With no stamina the entry at the end
    // has to be refused, and clearing the list leaves just the records added here.
    game.server.ChangePlayer("hardened", [](LocalServer::Player& player) {
        player.stamina.Stamina = 0;
        player.stages.StageList.clear();
        for (const int stageID : {10101, 10102, 10103, 10401, 20101})
            player.stages.StageList.push_back({stageID, 1, 1, 2, 40});
    });
    game.StartInLobby();
    game.DismissRewards();
    game.Press("m_btnHardMode");
    game.Press("m_btnStart");
    game.Pass(0.5);
    engine::SceneObject& popup = PlayedGame::Screen<UI::UIBase>(Info).Object();
    // These slots belong to the popup and are used until the end, so it must stay open through
    // both claims.
    const auto rewards = popup.GetComponentsInChildren<UI::HardModeRewardSlotUI>();
    const auto claim = [&] {
        game.player.Tap(PartOf(rewards[0]->Object(), "slot"));
        game.Settle();
    };

    game.server.Inject({LocalServer::EFault::Refuse, Packet::C2GSPacket::RewardStageStarMissionRequest});
    claim();
    EXPECT_THAT(game.TextOf("m_messageTitle"), StartsWith(SampleLobby::Text("[CODE_ORDER_REFUSED_TEXT]")));
    // The refusal must leave the star claimable, for the same tap is repeated next.
    EXPECT_TRUE(IsShown(rewards[0]->Object(), "canReward"));

    claim();
    EXPECT_THAT(game.DismissRewards(), Contains(UIManager::EUIType::ItemResultGridUI));
    // One tap on the first slot pays both won stars. The third is not won and stays as it was.
    EXPECT_TRUE(IsShown(rewards[0]->Object(), "rewarded") && IsShown(rewards[1]->Object(), "rewarded"));
    EXPECT_FALSE(IsShown(rewards[2]->Object(), "rewarded"));
    // The main stage of the same number keeps its own count, so a hard mode claim must not mark
    // it.
    EXPECT_EQ(PlayedGame::User().GetMainDungeonStates()->at({1, 1})->rewardedGrade, 0);

    game.player.Tap(PartOf(popup, "m_btnStart"));
    game.Settle();
    EXPECT_EQ(game.TextOf("m_messageTitle"), SampleLobby::Text("[UI_TOASTPOPUP_CURRENCY_NOTI_TEXT]"));
    game.TakePicture("HardModeStageSelectUI/refused");
    // The popup has survived the refused entry and still reacts to its close button.
    game.player.Tap(PartOf(popup, "m_btnClose"));
    EXPECT_FALSE(PlayedGame::IsOpen(Info));
}

}
