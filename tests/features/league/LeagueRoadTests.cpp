/*
 * Plays one league battle and one quick raid through the whole game, with a veteran's account on a
 * temporary device. The test goes from the lobby to the league screen, fights with Fight, ends the
 * battle as won and compares the standing before and after. The quick raid then has to bring
 * trophies without a battle.
 */
#include "app/Walk.h"
#include "master/GameMaster.h"
#include "support/TemporaryDevice.h"
#include "support/TestLog.h"
#include "support/game/PlayedGame.h"
#include "user/state/IUserCacheReader.h"

#include <gmock/gmock.h>

using namespace Tarnwick;

namespace {

using EUIType = UIManager::EUIType;

// Walks at the boss, and takes the first power of every offer.
void Fight(PlayedGame& game)
{
    constexpr int FrameRate = 40;
    const engine::Vector2 pad{360, 330};
    // Each deed lasts 20 frames at 40 a second, half a second, so a hundred deeds make 50 seconds
    // of battle.
    for (int deed = 0; deed < 100; ++deed) {
        if (game.Shows("m_buttonSelect")) {
            game.Press("m_buttonSelect");
        } else if (const auto way = app::WayForHero()) {
            game.player.Press(pad);
            game.player.MoveTo(pad + *way * 90);
        }
        game.clock.RunFrames(FrameRate / 2, 1.0 / FrameRate);
        // Lifting the finger each time lets the next deed choose a new direction or press a
        // button.
        game.player.Release();
    }
}

TEST(LeagueRoad, ABattleRaisesTheStandingAndItsRewardsAreCollectedAgain)
{
    const TemporaryDevice device;
    PlayedGame game(device, {.account = "veteran"});
    game.StartInLobby();
    game.Settle();
    FailOnWarnings();
    // Returns a copy, so `before` keeps its values while the battle changes the state.
    const auto standing = [&game] { return *game.User().GetBossChallengeParticipation(); };
    const auto trophies = [&game] { return game.User().GetCommonCostState().Trophy; };

    game.Press("m_btnBossChallenge");
    game.Pass(4);
    const auto before = standing();
    game.Press("m_btnDungeon");
    game.Press("m_btnStart");
    game.clock.RunUntil([&game] { return game.Master().MaybeInGameFocus() != nullptr; });
    Fight(game);
    game.TakePicture("BossChallengeUI/battle");
    game.EndBattle(true);
    game.Pass(2);
    game.Press("m_btnExit");
    game.clock.RunUntil([&game] { return game.IsOpen(EUIType::BossChallengeUI); });
    game.DismissRewards();
    EXPECT_GT(standing().UserScore, before.UserScore);
    // A better rank is a smaller number.
    EXPECT_LT(standing().UserRank, before.UserRank);
    EXPECT_EQ(game.TextOf("m_textRank"), std::to_string(standing().UserRank));
    // Three keys a day: the battle leaves two, the quick raid below one.
    EXPECT_EQ(game.TextOf("textKey"), "2/3");

    const auto earned = trophies();
    game.Press("m_btnQuickRaid");
    game.Press("m_btnOk");
    game.DismissRewards();
    EXPECT_GT(trophies(), earned);
    EXPECT_EQ(game.TextOf("m_textKey"), "1/3");
    game.TakePicture("BossChallengeQuickRaidUI/played");
}

}
