/*
 * Cuts whole games short and checks that nothing is lost, charged twice or left hanging. Client
 * and local server run together on a temporary device, and the interruptions are a killed process,
 * connections closed around an answer, an ad that fails to load and a dialog over the battle. Each
 * test notes a value beforehand, interrupts, lets the game settle and compares. Counts of received
 * requests show whether the client repeated one, and the player's state shows that it took effect
 * once.
 */
#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "engine/Files.h"
#include "engine/audio/AudioVolumes.h"
#include "engine/text/Format.h"
#include "master/GameMaster.h"
#include "net/packets/PacketIDs.h"
#include "server/NewPlayer.h"
#include "server/Player.h"
#include "services/DeploymentSettings.h"
#include "services/local/dialog/TestDialogs.h"
#include "services/store/LocalDBHandler.h"
#include "support/TestLog.h"
#include "support/game/PlayedGame.h"
#include "user/state/IUserCacheReader.h"

#include <gmock/gmock.h>

#include <csignal>

using namespace Tarnwick;

namespace {

using EUIType = UIManager::EUIType;
using LocalServer::EFault;
namespace RequestIDs = Packet::C2GSPacket;

const WholeGameSetup Veteran{.account = std::string(LocalServer::VeteranAccount)};

std::string Purse()
{
    return engine::Format("{0} gold, {1} stamina", PlayedGame::User().GetCommonCostState().Gold,
                          PlayedGame::User().GetStamina().LastValue);
}

// Client and server are one process, which gets no chance to put anything away.
TEST(Interruption, KilledInTheSecondWaveClientAndServerLoseNothing)
{
    const TemporaryDevice device;
    // The game dies in a child process whose memory the test cannot read, so the expected purse
    // travels through a file on the shared device.
    const std::filesystem::path purse = device.Folder() / "purse";
    const auto playAndDie = [&] {
        PlayedGame game(device, Veteran);
        game.StartInLobby();
        game.EnterBattle({1, 1});
        LevelDesign& director = game.Master().GameLogic().LevelDesign();
        game.clock.RunUntil([&] { return director.CurrentWave() == 1; });
        game.clock.RunFrames(200);
        director.SkipWave();
        // A selection can come up between the waves and hold the battle until something is chosen,
        // so the wait has to press it away.
        game.clock.RunUntil([&] {
            if (game.Shows("m_buttonSelect"))
                game.Press("m_buttonSelect");
            return director.CurrentWave() == 2;
        });
        // Written as the last act before the kill, so it holds what a restart has to bring back.
        // SIGKILL cannot be caught, hence no destructor or exit handler runs.
        engine::ReplaceFile(purse, Purse());
        std::raise(SIGKILL);
    };
    ASSERT_EXIT(playAndDie(), testing::KilledBySignal(SIGKILL), "");

    PlayedGame game(device, Veteran);
    ASSERT_TRUE(game.Start());
    EXPECT_EQ(Purse(), engine::ReadTextFile(purse));
    const std::int32_t victories = game.User().GetEternalState().VictoryCnt;
    // The restarted game asks whether to go on with the saved battle; OK accepts.
    game.WaitFor("m_buttonNo");
    game.Press("m_buttonOk");
    game.Settle();
    ASSERT_NE(game.Master().MaybeInGameFocus(), nullptr);
    const LevelDesign& director = game.Master().GameLogic().LevelDesign();
    game.clock.RunUntil([&] { return director.State() == LevelDesign::EState::Battle; });
    EXPECT_EQ(director.CurrentWave(), 2);

    game.EndBattle(true);
    EXPECT_TRUE(game.IsOpen(EUIType::InGameResultUI));
    EXPECT_EQ(game.User().GetEternalState().VictoryCnt, victories + 1);
    // A resumed battle must not be started anew on the server, since starting one costs stamina.
    EXPECT_EQ(game.server.ReceivedCount(RequestIDs::StartStageRequest), 0);
}

TEST(Interruption, OfTheAnswerToAVictoryEndsInItsResultAndCountsOnce)
{
    const TemporaryDevice device;
    PlayedGame game(device, Veteran);
    game.StartInLobby();
    const std::int32_t victories = game.User().GetEternalState().VictoryCnt;
    game.EnterBattle({1, 1});
    // Two requests lose their connection and the third gets through. The server receives three,
    // yet the victories rise by one.
    game.server.Inject({.kind = EFault::Close, .request = RequestIDs::FinishStageRequest, .times = 2});
    game.EndBattle(true);

    EXPECT_EQ(game.server.ReceivedCount(RequestIDs::FinishStageRequest), 3);
    EXPECT_TRUE(game.IsOpen(EUIType::InGameResultUI));
    EXPECT_EQ(game.User().GetEternalState().VictoryCnt, victories + 1);
    TakeFaults("Network");
}

TEST(Interruption, OfAnAnswerDoesNotChargeTwice)
{
    const TemporaryDevice device;
    PlayedGame game(device, Veteran);
    // Changed before the player enters the lobby. With the free use gone, the quick reward has to
    // be paid for, and 100 stamina gives round numbers to compare.
    game.server.ChangePlayer(Veteran.account, [](LocalServer::Player& player) {
        player.stamina.Stamina = 100;
        player.idle.StageIdelInfo->IsUsedFree = true;
    });
    game.StartInLobby();
    game.Settle();
    const auto stamina = [&game] { return game.User().GetStamina().NowStamina(); };

    game.server.Inject({.kind = EFault::Close, .request = RequestIDs::ReceiveStageFastIdleRequest});
    game.Press("m_btnStageIdle");
    game.Press("m_btnRapid");
    game.Press("m_btnConsume");
    game.Settle();
    EXPECT_EQ(game.server.ReceivedCount(RequestIDs::ReceiveStageFastIdleRequest), 2);
    // One charge of 15 leaves 85; if the repeated request were charged as well, 70 would be left.
    EXPECT_EQ(stamina(), 85);

    game.server.Inject({.kind = EFault::Close, .request = RequestIDs::StartStageRequest});
    game.EnterBattle({1, 1});
    EXPECT_EQ(game.server.ReceivedCount(RequestIDs::StartStageRequest), 2);
    // The start costs 5, so 80 remain; a second charge would leave 75.
    EXPECT_EQ(stamina(), 80);
    TakeFaults("Network");
}

TEST(Interruption, ByAnAdThatNeverLoadsGivesTheMusicBack)
{
    const TemporaryDevice device;
    PlayedGame game(device, Veteran);
    StandInSettings& standIns = DeploymentSettings::Current().StandIns;
    standIns.AdLoadFails = true;
    standIns.AdLoadSeconds = 3;
    SettingData settings = LocalDBHandler().GetSettingData();
    // A volume other than 0 or 1 shows that the player's own setting comes back and not just some
    // default. 0.25 is exact in a float, so it can be compared for equality.
    settings.VolumeBGM = 0.25f;
    LocalDBHandler().RegisterSettingData(settings);
    game.StartInLobby();
    const auto music = [] { return engine::AudioVolumes::Volume(engine::EAudioKind::Music); };

    std::vector<std::string> outcomes;
    game.Master().ProcessRunAd([&] { outcomes.emplace_back("watched"); }, [&] { outcomes.emplace_back("failed"); });
    // The music goes silent as soon as the ad is asked for, while it is still loading.
    EXPECT_EQ(music(), 0);
    game.Settle();
    EXPECT_EQ(music(), 0.25f);
    EXPECT_TRUE(game.IsOpen(EUIType::ToastUI));
    // The waiting overlays must be gone too, or they would go on covering the lobby after the
    // failure.
    EXPECT_FALSE(game.IsOpen(EUIType::NetStateUI));
    EXPECT_FALSE(game.IsOpen(EUIType::FullScreenBackUI));
    EXPECT_THAT(outcomes, testing::ElementsAre("failed"));
    TakeFaults();
}

// At the low quality the battle takes a step in every frame, also in one without length.
TEST(Interruption, ByAStandInsQuestionHoldsTheBattle)
{
    const TemporaryDevice device;
    PlayedGame game(device, Veteran);
    SettingData settings = LocalDBHandler().GetSettingData();
    settings.QualityType = EQualityType::Low;
    LocalDBHandler().RegisterSettingData(settings);
    game.StartInLobby();
    game.EnterBattle({1, 2});
    const auto playTime = [&game] { return game.Master().GameLogic().LevelDesign().PlayTime; };
    // Waits until the play time has moved past one second, which proves the battle runs before it
    // is held.
    game.clock.RunUntil([&] {
        if (game.Shows("m_buttonSelect"))
            game.Press("m_buttonSelect");
        return playTime() > 1;
    });

    // The question is left unawaited, because the test itself has to run the frames in which it
    // appears and is answered.
    TestDialogs(EAttendance::Player).Ask({.icon = "Theme:Key", .leaveKey = "[TEST_CLOSE]"}, ETestAnswer::Ask).Forget();
    game.WaitFor("m_btnLeave");
    // Taken once the dialog is up, since the battle may still advance until then.
    const auto before = playTime();
    game.clock.RunFrames(30);
    EXPECT_EQ(playTime(), before);
    game.Press("m_btnLeave");
    game.clock.RunFrames(30);
    EXPECT_GT(playTime(), before);
}

}
