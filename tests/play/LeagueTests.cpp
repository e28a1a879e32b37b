/*
 * Compares the strength that the boss challenge's ranking holds for the player with the numbers on
 * his equipment screen. The texts are read first, then the ranking is opened and its entry taken
 * from the cache.
 */
#include "server/NewPlayer.h"
#include "support/ScreenParts.h"
#include "support/TemporaryDevice.h"
#include "support/TestLog.h"
#include "support/game/PlayedGame.h"
#include "user/state/IUserCacheReader.h"

#include <gmock/gmock.h>

using namespace Tarnwick;

namespace {

// With cores and owned heroes, and from the first look on.
TEST(League, ShowsThePlayerAsStrongAsHisEquipmentScreen)
{
    FailOnWarnings();
    const TemporaryDevice device;
    PlayedGame game(device, {.account = std::string(LocalServer::VeteranAccount)});
    game.StartInLobby();
    game.Go({"m_slot2"});
    const std::string attack = game.TextOf("m_textAtkValue");
    const std::string life = game.TextOf("m_textHpValue");
    game.Go({"m_slot3", "m_btnBossChallenge", "m_btnRanking"});
    game.Pass(1);
    const auto own = game.User().GetBossChallengeMyRanking();
    // The entry exists only once the ranking has been answered, so it is checked before it is
    // read.
    ASSERT_TRUE(own);
    EXPECT_EQ(std::to_string(own->AttackPower), attack);
    EXPECT_EQ(std::to_string(own->HealthPoint), life);
    // The picture keeps the player's own row as it is drawn.
    game.TakePicture("BossChallengeRankingUI/own");
}

}
