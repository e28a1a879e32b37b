/*
 * Presses through a timed event as an established player would, and checks the user cache and the
 * open screens. The fixture signs the account in once with a bare client. Where a test needs the
 * player in another state, it changes him on the local server before StartInLobby, because the
 * login there brings the change to the device. After that the tests act by button names, and they
 * move the clock or inject a fault where a new day or a lost answer matters.
 */
#include "engine/scene/SceneManager.h"
#include "master/GameMaster.h"
#include "net/packets/PacketIDs.h"
#include "server/NewPlayer.h"
#include "services/store/ILocalDB.h"
#include "support/ScreenParts.h"
#include "support/TemporaryDevice.h"
#include "support/TestLog.h"
#include "support/game/PlayedGame.h"
#include "support/game/ServerClient.h"
#include "user/state/IUserCacheReader.h"

#include <gmock/gmock.h>

using namespace Tarnwick;
using testing::Contains;

namespace {

// Candy, Lantern and Marble are ids of reset currencies, by which the cache is asked. FirstTask is
// a quest id and SecondStage a stage id in the server's lists.
constexpr std::int32_t Candy = 7;
constexpr std::int32_t FirstTask = 61;
constexpr std::int32_t Lantern = 6;
// The key of the lantern board in the device's own store, and the number on its tab, Tab20006. The
// currency spent there is Lantern.
constexpr std::int32_t Lanterns = 20006;
constexpr std::int32_t Marble = 8;
constexpr std::int32_t SecondStage = 70102;

// With the login of its fixture the festival has begun for the veteran.
class Festival : public testing::Test
{
protected:
    Festival()
    {
        FailOnWarnings();
        // The tests look up quests by id in the player's list and write to what they find, so the
        // entries must be there before a test body runs. This client lives only as long as the
        // constructor.
        ServerClient earlier(game.server, account);
        earlier.Ask<Packet::GS2CPacketData::CGetUserInfoResponse>(
            Packet::C2GSPacketData::CGetUserInfoRequest{earlier.userID});
    }

    // The order of these members matters: the initialiser of the game uses the account and the
    // device, and the game is destroyed before the device that it runs on.
    const std::string account{LocalServer::VeteranAccount};
    const TemporaryDevice device;
    PlayedGame game{device, {.account = account}};
};

// One press on each page of the festival's hub: a task is claimed, the pedlar's first step taken, and candy spent.
TEST_F(Festival, PaysForItsTasksAndTakesTheCandyBack)
{
    // Completed, not Rewarded: the task is finished but its reward is still to be claimed, so the
    // button on the page has something to give.
    game.server.ChangePlayer(account, [](LocalServer::Player& player) {
        auto& task = *std::ranges::find(player.quests.QuestList, FirstTask, &Shared::CQuestInfo::QuestID);
        task.Count = 2;
        task.State = Shared::EQuestState::Completed;
    });
    game.StartInLobby();
    // Reads the cache anew at each call, so the same lambda serves before and after a press.
    const auto candy = [this] { return game.User().GetResetCurrency()->at(Candy)->Count; };
    game.Go({"m_btnEvent", "m_slotTemplate(Clone)"});
    const std::int32_t atFirst = candy();

    game.Go({"m_rewardButton"});
    // DismissRewards closes what has popped up and tells which screens these were, so one call
    // both clears the way and proves that a reward was shown.
    EXPECT_THAT(game.DismissRewards(), Contains(UIManager::EUIType::ItemResultGridUI));
    EXPECT_EQ(candy(), atFirst + 10);

    game.Go({"Tab20009", "Tab20002", "m_free"});
    EXPECT_THAT(game.DismissRewards(), Contains(UIManager::EUIType::ItemResultGridUI));
    // Ten from the task and ten from the pedlar's free step.
    EXPECT_EQ(candy(), atFirst + 20);
    game.Pass(3); // the list goes on to the next step
    game.TakePicture("LobbyEventUI/festival");

    game.Go({"Tab20008", "m_items"});
    // The price is left open here: it is enough that less remains than the 20 gained.
    EXPECT_LT(candy(), atFirst + 20);
    // The cache was changed step by step by single answers. A new login must bring nothing that
    // differs from it.
    EXPECT_THAT(game.ChangesByNewLogin(), testing::IsEmpty());
}

// A day's quest is claimed. Then a stage of the trail is won, and its end leads back to the festival.
TEST_F(Festival, LeadsBackFromItsStages)
{
    // One count finishes this quest, and it has to stand on the server before the login to show as
    // claimable.
    game.server.ChangePlayer(account, [](LocalServer::Player& player) {
        constexpr std::int32_t Patrol = 20111;
        auto& quest = *std::ranges::find(player.quests.QuestList, Patrol, &Shared::CQuestInfo::QuestID);
        quest.Count = 1;
        quest.State = Shared::EQuestState::Completed;
    });
    game.StartInLobby();
    game.Go({"m_btnEvent", "m_slotTemplate(Clone)", "Tab20001", "m_rewardButton"});
    EXPECT_THAT(game.DismissRewards(), Contains(UIManager::EUIType::ItemResultGridUI));
    game.Pass(1);
    game.Press("Tab20009");
    game.Settle();
    game.Press("m_btnStart");
    game.Settle();
    // The battle can be ended only once its loading screen has gone.
    game.clock.RunUntil([] { return !PlayedGame::IsOpen(UIManager::EUIType::LoadingUI); });
    game.EndBattle(true);
    // The exit button belongs to the result and comes some time after the end of the battle.
    game.clock.RunUntil([this] { return game.Shows("m_btnExit"); });
    game.Pass(1);
    game.Press("m_btnExit");
    game.Settle();
    game.DismissRewards();
    EXPECT_TRUE(game.IsOpen(UIManager::EUIType::LobbyEventUI));
    // Clearing the stage must have reached the cache too, not just the screen.
    EXPECT_TRUE(game.User().GetEventStageDungeonStates()->at({1, 1})->isClear());
}

// The next one has begun during the battle: it shows its own trail.
TEST_F(Festival, PaysForABattleThatOutlastsIt)
{
    game.server.ChangePlayer(
        account, [](LocalServer::Player& player) { player.stages.StageList.push_back({.StageID = SecondStage}); });
    game.StartInLobby();
    const std::int64_t gold = game.User().GetCommonCostState().Gold;
    game.EnterBattle({1, 2}, DungeonTable::DungeonType::EventStage);
    // The clock jumps after the entry and before the end, so the result is reported when the event
    // that the battle belongs to is over.
    game.clock.SetUtcNow(engine::Clock::UtcNow().AddDays(14));
    game.EndBattle(true);
    EXPECT_TRUE(game.IsOpen(UIManager::EUIType::InGameResultUI));
    EXPECT_GT(game.User().GetCommonCostState().Gold, gold);
    const auto stages = game.User().GetEventStageDungeonStates();
    // The stage added above is gone with the old trail. ASSERT, because the next line reads the
    // entry by its key.
    ASSERT_EQ(stages->size(), 1u);
    EXPECT_FALSE(stages->at({1, 1})->isClear());
}

TEST_F(Festival, BeginsAnewWhileTheProgramIsOpen)
{
    constexpr std::int32_t Calendar = 20001;
    constexpr std::int32_t SecondDaysQuest = 20121;
    // Leaves traces of the old round: a second stage that was cleared, and a quest whose reward
    // was taken.
    game.server.ChangePlayer(account, [](LocalServer::Player& player) {
        player.stages.StageList.push_back({.StageID = SecondStage, .ClearCount = 1});
        player.quests.QuestList.push_back(
            {.QuestID = SecondDaysQuest, .Step = 1, .Count = 1, .State = Shared::EQuestState::Rewarded});
    });
    game.StartInLobby();
    const auto stages = [this] { return game.User().GetEventStageDungeonStates()->size(); };
    const auto quest = [&] { return game.User().GetUserEventQuest(Calendar).userDataList.at(SecondDaysQuest); };
    // Both must hold first, or the single stage and the open quest at the end would prove nothing.
    // Rewarded on the server reads as complete in the cache.
    ASSERT_EQ(stages(), 2u);
    ASSERT_EQ(quest().state, EQuestEachState::complete);
    game.clock.SetUtcNow(engine::Clock::UtcNow().AddDays(16));
    game.Pass(61); // the next heartbeat goes out, and nobody waits for its answer
    // The answer arrives at some later frame, so the test waits for its effect: two stages shrink
    // to one.
    game.clock.RunUntil([&] { return stages() == 1u; });
    EXPECT_EQ(quest().state, EQuestEachState::proceeding);
}

// One lantern is lit, and then so many at once that a second board is begun.
TEST_F(Festival, LightsLanternsBoardByBoard)
{
    // 21 lanterns: the first press leaves 20, which are then used at once. Five places are taken
    // on the board at the end, so with one lantern to a place 16 went to fill the first board.
    game.server.ChangePlayer(account, [](LocalServer::Player& player) {
        std::ranges::find(player.currencies.ResetCurrencyInfoList, Lantern, &Shared::CResetCurrencyInfo::CurrencyID)
            ->Quantity = 21;
    });
    game.StartInLobby();
    game.Go({"m_btnEvent", "m_slotTemplate(Clone)", "Tab20006", "Tile5"});
    game.Pass(2);
    EXPECT_THAT(game.DismissRewards(), Contains(UIManager::EUIType::ItemResultGridUI));
    EXPECT_EQ(game.Local().GetEventLuckyDrawLocalData(Lanterns).NowLocation.size(), 1u);

    game.Go({"m_btnMultiple", "m_btnToMaximum", "m_btnUse"});
    game.Pass(5);
    game.TakePicture("MultipleOpenResultUI/festival");
    EXPECT_THAT(game.DismissRewards(), Contains(UIManager::EUIType::MultipleOpenResultUI));
    game.Pass(1);
    game.TakePicture("LobbyEventUI/lanterns");
    // The store holds the places of the current board only, so the number falls back when a new
    // board begins.
    EXPECT_EQ(game.Local().GetEventLuckyDrawLocalData(Lanterns).NowLocation.size(), 5u);
    EXPECT_EQ(game.User().GetResetCurrency()->at(Lantern)->Count, 0);
}

// The guide ends with the first press, and the marble is shot without another one. The answer to its pay gets lost
// until the player gives up: then he sees that it was paid.
TEST_F(Festival, AMarbleKnocksMonstersAboutForGold)
{
    game.StartInLobby();
    game.Go({"m_btnEvent", "m_slotTemplate(Clone)", "Tab20012"});
    const auto marbles = [this] { return game.User().GetResetCurrency()->at(Marble)->Count; };
    const std::int32_t atFirst = marbles();
    // A hundred times is more than the retries need, so the fault lasts until EndFaults and not
    // until some count runs out.
    game.server.Inject(
        {.kind = LocalServer::EFault::Close, .request = Packet::C2GSPacket::PlayBilliardsRewardRequest, .times = 100});
    for (int step = 0; step < 7; ++step) {
        game.Press("btnGuide");
        game.Pass(0.3);
    }
    game.clock.RunUntil([] { return engine::SceneManager::Find("m_btnRetry") != nullptr; });
    // The faults end before the player gives up, so the game can then learn from the server what
    // became of the order.
    game.server.EndFaults();
    game.Press("m_btnOK");
    game.clock.RunUntil([this] { return !game.Master().IsInDoubt(); });
    game.Settle();
    // These network faults were caused on purpose. Taking them keeps FailOnWarnings from failing
    // the test.
    TakeFaults("Network: http");
    // One marble is paid, however often the order was sent.
    EXPECT_EQ(marbles(), atFirst - 1);
    EXPECT_THAT(game.DismissRewards(), Contains(UIManager::EUIType::ItemResultGridUI));
    game.Press("btnlauncher");
    game.Pass(1.5);
    game.TakePicture("LobbyEventUI/marbles");
}

}
