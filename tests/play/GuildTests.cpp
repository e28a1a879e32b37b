/*
 * Plays the guild screens with an established account: accepting members, founding, renaming and
 * levelling a guild, and joining, leaving and asking to join. Where the player must be without a
 * guild, the test removes his from the server's world before StartInLobby, as the login tells the
 * device where he belongs. Later changes made on the server show after the minute in which the
 * game asks for the guild again.
 */
#include "server/NewPlayer.h"
#include "server/World.h"
#include "support/TemporaryDevice.h"
#include "support/TestLog.h"
#include "support/game/PlayedGame.h"
#include "user/state/IUserCacheReader.h"

#include <gmock/gmock.h>

using namespace Tarnwick;
using EUIType = UIManager::EUIType;

namespace {

class PlayedGuild : public testing::Test
{
protected:
    PlayedGuild() { FailOnWarnings(); }

    // The game is built on the device, so the device comes first.
    TemporaryDevice device;
    PlayedGame game{device, {.account = std::string(LocalServer::VeteranAccount)}};
};

TEST_F(PlayedGuild, GrowsByThoseWhoAsk)
{
    game.StartInLobby();
    game.Go({"m_slot5"});
    const auto members = [this] { return game.User().GetMyGuildInfo()->MemberCount; };
    const int before = members();
    game.Go({"m_btnRequest", "m_btnAccept"});
    EXPECT_EQ(members(), before + 1);
    // One request is refused and the rest accepted. The count ends at two more than before, so
    // three had asked: one accepted, one refused, and one left for the last button.
    game.Go({"m_btnRefuse", "m_btnAllAccept"});
    EXPECT_EQ(members(), before + 2);
    // With no request left the popup closes by itself.
    EXPECT_FALSE(game.IsOpen(EUIType::LobbyGuildRequestPopupUI));
}

TEST_F(PlayedGuild, IsFoundedAndNamedAnewAndSellsMoreWithItsLevel)
{
    game.server.ChangePlayer(std::string(LocalServer::VeteranAccount), [](LocalServer::Player&) {}); // founds his guild
    // The guild just founded is the last in the list, so removing the last one leaves the player
    // without any. It works only after the change above.
    game.server.ChangeWorld([](LocalServer::World& world) { world.guilds.pop_back(); });
    game.StartInLobby();
    const std::int64_t gems = game.User().GetCommonCostState().Gem;
    game.Go({"m_slot5", "m_btnCreate", "m_btnTitle", "m_inputField"});
    game.player.Type("Lantern Keepers!");
    game.Go({"m_btnChange", "m_btnCreate"});
    ASSERT_TRUE(game.IsOpen(EUIType::LobbyGuildMainUI));
    // The space and the exclamation mark do not get into the name.
    EXPECT_EQ(game.User().GetMyGuildInfo()->Name, "LanternKeepers");
    EXPECT_EQ(game.User().GetCommonCostState().Gem, gems - 500);

    game.Go({"m_btnSetting", "m_btnTitle"});
    game.player.Type("Owls");
    game.Go({"m_btnChange"});
    EXPECT_FALSE(game.IsOpen(EUIType::LobbyGuildSettingTitlePopupUI));
    // Founding has cost 500 and the new name another 200, which makes 700 since the start.
    EXPECT_EQ(game.User().GetCommonCostState().Gem, gems - 700);
    game.Go({"m_btnSignUp", "m_btnChange"});
    EXPECT_FALSE(game.IsOpen(EUIType::LobbyGuildSettingPopupUI));
    EXPECT_EQ(game.User().GetMyGuildInfo()->Name, "Owls");
    EXPECT_EQ(game.User().GetMyGuildInfo()->JoinType, Shared::EGuildJoinType::SignUp);

    // The player's new guild was added last, hence back(). The device knows nothing of this yet.
    game.server.ChangeWorld([](LocalServer::World& world) { world.guilds.back().info.Exp = 500; });
    game.Pass(61); // until the guild is asked for again
    game.Go({"m_btnShop"});
    EXPECT_THAT(game.DismissRewards(), testing::Contains(EUIType::GuildLevelUpUI));
    game.Go({"m_free", "m_free"}); // the popup asks again
    EXPECT_THAT(game.DismissRewards(), testing::Contains(EUIType::ItemResultGridUI));
    EXPECT_THAT(game.ChangesByNewLogin(), testing::IsEmpty());
}

TEST_F(PlayedGuild, IsJoinedLeftAndJoinedAgain)
{
    game.server.ChangePlayer(std::string(LocalServer::VeteranAccount), [](LocalServer::Player&) {}); // founds his guild
    game.server.ChangeWorld([](LocalServer::World& world) { world.guilds.pop_back(); });
    game.StartInLobby();
    game.Go({"m_slot5"});
    // Without a guild the same tab opens the start screen instead of the guild's own.
    ASSERT_TRUE(game.IsOpen(EUIType::LobbyGuildMainStartUI));
    game.Go({"m_btnAutoJoin"});
    ASSERT_TRUE(game.IsOpen(EUIType::LobbyGuildMainUI));
    game.Go({"m_btnHistoryTab", "m_btnLeave", "m_buttonOk"});
    ASSERT_TRUE(game.IsOpen(EUIType::LobbyGuildMainStartUI));

    // This time he asks a guild that decides for itself, so he is no member yet and the popup
    // stays.
    game.Go({"m_btnJoin", "m_btnSignUp"});
    EXPECT_TRUE(game.IsOpen(EUIType::LobbyGuildJoinPopupUI));
    game.Press("m_btnClose");
    game.Go({"m_btnJoinList"});
    EXPECT_TRUE(game.IsOpen(EUIType::LobbyGuildJoinListPopupUI));
    game.TakePicture("LobbyGuildJoinListPopupUI/asked");
    game.Press("m_btnClose");
    game.Press("m_slot3");
    game.Pass(70); // the guild's leader thinks about it for a minute
    // The tab is left and opened again after the wait, and now it must show the guild.
    game.Go({"m_slot5"});
    EXPECT_TRUE(game.IsOpen(EUIType::LobbyGuildMainUI));
}

}
