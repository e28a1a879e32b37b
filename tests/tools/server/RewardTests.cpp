// What comes beside the plain reward, by the requests that the client sends, on the program's own tables.

#include "net/packets/MailPackets.h"
#include "net/packets/ShopPackets.h"
#include "net/packets/StagePackets.h"
#include "server/GameServer.h"
#include "server/Player.h"
#include "support/Folders.h"
#include "support/ManualClock.h"
#include "support/game/ServerClient.h"

#include <gmock/gmock.h>

using namespace Tarnwick;
using namespace Tarnwick::Packet::C2GSPacketData;
using namespace Tarnwick::Packet::GS2CPacketData;
using Shared::EErrorCode;
using testing::ElementsAre;

namespace {

// Members are built from top to bottom and destroyed in reverse, so the client, which is made from
// the server, has to stay below it. Each test gets a fixture, and with it a server, of its own.
struct RewardTest : testing::Test
{
    ManualClock clock;
    LocalServer::GameServer server{{.tables = ContentFolder() / "generated/tables"}};
    ServerClient client{server};
};

// Clients tell by the count that she has come before.
TEST_F(RewardTest, AHeroWhoComesAgainBringsHerReplacement)
{
    constexpr std::int32_t Mira = 6002;
    constexpr std::int32_t Sale = 16801;
    // The count doubles as the purchase token, so the two receipts differ, and as the expected
    // quantity: 1 on the first purchase, 2 on the second.
    for (const int count : {1, 2}) {
        const Shared::CInAppPurchaseInfo receipt{.MarketProductID = "hero_mira",
                                                 .PurchaseToken = std::to_string(count)};
        const auto& rewards = client.Ask<CPurchaseProductResponse>(CPurchaseProductRequest{Sale, receipt}).RewardList;
        ASSERT_EQ(rewards.size(), 1u);
        EXPECT_EQ(rewards[0].ItemTableID, Mira);
        EXPECT_EQ(rewards[0].Quantity, count);
    }
    // The hero stays the single entry in both reward lists, so what replaces her has to be read
    // from the material notice.
    EXPECT_EQ(client.Get<CNotifyItemMaterialListInfo>().ItemMaterialList.at(0).Quantity, 10);
}

TEST_F(RewardTest, AQuickPatrolFindsAnItemForEachOfItsHours)
{
    server.ChangePlayer("player", [](LocalServer::Player& player) { player.stages.StageList.at(0).ClearCount = 1; });
    EXPECT_EQ(client.Ask<CReceiveStageFastIdleResponse>(CReceiveStageFastIdleRequest()).RewardList.size(), 4u)
        << "beside gold and experience";
}

TEST_F(RewardTest, MailThatHasExpiredIsGone)
{
    // The mail runs out one hour from now and the clock then moves by 3600 seconds, so the second
    // heartbeat falls on the moment of expiry itself, which already counts as expired.
    server.ChangePlayer("player", [](LocalServer::Player& player) {
        player.mail.PostList.at(0).ExpiredTime = engine::Clock::UtcNow().AddHours(1);
    });
    client.Ask<CHeartBeatResponse>(CHeartBeatRequest());
    clock.Advance(3600);
    client.Ask<CHeartBeatResponse>(CHeartBeatRequest());
    EXPECT_THAT(client.Get<CNotifyPostInfo>().DeletePostIDList, ElementsAre(1));
}

}
