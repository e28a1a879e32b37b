/*
 * Runs the program against its local server through a network that can lose, delay or hold
 * messages, and checks that an order counts once whatever happens to it. Start builds both and
 * routes the game through the network. Befall then picks a fate for one kind of message, GiveUp
 * and AwaitResult act for the waiting player, and the counters read the truth on the server. Most
 * tests end with ExpectTheServersState, which demands that the device agrees with the server. The
 * device folder outlives the game, so a test can restart the program and find what it kept.
 */
#include "battle/flow/hub/GameLogicManager.h"
#include "engine/Files.h"
#include "engine/scene/SceneManager.h"
#include "features/attendance/AttendanceMaster.h"
#include "master/GameMaster.h"
#include "net/packets/PacketIDs.h"
#include "server/NewPlayer.h"
#include "server/Player.h"
#include "services/DeploymentSettings.h"
#include "services/store/ILocalDB.h"
#include "support/TestLog.h"
#include "support/game/FlakyNetwork.h"
#include "support/game/PlayedGame.h"
#include "support/game/PlayerState.h"
#include "support/game/ServerClient.h"
#include "user/state/IUserCacheReader.h"

#include <gmock/gmock.h>

#include <optional>

using namespace Tarnwick;
using namespace Tarnwick::Packet::C2GSPacket;
using EUIType = UIManager::EUIType;

namespace {

// The whole program, whose messages get lost, or reach the server when the player does something else.
class FlakyGame : public testing::Test
{
protected:
    // The item id of the tickets that the shop's box takes.
    static constexpr std::int32_t Ticket = 3001;
    const std::string Account{LocalServer::VeteranAccount};

    void Start()
    {
        // The network stands before the game's server, so it goes first. Both are empty at the
        // first call. A later call acts as a restart of the program on the same device.
        network.reset();
        game.reset();
        game.emplace(device, WholeGameSetup{.account = Account});
        // Sets the same stock at each call, so a restart also refills stamina and tickets. Counts
        // that must survive one have to be others, such as victories.
        game->server.ChangePlayer(Account, [](LocalServer::Player& player) {
            player.stamina.Stamina = 100;
            player.tickets.ItemTicketList = {{.ItemTableID = Ticket, .Quantity = 100}};
        });
        network.emplace(game->server.FrontEndAddress());
        // The game has to know the network's address before it signs in, or its messages would go
        // past it.
        DeploymentSettings::Current().UseFrontEnd(network->FrontEndAddress());
        game->StartInLobby();
    }

    // Lost messages leave network faults in the log, and here they are intended.
    void TearDown() override { TakeFaults("Network: "); }

    // The first message of that kind.
    void Befall(FlakyNetwork::EPacketID request, EFate fate, int times = 1)
    {
        // The counter lives in the lambda and goes down only for messages of that kind, as the
        // comparison comes first. With times at 1 the first one meets its fate and the next pass.
        // A new call to Decide replaces the rule.
        network->Decide([=](const SentMessage& sent) mutable {
            return sent.request == request && times-- > 0 ? fate : EFate::Pass;
        });
    }

    // Reads through ChangePlayer but gets the player as const, so it changes nothing. The result
    // must have a default value, which is overwritten inside the call.
    template <class Look>
    auto OnServer(Look look)
    {
        std::invoke_result_t<Look, const LocalServer::Player&> seen{};
        game->server.ChangePlayer(Account, [&](const LocalServer::Player& player) { seen = look(player); });
        return seen;
    }
    std::int32_t Stamina()
    {
        return OnServer([](const auto& player) { return player.stamina.Stamina; });
    }
    std::int64_t Tickets()
    {
        return OnServer([](const auto& player) {
            const auto& all = player.tickets.ItemTicketList;
            const auto ticket = std::ranges::find(all, Ticket, &Shared::CItemTicketInfo::ItemTableID);
            // A player without the entry has no tickets, which is not an error.
            return ticket != all.end() ? std::int64_t{ticket->Quantity} : 0;
        });
    }
    std::size_t Pieces()
    {
        return OnServer([](const auto& player) { return player.equipment.ItemEquipList.size(); });
    }
    std::int32_t Victories()
    {
        return OnServer([](const auto& player) { return player.eternal.TotalClearCount; });
    }

    // For fifteen seconds no answer comes.
    void GiveUp()
    {
        // The retry button marks the popup that ends the wait. The player does not retry but
        // presses the other button.
        game->clock.RunUntil([] { return engine::SceneManager::Find("m_btnRetry") != nullptr; });
        game->Press("m_btnOK");
    }

    // An order is in doubt while the game does not know whether the server has carried it out.
    // Settle then lets the screens follow the outcome.
    void AwaitResult()
    {
        game->clock.RunUntil([this] { return !game->Master().IsInDoubt(); });
        game->Settle();
    }

    // One comes each minute.
    void AwaitHeartBeat()
    {
        // Counts what has reached the server. An answer that got lost still counts, and one on its
        // way may not have arrived, so callers let another second pass.
        const int before = game->server.ReceivedCount(HeartBeatRequest);
        game->Pass(50);
        game->clock.RunUntil([&] { return game->server.ReceivedCount(HeartBeatRequest) > before; });
    }

    // Of news that got lost, the next heartbeat tells.
    void ExpectTheServersState()
    {
        std::vector<std::string> differences;
        // A hundred looks a second apart cover more than a minute, so at least one heartbeat can
        // repair the device meanwhile. The first look without a difference ends the wait,
        // otherwise the last differences are printed.
        for (int look = 0; look < 100; ++look) {
            differences =
                OnServer([](const auto& player) { return Differences(StateOnDevice(), StateAfterLogin(player)); });
            if (differences.empty())
                return;
            game->Pass(1);
        }
        EXPECT_THAT(differences, testing::IsEmpty());
    }

    // Destroyed in reverse: the network first, then the game with its server, and the folder last.
    TemporaryDevice device;
    std::optional<PlayedGame> game;
    std::optional<FlakyNetwork> network;
};

// More often than a test sends any message, so a fate lasts until Decide or the server ends it.
constexpr int Always = 1000;

TEST_F(FlakyGame, ACopyThatComesLaterChangesNothing)
{
    Start();
    const std::int32_t before = Stamina();
    // The first copy of the entry is held back and the game's repetition gets through. So the
    // entry is paid once, and the held copy is an old message for the server.
    Befall(StartStageRequest, EFate::HoldUp);
    game->EnterBattle({1, 1});
    const std::int32_t paid = Stamina();
    EXPECT_LT(paid, before);
    network->DeliverHeld(); // while the battle runs
    game->EndBattle(true);
    EXPECT_TRUE(game->IsOpen(EUIType::InGameResultUI));
    game->LeaveBattle();
    EXPECT_EQ(Stamina(), paid);

    Befall(StartStageRequest, EFate::HoldUp);
    game->EnterBattle({1, 1});
    // Now the copy arrives after the battle was given up, when a second payment could not be
    // hidden by a running one.
    game->Master().GiveUpGame(DungeonTable::DungeonType::MainStage, 1, 1, 0);
    game->Settle();
    game->Go({"m_btnStageIdle"});
    const std::int32_t paidAgain = Stamina();
    network->DeliverHeld();
    EXPECT_EQ(Stamina(), paidAgain);
    ExpectTheServersState();
}

// What the server has done is shown as if the answer had come in time. From then on the same press is a new one.
TEST_F(FlakyGame, WhatWasGivenUpShowsOnceTheServerAnswers)
{
    Start();
    const std::int64_t tickets = Tickets();
    const std::size_t pieces = Pieces();
    game->Go({"m_slot1"});
    // First the server draws and only its answers get lost, then the orders themselves are held
    // up. The expected numbers are the same in both rounds: the second must add nothing, even when
    // the held copies arrive.
    for (const bool reachesTheServer : {true, false}) {
        SCOPED_TRACE(reachesTheServer);
        Befall(OpenShopRandomBoxRequest, reachesTheServer ? EFate::LoseAnswer : EFate::HoldUp, Always);
        game->Press("m_btnUI10Times");
        GiveUp();
        game->clock.RunFrames(30, 0.1); // he may look around, but what he presses waits
        EXPECT_FALSE(game->Master().IsBusy());
        // This press falls in the time of doubt. It must not become a second draw, which would
        // make it 20 tickets.
        if (reachesTheServer)
            game->Press("m_btnUI10Times");
        game->clock.RunFrames(30, 0.1);
        network->Decide({});
        AwaitResult();
        network->DeliverHeld();
        EXPECT_EQ(game->IsOpen(EUIType::GachaEffectUI), reachesTheServer);
        EXPECT_EQ(Tickets(), tickets - 10);
        // Ten tickets bring eleven pieces.
        EXPECT_EQ(Pieces(), pieces + 11);
        ExpectTheServersState();
        // The effect and the result lie over the shop, so he leaves them until the button shows,
        // with at most three tries.
        for (int leave = 0; leave < 3 && !game->Shows("m_btnUI10Times"); ++leave) {
            game->player.Press(engine::EKey::Escape);
            game->Pass(4);
        }
    }
    game->Go({"m_btnUI10Times"});
    // With the doubt gone, the same button buys again: ten more tickets are spent.
    EXPECT_EQ(Tickets(), tickets - 20);
    ExpectTheServersState();
}

TEST_F(FlakyGame, AWonBattleCountsOnceTheServerAnswers)
{
    Start();
    // Once the player goes back to the lobby and the answer comes late, once the program is
    // restarted before any report has reached the server. In the second case the result must have
    // been kept on the device.
    for (const bool restarts : {false, true}) {
        SCOPED_TRACE(restarts);
        const std::int32_t victories = Victories();
        Befall(FinishStageRequest, restarts ? EFate::LoseRequest : EFate::LoseAnswer, Always);
        game->EnterBattle({1, 1});
        // Called directly because no result screen can come: the report gets no answer, and the
        // popup that GiveUp waits for appears instead.
        game->Master().GameLogic().OnCompleteDungeon(true);
        GiveUp();
        game->TakePicture("SelectPopupUI/battle-kept");
        if (restarts) {
            // This also replaces the network, and the rule that loses the reports goes with it.
            Start();
        } else {
            game->Press("m_buttonOk");
            game->clock.RunUntil([this] { return game->Master().MaybeOutGameFocus() != nullptr; });
            game->clock.RunFrames(20, 0.1);
            network->Decide({});
        }
        AwaitResult();
        game->Pass(1);
        game->TakePicture("LobbyStageUI/late-result");
        game->DismissRewards();
        EXPECT_EQ(Victories(), victories + 1);
        ExpectTheServersState();
    }
}

// The server cannot write its players' file. What is pressed meanwhile is refused like the result, and drops nothing.
TEST_F(FlakyGame, AWonBattleThatTheServerCannotKeepCountsOnceItCan)
{
    Start();
    const std::int32_t victories = Victories();
    const std::filesystem::path file = device.Folder() / "players.json";
    game->EnterBattle({1, 1});
    std::filesystem::remove(file);
    // A folder with something in it takes the place of the file, so the server can neither open
    // nor replace it.
    engine::MakeFolder(file / "in the way");
    game->Master().GameLogic().OnCompleteDungeon(true);
    game->Press("m_buttonOk");
    game->clock.RunUntil([this] { return game->Master().MaybeOutGameFocus() != nullptr; });
    game->Pass(5);
    // The result is still pending after five seconds in the lobby, neither dropped nor counted.
    EXPECT_TRUE(game->Master().IsInDoubt());
    std::filesystem::remove_all(file);
    AwaitResult();
    EXPECT_EQ(Victories(), victories + 1);
    // The server must have reported its trouble. Taking the fault also keeps it from failing the
    // test.
    EXPECT_FALSE(TakeFaults("cannot keep its players").empty());
    game->DismissRewards();
    ExpectTheServersState();
}

TEST_F(FlakyGame, TheNextStageEntryWaitsForAResultThatWasRefused)
{
    Start();
    const std::int32_t victories = Victories();
    // Two reports are refused before one is accepted. The second battle begins in the meantime, so
    // its entry has to wait until the first result is settled.
    game->server.Inject({.kind = LocalServer::EFault::Refuse, .request = FinishStageRequest, .times = 2});
    for (int battle = 0; battle < 2; ++battle) {
        game->EnterBattle({1, 1});
        game->EndBattle(true);
        game->LeaveBattle();
    }
    EXPECT_TRUE(game->IsOpen(EUIType::ItemResultGridUI)) << "what the first has brought";
    EXPECT_EQ(Victories(), victories + 2);
    ExpectTheServersState();
}

// The answer to a result is lost each time. With the first two the player signs in again, and the battle is reported
// anew.
TEST_F(FlakyGame, AnAnswerThatCanNeverBeReadDoesNotHoldThePlayerUpForEver)
{
    Start();
    const std::int32_t victories = Victories();
    // The server handles the report and spoils just the answer to it, so the victory is counted
    // although the game cannot read so.
    game->server.Inject({.kind = LocalServer::EFault::Spoil,
                         .request = FinishStageRequest,
                         .times = Always,
                         .spoiled = Packet::GS2CPacket::FinishStageResponse});
    game->EnterBattle({1, 1});
    game->Master().GameLogic().OnCompleteDungeon(true);
    for (int login = 0; login < 3; ++login) {
        game->Press("m_buttonOk");
        // Two waits, since after a login the lobby is there already when the button is pressed. It
        // must first vanish and then come back, or the old lobby would pass for the new one.
        game->clock.RunUntil([this] { return game->Master().MaybeOutGameFocus() == nullptr; });
        game->clock.RunUntil([this] { return game->Master().MaybeOutGameFocus() != nullptr; });
    }
    game->Settle();
    AwaitResult(); // there is none
    // Reported three times, counted once. After the third the game stops asking and logs a fault.
    EXPECT_EQ(game->server.ReceivedCount(FinishStageRequest), 3);
    EXPECT_FALSE(TakeFaults("CompleteStageRequest brought no result").empty());
    EXPECT_EQ(Victories(), victories + 1);
    ExpectTheServersState();
}

// When the heartbeat tells them again, a battle has been won. On that day the festival begins anew, so they name all
// stages.
TEST_F(FlakyGame, TheNewDayShowsThoughItsNewsGotLost)
{
    Start();
    game->EnterBattle({1, 1});
    // Starts from a heartbeat that has just passed, so the next one is the first after the clock
    // moves and the one that gets lost.
    AwaitHeartBeat();
    game->Pass(1);
    Befall(HeartBeatRequest, EFate::LoseAnswer);
    game->clock.SetUtcNow(engine::Clock::UtcNow().AddDays(16));
    AwaitHeartBeat();
    game->Pass(1);
    game->EndBattle(true);
    game->LeaveBattle();
    // This heartbeat comes after the victory, so its news of the new day must not undo what the
    // battle brought.
    AwaitHeartBeat();
    game->Pass(1);
    ExpectTheServersState();
}

// On the new day the board claims its reward while a stage is being entered, so that order leaves in the battle.
TEST_F(FlakyGame, WhatIsGivenUpInABattleIsNotForgotten)
{
    Start();
    game->clock.SetUtcNow(engine::Clock::UtcNow().AddHours(24));
    AwaitHeartBeat();
    game->Pass(1);
    const std::int32_t victories = Victories();
    Befall(RewardAttendanceRequest, EFate::LoseAnswer, Always);
    // Entered step by step, because the attendance claim has to be made while the entry is still
    // under way.
    game->Master().EnterStage(DungeonTable::DungeonType::MainStage, {1, 1}, false, std::nullopt);
    game->Master().Features().Get<AttendanceMaster>().ClaimByItself(1);
    game->clock.RunUntil([this] {
        // The focus is tested first, as the game logic belongs to a battle. Its level must be
        // there and the switch complete before the battle can be ended.
        return game->Master().MaybeInGameFocus() != nullptr && game->Master().GameLogic().HasLevelDesign() &&
               !game->Master().IsSwitching();
    });
    game->Master().GameLogic().OnCompleteDungeon(true); // waits behind it
    GiveUp();
    // The claim's answers get through again, and with it settled the waiting result can leave.
    network->Decide({});
    game->Press("m_buttonOk");
    game->clock.RunUntil([this] { return game->Master().MaybeOutGameFocus() != nullptr; });
    AwaitResult();
    game->Pass(1);
    game->DismissRewards();
    EXPECT_EQ(Victories(), victories + 1);
    ExpectTheServersState();
}

TEST_F(FlakyGame, NewsThatAnOrderHasOvertakenUndoNothing)
{
    Start();
    game->Go({"m_slot2", "m_slotWeapon"});
    game->clock.SetUtcNow(engine::Clock::UtcNow().AddHours(24));
    // The heartbeat's answer is made before the raise but reaches the device after it, so it holds
    // older news than the device already has.
    game->server.Inject({.kind = LocalServer::EFault::Hold, .request = HeartBeatRequest});
    AwaitHeartBeat();
    game->Go({"m_btnLevelUp"}); // which counts for a quest of the new day
    game->server.ReleaseAnswers();
    AwaitHeartBeat();
    ExpectTheServersState();
}

TEST_F(FlakyGame, APaidEntryIsResumedAfterAnEarlyEnd)
{
    Start();
    game->Master().EnterStage(DungeonTable::DungeonType::MainStage, {1, 1}, false, std::nullopt);
    game->clock.RunUntil([this] { return game->Master().IsSwitching(); });
    const std::int32_t paid = Stamina();
    // Start is not used for this restart: it would refill the stamina and so hide a second
    // payment.
    network.reset();
    game.reset();
    game.emplace(device, WholeGameSetup{.account = Account});
    game->SkipLessons();
    ASSERT_TRUE(game->Start());
    // The player agrees to resume the battle that he has paid for.
    game->Press("m_buttonOk");
    game->clock.RunUntil([this] { return game->Master().MaybeInGameFocus() != nullptr; });
    game->Settle();
    game->clock.RunUntil(
        [this] { return game->Master().GameLogic().HasLevelDesign() && !game->IsOpen(EUIType::LoadingUI); });
    game->EndBattle(true);
    EXPECT_TRUE(game->IsOpen(EUIType::InGameResultUI));
    // Resuming and winning cost nothing beyond the first entry.
    EXPECT_EQ(Stamina(), paid);
}

TEST_F(FlakyGame, ALaterSignInElsewhereIsToldWithTheNextOrder)
{
    Start();
    ServerClient other(game->server, Account);
    // The other client signs in with the same account and makes itself known by a heartbeat, so
    // the game's own login is no longer the latest.
    other.Ask<Packet::GS2CPacketData::CHeartBeatResponse>(Packet::C2GSPacketData::CHeartBeatRequest());
    const std::int64_t tickets = Tickets();
    game->Go({"m_slot1", "m_btnUI10Times"});
    // The order of the replaced login is not carried out, so no ticket is spent.
    EXPECT_EQ(Tickets(), tickets);
    game->TakePicture("SelectPopupUI/another-device");
    game->Press("m_buttonOk");
    game->WaitFor("Guest"); // he may sign in again
}

}
