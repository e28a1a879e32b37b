/*
 * Plays the whole program against the local server, from the lobby into a stage and back, by
 * pressing keys and buttons as a player would. The fixture arrives in the lobby before each test.
 * Since switches take time, the tests run the clock until a state is reached or let the game
 * settle before they look.
 */
#include "engine/Application.h"
#include "engine/audio/Music.h"
#include "lobby/core/OutGameManager.h"
#include "master/GameMaster.h"
#include "services/store/ILocalDB.h"
#include "support/TestLog.h"
#include "support/game/PlayedGame.h"

namespace {

using namespace Tarnwick;
using EUIType = UIManager::EUIType;

// The lobby of the whole program, against the local server.
class ServedLobby : public testing::Test
{
protected:
    ServedLobby()
    {
        FailOnWarnings();
        game.StartInLobby();
    }

    static bool IsOpen(EUIType type) { return OutGameManager::Instance()->CheckOpenModel(type); }

    // Declared before the game, which is built on it, so that it also outlives the game.
    const TemporaryDevice device;
    PlayedGame game{device, {.account = "veteran"}};
};

TEST_F(ServedLobby, TheVeteranArrivesWithMusicAndQuitsAtTheSecondBackKey)
{
    EXPECT_EQ(engine::Music::ClipName(), "bgm_lobby_roop");
    game.player.Press(engine::EKey::Escape);
    EXPECT_TRUE(IsOpen(EUIType::ToastEscapeUI));
    // After 1.4 seconds a single press has not quit, and the second still counts.
    game.clock.RunFrames(14, 0.1);
    EXPECT_FALSE(engine::Application::IsQuitting());
    game.player.Press(engine::EKey::Escape);
    game.clock.RunUntil(&engine::Application::IsQuitting);
}

TEST_F(ServedLobby, TheBackKeyDoesNothingOnceAStageIsPaidFor)
{
    game.Press("m_btnStart");
    // Waits for the switch to begin, so that both presses fall into it.
    game.clock.RunUntil([this] { return game.Master().IsSwitching(); });
    for (int press = 0; press < 2; ++press)
        game.player.Press(engine::EKey::Escape);
    game.Settle();
    EXPECT_FALSE(engine::Application::IsQuitting());
    EXPECT_NE(game.Master().MaybeInGameFocus(), nullptr);
}

TEST_F(ServedLobby, RatingClosesThePromptAndAsksTheStore)
{
    game.EnterBattle({1, 1});
    game.EndBattle(false);
    game.Local().RegisterRequireReview(true);
    game.LeaveBattle();
    game.Press("m_btnRate");
    game.clock.RunFrames(30, 0.1);
    EXPECT_FALSE(IsOpen(EUIType::ReviewNoticeUI));
    EXPECT_FALSE(game.Local().GetRequireReview());
    EXPECT_THAT(TakeFaults("AndroidReview"), testing::Contains(testing::HasSubstr("AndroidReview End")));
}

}
