// The season's pass and the festival's, by the requests that the client sends, on the program's own tables.

#include "net/packets/EventPackets.h"
#include "net/packets/MailPackets.h"
#include "net/packets/QuestPackets.h"
#include "net/packets/ShopPackets.h"
#include "server/GameServer.h"
#include "server/NewPlayer.h"
#include "server/Player.h"
#include "support/Folders.h"
#include "support/ManualClock.h"
#include "support/game/ServerClient.h"

#include <gmock/gmock.h>

#include <algorithm>

using namespace Tarnwick;
using namespace Tarnwick::Packet::C2GSPacketData;
using namespace Tarnwick::Packet::GS2CPacketData;
using Shared::CBattlePassInfo;
using Shared::EErrorCode;

namespace {

// PassOf and Change dereference what they look up, so the veteran must hold a pass under each ID
// that a test hands them.
constexpr std::int32_t Season = 1;
constexpr std::int32_t Festival = 20013;

struct PassTest : testing::Test
{
    // The members are built before the constructor's body sets the date. The clients are made
    // later, in the tests, and so join on 10 March.
    ManualClock clock;
    LocalServer::GameServer server{{.tables = ContentFolder() / "generated/tables"}};

    PassTest() { clock.SetUtcNow({2026, 3, 10, 12, 0, 0}); }

    // Reads what the server has told the client, not what the server holds, so a pass that changes
    // without a notification would show here as unchanged.
    static const CBattlePassInfo& PassOf(const ServerClient& client, std::int32_t passID)
    {
        const auto& passes = client.Get<CNotifyBattlePassInfo>().BattlePassList;
        return *std::ranges::find(passes, passID, &CBattlePassInfo::PassID);
    }
    // Writes to the server's own player, past all requests, to reach states that would take weeks
    // of play. It touches the season's pass alone.
    void Change(const std::function<void(CBattlePassInfo&)>& change)
    {
        server.ChangePlayer(std::string(LocalServer::VeteranAccount), [&change](LocalServer::Player& player) {
            change(*std::ranges::find(player.passes.BattlePassList, Season, &CBattlePassInfo::PassID));
        });
    }
};

TEST_F(PassTest, AClaimPaysAllThatIsDueInTheLanesThatAreOpen)
{
    ServerClient client(server, std::string(LocalServer::VeteranAccount));
    const auto claim = [&client](bool isBonus) {
        return client.Ask<CRewardBattlePassResponse>(CRewardBattlePassRequest{Season, isBonus});
    };
    // The veteran starts with 240 points. At 100 a step, which also fits the 400 points of step 4
    // in the next test, that makes two steps, paid in the free lane only.
    EXPECT_EQ(claim(false).RewardList.size(), 2);
    EXPECT_EQ(PassOf(client, Season).RewardedStep, 2);
    EXPECT_EQ(claim(false).ErrorCode, EErrorCode::BATTLEPASS_NOT_EXIST_REWARD);
    EXPECT_EQ(claim(true).ErrorCode, EErrorCode::BATTLEPASS_NOT_ENOUGH_BONUS_POINT);

    // Each lane remembers its own last paid step. Opening gold after the free lane was paid leaves
    // gold two steps behind, and the next claim pays just these two.
    Change([](CBattlePassInfo& pass) { pass.IsBuyGoldPass = true; });
    EXPECT_EQ(claim(false).RewardList.size(), 2) << "the gold lane catches up";
    // Enough for the last step and two bonus units beyond it. The bonus is claimed first, which
    // shows that it does not wait for the steps before it.
    Change([](CBattlePassInfo& pass) { pass.TotalPoint = 3250; });
    EXPECT_EQ(claim(true).RewardList.size(), 4) << "two units in two lanes";
    EXPECT_EQ(PassOf(client, Season).BonusGetCount, 2);
    // Steps 3 to 30 are still due, 28 of them, in the free and the gold lane: 56 rewards.
    EXPECT_EQ(claim(false).RewardList.size(), 56) << "28 steps";
}

TEST_F(PassTest, PointsComeFromQuestsAdvertsAndGems)
{
    ServerClient client(server, std::string(LocalServer::VeteranAccount));
    const std::int32_t before = 240;
    std::int32_t questID = 0;
    // Any completed quest will do. The one request pays the other completed one of the day as
    // well, hence 60 points.
    server.ChangePlayer(std::string(LocalServer::VeteranAccount), [&questID](const LocalServer::Player& player) {
        questID = std::ranges::find(player.quests.QuestList, Shared::EQuestState::Completed, &Shared::CQuestInfo::State)
                      ->QuestID;
    });
    EXPECT_EQ(client.Ask<CRewardQuestResponse>(CRewardQuestRequest{questID}).ErrorCode, EErrorCode::SUCCESS);
    EXPECT_EQ(PassOf(client, Season).TotalPoint, before + 60) << "both finished ones of the day";

    const auto charge = [&client](bool isAd) {
        return client.Ask<CChargeBattlePassPointResponse>(CChargeBattlePassPointRequest{Season, isAd}).ErrorCode;
    };
    EXPECT_EQ(charge(true), EErrorCode::SUCCESS);
    EXPECT_EQ(PassOf(client, Season).TotalPoint, before + 80);
    // The clock has not moved since the first advert, so its waiting time still runs.
    EXPECT_EQ(charge(true), EErrorCode::BATTLEPASS_REMAIN_AD_VIEW_COOLTIME);
    // From 320 points the next step lies at 400, so the gems buy 80.
    EXPECT_EQ(charge(false), EErrorCode::SUCCESS);
    EXPECT_EQ(PassOf(client, Season).TotalPoint, 400) << "just as many as the step lacked";
    client.Ask<CRewardBattlePassResponse>(CRewardBattlePassRequest{Season});
    EXPECT_EQ(PassOf(client, Season).RewardedStep, 4) << "and they reach it";
    // With the last step reached both ways are refused alike. The advert's waiting time still runs
    // here, so the check for the last step has to come before it.
    Change([](CBattlePassInfo& pass) { pass.TotalPoint = 103'000; });
    EXPECT_EQ(charge(false), EErrorCode::BATTLEPASS_ALREADY_MAX_STEP);
    EXPECT_EQ(charge(true), EErrorCode::BATTLEPASS_ALREADY_MAX_STEP);
}

TEST_F(PassTest, ALaneIsOpenOnceItIsPaid)
{
    // The ID of an offer in the shop, not of a pass. Its purchase opens the festival's gold lane
    // and leaves prism shut.
    constexpr std::int32_t FestivalGold = 20033;
    ServerClient client(server, std::string(LocalServer::VeteranAccount));
    const auto& bought = client.Ask<CPurchaseProductResponse>(CPurchaseProductRequest{.ShopTableID = FestivalGold});
    EXPECT_EQ(bought.RewardList.back().ItemType, EItemType::PassPort);
    EXPECT_TRUE(PassOf(client, Festival).IsBuyGoldPass);
    EXPECT_FALSE(PassOf(client, Festival).IsBuyPrismPass);
    EXPECT_EQ(client.Ask<CPurchaseProductResponse>(CPurchaseProductRequest{.ShopTableID = FestivalGold}).ErrorCode,
              EErrorCode::SHOP_ALREADY_USED_MAX_COUNT);
}

// The season's with the month, as do the packages' points, and the festival's with each festival. What was reached and
// not claimed comes by mail, and the paid lanes are on sale again.
TEST_F(PassTest, PassesBeginAnew)
{
    constexpr std::int32_t FestivalGold = 20033;
    constexpr std::int32_t PackagePoints = 4;
    const std::string account(LocalServer::VeteranAccount);
    ServerClient client(server, account);
    client.Ask<CGetUserInfoResponse>(CGetUserInfoRequest{client.userID});
    const auto buy = [&client] {
        return client.Ask<CPurchaseProductResponse>(CPurchaseProductRequest{.ShopTableID = FestivalGold}).ErrorCode;
    };
    // Each kind of mail has its own type, so the counts below keep festival, season and package
    // points apart.
    const auto mails = [&client](EPostType type) {
        return std::ranges::count(client.Get<CNotifyPostInfo>().PostList, type, &Shared::CPostInfo::PostType);
    };
    // Bought so that the new festival has a paid lane to close. Without this the later check of
    // IsBuyGoldPass would prove nothing.
    EXPECT_EQ(buy(), EErrorCode::SUCCESS);
    server.ChangePlayer(account, [](LocalServer::Player& player) {
        player.points.PointStepList.push_back({.PointID = PackagePoints, .PointValue = 450});
    });

    clock.SetUtcNow({2026, 3, 24, 12, 0, 1}); // two weeks
    // Moving the clock sends the client nothing. The heartbeat gives the server its occasion to
    // renew the passes and tell of it.
    client.Ask<CHeartBeatResponse>(CHeartBeatRequest());
    EXPECT_EQ(mails(EPostType::EventBattlePassReward), 1);
    EXPECT_EQ(PassOf(client, Festival).TotalPoint, 0);
    EXPECT_FALSE(PassOf(client, Festival).IsBuyGoldPass);
    // Within one festival a second purchase is refused, as ALaneIsOpenOnceItIsPaid shows. Success
    // here means that the count of purchases began anew too.
    EXPECT_EQ(buy(), EErrorCode::SUCCESS);

    // One second into the new month, when the season and the 450 package points are both due to be
    // settled.
    clock.SetUtcNow({2026, 4, 1, 0, 0, 1});
    client.Ask<CHeartBeatResponse>(CHeartBeatRequest());
    EXPECT_EQ(mails(EPostType::BattlePassReward), 1);
    EXPECT_EQ(mails(EPostType::Inapp), 1);
    EXPECT_EQ(PassOf(client, Season).TotalPoint, 0);
    EXPECT_EQ(PassOf(client, Season).RewardedStep, 0);
}

}
