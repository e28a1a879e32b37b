/*
 * Drives a game server in its own process through the requests a client would send and checks both
 * the answers and the notices that come with them. Small design tables are written first, then a
 * server is built from them and a client signs in; each request then runs through the server and
 * leaves its packets in the client for the test to read. Time stands still unless a test moves the
 * manual clock, so regained stamina, day changes and expiry times can be checked exactly. Where a
 * state would take long to play for, a test edits the player or the world inside the server
 * directly. A second fixture keeps the players in a file, so that a server built anew from the
 * same settings must carry on where the last one stopped.
 */
#include "engine/Device.h"
#include "engine/Error.h"
#include "engine/Files.h"
#include "engine/formats/Json.h"
#include "engine/formats/ProtocolBuffers.h"
#include "engine/net/HttpAddress.h"
#include "net/client/CAdminNoticeInfo.h"
#include "net/client/CNetworkManager.h"
#include "net/client/CPacketConverter.h"
#include "net/packets/CheatPackets.h"
#include "net/packets/GuildPackets.h"
#include "net/packets/PacketIDs.h"
#include "server/GameServer.h"
#include "server/Mails.h"
#include "server/Player.h"
#include "server/World.h"
#include "support/ManualClock.h"
#include "support/TestLog.h"
#include "support/game/DesignContent.h"
#include "support/game/ServerClient.h"

#include <gmock/gmock.h>

#include <algorithm>

using namespace Ostrafell::Wirestead::NetworkCommon;
using namespace Tarnwick;
using namespace Tarnwick::Packet;
using namespace Tarnwick::Packet::C2GSPacketData;
using namespace Tarnwick::Packet::GS2CPacketData;
using LocalServer::EFault;
using LocalServer::GameServer;
using Client = ServerClient;
using Shared::EErrorCode;
using Shared::EStagePlayResultState;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::IsSupersetOf;
using testing::SizeIs;

namespace {

// The members are destroyed in reverse order, so the server goes first, while the clock and the
// tables it was made with still exist. Keep the server as the last member.
struct GameServerTest : testing::Test
{
    ManualClock clock;
    DesignContent content;
    LocalServer::GameServerSettings settings{.tables = engine::Device::Facts().contentFolder / "generated/tables"};
    // Optional so that a test can end the server or build another. emplace destroys the present
    // server before it constructs the next one, so two never overlap through this member. A test
    // that writes other tables or changes the settings calls emplace again before it relies on
    // them.
    std::optional<GameServer> server;

    GameServerTest()
    {
        // These rules are the source of many numbers below: 1000 gold at the start, a day that
        // changes at 5 o'clock, 50 event coins a day, one stamina advert a day worth 5, and one
        // point of stamina regained every 60 seconds.
        content.WriteTable("GlobalRuleTable/Rules", "ID,value\n"
                                                    "ACCOUNT_DEFAULT_GOLD_VALUE,1000\n"
                                                    "DAILY_RESET_TIME,5\n"
                                                    "EVENTDUNGEONCOIN_DAILY_LIMIT_COUNT,50\n"
                                                    "STAMINA_BUY_ADVIEW_DAILY_COUNT,1\n"
                                                    "STAMINA_BUY_ADVIEW_GET,5\n"
                                                    "DAILYSHOP_REROLL_STEP_MAX,1\n"
                                                    "FIRST_BUY_INAPP_REWARD_ID,3\n"
                                                    "STAMINA_REGEN_INTERVAL,60\n"
                                                    "STAMINA_REGEN_GET,1\n"
                                                    "IDLE_REWARD_INTERVAL,10\n"
                                                    "IDLE_REWARD_MAXTIME,600\n"
                                                    "GUILD_REJOIN_WAIT_HOUR,24\n");
        content.WriteTable("CurrencyTable/Currencies", "ID,type\n1,Gold\n2,Gem\n3,Stamina\n4,EventDungeonCoin\n");
        content.WriteTable("PointTable/Points", "ID,type\n1,AccountExp\n2,DailyQuest\n3,WeeklyQuest\n4,HotPackage\n");
        // Point 2 pays reward 3 at 10, 20 and 30 points. A player with 25 points has therefore
        // reached two steps, which is what the daily claim test counts.
        content.WriteTable("PointStepTable/Steps", "ID,step,needPoint,rewardID\n2,1,10,3\n2,2,20,3\n2,3,30,3\n");
        content.WriteTable("AttendanceTable", "ID,attendanceGroupID\n1,1\n");
        content.WriteTable("AttendanceGroupTable", "ID,step,rewardID\n1,1,3\n1,2,2\n");
        content.WriteTable("CoreLevelTable", "ID,level,consumeID\n1,1,3\n1,2,3\n");
        content.WriteTable("PlayerUpgradeLevelTable", "ID,level,upgradeConsumeID\n1,1,2\n1,2,2\n");
        // Level 2 needs 100 experience and stage 11 pays 120, so a single victory there raises the
        // account, pays 7 gems through reward 3 and lifts the stamina limit from 30 to 32.
        content.WriteTable("AccountLevelTable", "ID,needAccountExp,rewardID,maxStamina\n1,0,0,30\n2,100,3,32\n");
        // Other tables name their prices by these IDs. Price 3 has two rows that are both due: 100
        // gold and one piece of material 50. Price 1 is 5 stamina, price 2 is 600 gold, price 4
        // one key and price 5 one piece of material.
        content.WriteTable("ConsumeTable/Prices", "ID,itemType,value_1,count\n"
                                                  "1,Currency,3,5\n"
                                                  "2,Currency,1,600\n"
                                                  "3,Currency,1,100\n"
                                                  "3,Material,50,1\n"
                                                  "4,Key,60,1\n"
                                                  "5,Material,50,1\n");
        content.WriteTable("PlayerActorTable/Players", "ID,unlockConsumeID\n1,0\n2,5\n");
        // Reward 2 draws from group 2 twice, which gives two entries of 3 pieces, 6 in all. Reward
        // 3 gives 7 gems, reward 1 gives 120 experience, and reward 4 joins one draw of material
        // with one of gems.
        content.WriteTable("RewardTable/Rewards", "ID,rewardGroupID,count_Prob,checkDuplication\n"
                                                  "1,1,1,True\n"
                                                  "2,2,2,True\n"
                                                  "3,3,1,True\n"
                                                  "4,2,1,True\n"
                                                  "4,3,1,True\n");
        content.WriteTable("RewardGroupTable/Groups", "ID,itemType,value_1,count,weight\n"
                                                      "1,Point,1,120,1\n"
                                                      "2,Material,50,3,1\n"
                                                      "3,Currency,2,7,1\n");
        // Each bracket in the last column of stage 11 holds the seconds to hold out, the stars
        // this earns and the reward for them: 10 seconds earn one star and 20 seconds two. Stages
        // 21 and 31 have no such missions.
        content.WriteTable("DungeonTable", "ID,type,groupLevel,stepLevel,consumeID,baseRewardID,starMissionCondition\n"
                                           "11,MainStage,1,1,1,1,\"[0,0,0][10,1,3][20,2,3][90,3,3]\"\n"
                                           "21,MainStage,2,1,1,1,\n"
                                           "31,HardStage,1,1,1,0,\n"
                                           "41,GoldRush,1,1,4,0,\n");
        content.WriteTable("ContentsUnlockTable", "ID,conditionType,value\n1,AccountLevel,1\n2,AccountLevel,2\n"
                                                  "3,ClearDungeonID,11\n4,ClearDungeonID,21\n");
        content.WriteTable("ItemTable/ItemKeyTable", "ID,itemType,keyResetType,resetKeyCount\n60,Key,Daily,1\n");
        content.WriteTable("ItemTable/ItemPackageTable",
                           "ID,itemType,subType,rewardID\n90,Package,AllPackage,4\n91,Package,SelectPackage,4\n");
        content.WriteTable("EventDungeonModeTable", "ID,startTime,endTime,adMaxCount,adCoolTime\n"
                                                    "41,2024-01-01 00:00,2024-01-31 00:00,2,60\n");
        // 20 kills of gold monsters at a rate of 1.5 make 30 coins, so two battles in a day would
        // make 60 and run into the daily limit of 50.
        content.WriteTable("EventDungeonModeRewardRuleTable", "ID,waveStep,ratePerKillGold,rewardID\n41,9,1.5,3\n");
        content.WriteTable("MonsterActorTable/Monsters", "ID,monsterType\n1,Normal\n2,Gold\n");
        // Limits combine a period from this table with a count from the product table: shop 8
        // sells product 80 twice a month, shop 15 sells product 90 once a day, and shop 7 has no
        // limit but the price.
        content.WriteTable("ShopTable/Shops", "ID,shopType,groupShopProductID,buyLimitType\n"
                                              "7,ShopCurrency,[70],None\n"
                                              "8,ShopCurrency,[80],Monthly\n"
                                              "9,DailyShop,[70][80],Daily\n"
                                              "10,DailyHotPackage,[90],Daily\n"
                                              "11,WeeklyHotPackage,[90],Weekly\n"
                                              "12,Subscription,[80],None\n"
                                              "15,BossChallangeShop,[90],Daily\n");
        content.WriteTable("SubscriptionTable", "ID,type,shopID,getPeriodDays,dailyRewardID\n1,Period,12,2,3\n");
        // The priority price of 100 gold and a piece of material is taken if the player can pay
        // it, otherwise 600 gold. Every second opening adds reward 3.
        content.WriteTable("ShopRandomBoxTable", "ID,priorityConsumeID_Open1,consumeID_Open1,rewardID,bonus1Count,"
                                                 "rewardID_Bonus1\n1,3,2,2,2,3\n");
        content.WriteTable("ShopProductTable/Products", "ID,costType,costValue,storeProductID,rewardID,buyLimitCount\n"
                                                        "70,ConsumeID,2,,2,0\n"
                                                        "80,IAP,0,gems,3,2\n"
                                                        "90,Free,0,,3,1\n");
        content.WriteTable(
            "ItemTable/ItemEquipTable",
            "ID,itemType,equipType,equipLevelID,originGrade\n100,Equip,Sword,1,1\n200,Equip,Glove,1,1\n");
        // At grade 1 the weapon stops at level 3 and asks for two other weapons to reach grade 2,
        // where the limit is 9. The level table goes on to 4, so it is the grade and not the
        // table's end that stops it.
        content.WriteTable("ItemEquipGradeTable", "ID,grade,upCostType,upCostValue,upCostAmount,equipLevelLimit\n"
                                                  "100,1,Weapon,1,2,3\n"
                                                  "100,2,None,0,0,9\n"
                                                  "200,1,None,0,0,9\n");
        // A row holds the price of reaching its level, not of leaving it: going from 1 to 3 pays
        // the rows of 2 and 3, which is 200 gold and two pieces of material.
        content.WriteTable("ItemEquipLevelTable", "ID,level,consumeID\n1,1,0\n1,2,3\n1,3,3\n1,4,3\n");
        content.WriteTable("CoreTable", "ID,unlockAccountLevel,coreLevelID\n1,1,1\n2,5,1\n");
        content.WriteTable("QuestTable/Quests", "ID,questType,step,conditionType,goalCount,rewardID\n"
                                                "1,Daily,1,MainStagePlay,2,3\n");
        content.WriteTable("StageIdleTable", "ID,clearDungeonID,idleGold,idleAccountExp\n1,0,2,0\n2,11,5,0\n");
        server.emplace(settings);
    }
};

TEST_F(GameServerTest, StartUpGivesAWholePlayer)
{
    Client client(*server);
    EXPECT_EQ(client.frontEnd->ServerGroupType, EServerGroupType::Release);
    EXPECT_NE(client.userID, 0);
    EXPECT_EQ(client.ServerTime(), engine::Clock::UtcNow());
    EXPECT_EQ(client.Ask<CHeartBeatResponse>(CHeartBeatRequest()).ErrorCode, EErrorCode::SUCCESS);

    EXPECT_EQ(client.Ask<CGetUserInfoResponse>(CGetUserInfoRequest{client.userID}).ErrorCode, EErrorCode::SUCCESS);
    const std::vector<int> ids = client.IDs();
    // A superset, so that a further notice at sign-in does not break the test. The order matters
    // for one pair alone, which the next check compares by position.
    EXPECT_THAT(ids, IsSupersetOf({2050, 2059, 2011, 2002, 2001, 2003, 2004, 2021, 2024, 2032, 2041, 2070, 2101}));
    EXPECT_LT(std::ranges::find(ids, 2050), std::ranges::find(ids, 2059));
    const auto& weapon = client.Get<CNotifyItemEquipListInfo>().ItemEquipList.at(0);
    EXPECT_EQ(weapon.ItemTableID, 100);
    // The equipped slot refers to the weapon by its unique ID, not by its table ID, so the two
    // notices have to agree.
    EXPECT_EQ(client.Get<CNotifyAttachedItemEquipInfo>().AttachedItemEquipDic.at(Shared::EEquipSlot::Weapon),
              weapon.ItemUID);
    EXPECT_EQ(client.Get<CNotifyCoreListInfo>().CoreList.size(), 2u);
    EXPECT_EQ(client.Get<CNotifyStageListInfo>().StageList.at(0).StageID, 11);
    // 30 is the maximum of account level 1. The charge time is the present moment, so nothing has
    // been regained yet.
    EXPECT_EQ(client.Get<CNotifyStaminaInfo>().Stamina, 30);
    EXPECT_EQ(client.Get<CNotifyStaminaInfo>().LastChargeTime, engine::Clock::UtcNow());

    std::optional<std::vector<Shared::CAdminNoticeInfo>> notices;
    // The lambda captures nothing and takes the client and the result as parameters. A coroutine
    // does not keep the captures of its lambda alive, whereas references to the locals of this
    // test stay valid until the wait below has ended.
    const auto fetch = [](Client& from, auto& fetched) -> engine::Task<> {
        fetched = co_await from.GetAdminNoticeList("en");
    };
    fetch(client, notices).Forget();
    // Nobody awaits the forgotten task, so the clock has to be run until the result is there.
    // Reading it earlier would find an empty optional.
    clock.RunUntil([&] { return notices.has_value(); });
    EXPECT_THAT(*notices, testing::Not(IsEmpty()));

    // The name given at sign-in decides who the player is: the same default name leads to the same
    // user ID, another name to another.
    EXPECT_EQ(Client(*server).userID, client.userID);
    EXPECT_NE(Client(*server, "other").userID, client.userID);
}

// Goes through the whole range of request IDs instead of a list, so a request that is added to the
// protocol is covered at once. Each is sent with an empty body, hence with default values; the
// result code does not matter here, only that an answer of the matching name ends the reply.
TEST_F(GameServerTest, EveryRequestIsAnsweredUnderItsName)
{
    Client client(*server);
    int requests = 0;
    for (int id = 1001; id < 2000; ++id) {
        const CPacketMeta* meta = nullptr;
        if (!CPacketMethodManager::TryFindPacketMeta(EPacketID{id}, meta))
            continue;
        ++requests;
        // The shared pointer owns the request, while the packet sent below refers to it by a bare
        // address. It must stay in scope until the sending is over.
        const std::shared_ptr<void> request = CPacketConverter::Deserialize(meta->Type(), {});
        ASSERT_EQ(client.Send({meta->Type(), request.get()}), ESendResult::Success) << meta->Name();
        // The answer comes last, after any notices, so the last packet is the one to compare.
        const std::string_view asked = meta->Name(), answered = client.packets.back().meta->Name();
        const auto topic = [](std::string_view name) {
            // Keeps the part from the plus sign up to the last "Re", with which both Request and
            // Response begin: "+CRewardQuestRequest" and "+CRewardQuestResponse" both become
            // "+CRewardQuest". Searching from the end matters, since "CReward" has an earlier
            // "Re".
            return name.substr(name.find('+'), name.rfind("Re") - name.find('+'));
        };
        EXPECT_EQ(topic(asked), topic(answered));
    }
    // Without this the test would pass if the range of IDs held no request at all.
    EXPECT_GT(requests, 0);
    EXPECT_EQ(client.Ask<CCheatResponse>(CCheatRequest()).ErrorCode, EErrorCode::REQUEST_PARAMETER_ERROR);
    EXPECT_EQ(client.Ask<CGetGuildInfoResponse>(CGetGuildInfoRequest()).ErrorCode, EErrorCode::SUCCESS);
}

// The price of 600 leaves 400 of the 1000 gold, and reward 2 arrives as two entries that add up to
// 6 pieces. The second purchase finds 400 for a price of 600; a refusal sends no notices of money
// or items, just the answer.
TEST_F(GameServerTest, APurchaseTakesItsPriceAndGivesItsReward)
{
    Client client(*server);
    const auto& bought = client.Ask<CPurchaseProductResponse>(CPurchaseProductRequest{.ShopTableID = 7});
    EXPECT_EQ(bought.ErrorCode, EErrorCode::SUCCESS);
    EXPECT_EQ(bought.ShopProductID, 70);
    EXPECT_EQ(bought.RewardList.size(), 2u);
    EXPECT_THAT(client.IDs(), ElementsAre(2001, 2006, 2057, 2054));
    EXPECT_EQ(client.Get<CNotifyMoneyInfo>().Gold, 400);
    EXPECT_EQ(client.Get<CNotifyItemMaterialListInfo>().ItemMaterialList.at(0).Quantity, 6);
    EXPECT_EQ(client.Get<CNotifyShopProductListInfo>().ShopProductInfoList.at(0).PurchaseCount, 1);

    EXPECT_EQ(client.Ask<CPurchaseProductResponse>(CPurchaseProductRequest{.ShopTableID = 7}).ErrorCode,
              EErrorCode::COMMON_NOT_ENOUGH_COST);
    EXPECT_THAT(client.IDs(), ElementsAre(2054));
}

// Shop 15 sells once a day, but its day changes at midnight. At 1 o'clock on the 16th the ordinary
// game day of the 15th is still running, yet the shop sells again.
TEST_F(GameServerTest, TheLeaguesShopCountsByCalendarDate)
{
    clock.SetUtcNow(engine::DateTime(2024, 1, 15, 23));
    Client client(*server);
    const auto buy = [&client] {
        return client.Ask<CPurchaseProductResponse>(CPurchaseProductRequest{.ShopTableID = 15}).ErrorCode;
    };
    EXPECT_EQ(buy(), EErrorCode::SUCCESS);
    EXPECT_EQ(buy(), EErrorCode::SHOP_ALREADY_USED_MAX_COUNT);
    clock.SetUtcNow(engine::DateTime(2024, 1, 16, 1)); // the game day lasts until 5
    EXPECT_EQ(buy(), EErrorCode::SUCCESS);
}

// A paid receipt is honoured once, whatever the limits say, because the market has already taken
// the money. The tokens tell receipts apart: the same one again is refused, while a new one for
// the same product counts as another purchase.
TEST_F(GameServerTest, AReceiptBuysWhatItNamesOnce)
{
    clock.SetUtcNow(engine::DateTime(2024, 1, 15));
    Client client(*server);
    const auto claimFirstReward = [&] {
        return client.Ask<CRewardFirstInAppPurchseResponse>(CRewardFirstInAppPurchseRequest()).ErrorCode;
    };
    const auto check = [&] {
        return client.Ask<CCheckPurchaseProductResponse>(CCheckPurchaseProductRequest{8}).ErrorCode;
    };
    const auto buy = [&](int shopID, const std::string& product, const std::string& token) {
        const Shared::CInAppPurchaseInfo receipt{.MarketProductID = product, .PurchaseToken = token};
        return client.Ask<CPurchaseProductResponse>(CPurchaseProductRequest{shopID, receipt}).ErrorCode;
    };
    // The reward for a first purchase is not open to a player who has bought nothing for money.
    EXPECT_EQ(claimFirstReward(), EErrorCode::SHOP_NOT_PU_USER);
    EXPECT_EQ(buy(8, "gems", "a"), EErrorCode::SUCCESS);
    // Product 80 may be bought twice a month and one purchase has been made, so the check before
    // the payment still agrees.
    EXPECT_EQ(check(), EErrorCode::SUCCESS);
    EXPECT_EQ(buy(8, "gems", "b"), EErrorCode::SUCCESS);
    EXPECT_EQ(buy(8, "gems", "b"), EErrorCode::SHOP_RECEIPT_DUPLICATED);
    EXPECT_EQ(client.Get<CPurchaseProductResponse>().ShopProductID, 80);

    // A month begins at the reset hour.
    clock.SetUtcNow(engine::DateTime(2024, 2, 1, 4));
    // On 1 February at 4 o'clock it is still January for the shop, and both purchases of that
    // month are used up. An hour later the new month has begun and the same check agrees.
    EXPECT_EQ(check(), EErrorCode::SHOP_ALREADY_USED_MAX_COUNT);
    EXPECT_EQ(buy(8, "gems", "c"), EErrorCode::SUCCESS) << "it is paid";
    clock.Advance(3600);
    EXPECT_EQ(check(), EErrorCode::SUCCESS);
    EXPECT_EQ(buy(9, "gems", "d"), EErrorCode::SUCCESS) << "the market sold it on another day";
    // The receipt has to name a product that the shop sells. "armour" is not in the table, so the
    // token alone buys nothing.
    EXPECT_EQ(buy(9, "armour", "e"), EErrorCode::SHOP_NOT_FOR_SALES);
    EXPECT_EQ(client.Ask<CPurchaseProductResponse>(CPurchaseProductRequest{.ShopTableID = 8}).ErrorCode,
              EErrorCode::SHOP_NOT_EXIST_INAPP_RECEIPT_INFO);

    EXPECT_EQ(claimFirstReward(), EErrorCode::SUCCESS);
    // Receipts a, b, c and d paid 7 gems each, which makes 28, and the first purchase reward adds
    // 7. The repeated and the refused receipts added nothing.
    EXPECT_EQ(client.Get<CNotifyMoneyInfo>().Gem, 35);
    EXPECT_EQ(claimFirstReward(), EErrorCode::SHOP_ALREADY_GET_FIRST_IAP_REWARD);
}

// The deal opens after one battle played, lasts 2 hours and sells once. The server starts it when
// it handles a heartbeat and then announces it with an alert, so the alert and the time of expiry
// are checked together.
TEST_F(GameServerTest, ATimedDealBeginsWithAnAlertAndReturns)
{
    content.WriteTable("ShopTable/Shops", "ID,shopType,groupShopProductID,conditionType,conditionValue,"
                                          "buyLimitType,repeatCooltime_Buy,repeatCooltime_PeriodEnd\n"
                                          "7,RepeatPeriodHotDeal,[70],PlayDungeonCount,1,AccountLimit,60,0\n");
    content.WriteTable("ShopProductTable/Products", "ID,costType,rewardID,buyLimitCount,periodHour\n70,Free,3,1,2\n");
    server.emplace(settings);
    Client client(*server);
    // Sends a heartbeat and returns the shops named in its alert, or an empty list if no alert
    // came. The count is checked first because the alert is not part of each answer.
    const auto announced = [&] {
        client.Ask<CHeartBeatResponse>(CHeartBeatRequest());
        return std::ranges::count(client.IDs(), 2085) > 0 ? client.Get<CAlertShopProductInfo>().ShopProductIDList
                                                          : std::vector<std::int32_t>();
    };
    const auto buy = [&] {
        return client.Ask<CPurchaseProductResponse>(CPurchaseProductRequest{.ShopTableID = 7}).ErrorCode;
    };
    EXPECT_THAT(announced(), IsEmpty());
    server->ChangePlayer("player", [](LocalServer::Player& player) { player.eternal.TotalPlayCnt = 1; });
    // The condition is met already, but the deal has not been started, so nothing can be bought
    // before the next heartbeat has announced it.
    EXPECT_EQ(buy(), EErrorCode::SHOP_NOT_FOR_SALES) << "it has not begun";
    EXPECT_THAT(announced(), ElementsAre(7));
    EXPECT_EQ(client.Get<CNotifyShopProductListInfo>().ShopProductInfoList.at(0).PeriodExpiredTime,
              engine::Clock::UtcNow().AddHours(2));
    server->ChangePlayer("player", [](LocalServer::Player& player) { // it began while the clock was ahead
        player.products.ShopProductInfoList.at(0).PeriodExpiredTime = engine::Clock::UtcNow().AddDays(61);
    });
    // A time of expiry 61 days ahead cannot belong to a period of 2 hours. The server shortens it
    // to 2 hours from now, and does so without a second alert, as the deal was running before.
    EXPECT_THAT(announced(), IsEmpty());
    EXPECT_EQ(client.Get<CNotifyShopProductListInfo>().ShopProductInfoList.at(0).PeriodExpiredTime,
              engine::Clock::UtcNow().AddHours(2));
    EXPECT_EQ(buy(), EErrorCode::SUCCESS);
    EXPECT_EQ(buy(), EErrorCode::SHOP_ALREADY_USED_MAX_COUNT);

    // After a purchase the deal returns when its 2 hours and a pause of 60 minutes are over. At
    // exactly 3 hours it is still away, one second later it is back.
    clock.Advance(3 * 3600);
    EXPECT_THAT(announced(), IsEmpty());
    clock.Advance(1);
    EXPECT_THAT(announced(), ElementsAre(7));
    // This time nobody buys. The period ends, the purchase is refused as expired, and with a pause
    // of 0 after an unused period the deal does not come back.
    clock.Advance(3 * 3600 + 1);
    EXPECT_EQ(buy(), EErrorCode::SHOP_EXPIARED_DAILY_SHOP_PRODUCT);
    EXPECT_THAT(announced(), IsEmpty()) << "one that nobody bought stays away";
}

// Follows one player through the tutorial, which is accepted without an entry, and through an
// ordinary battle, whose report must carry the token handed out at the start. A report that
// arrives twice gets its answer twice but pays once.
TEST_F(GameServerTest, AStageEndsWithTheTokenOfItsEntry)
{
    Client client(*server);
    CFinishStageRequest finish{.StageID = 11, .StagePlayResultState = EStagePlayResultState::Victory};
    finish.PlayTimeSec = 60;
    finish.ResultGold = 50;

    // The tutorial has neither an entry nor a token.
    const auto& tutorial = client.Ask<CFinishStageResponse>(finish);
    EXPECT_EQ(tutorial.ErrorCode, EErrorCode::SUCCESS);
    EXPECT_TRUE(tutorial.IsFirstClear);
    EXPECT_EQ(tutorial.PlayStageInfo->PlayCount, 1);
    EXPECT_EQ(tutorial.NextStageInfo->StageID, 21);
    EXPECT_EQ(tutorial.RewardList.size(), 2u);
    // 120 experience passes the 100 of level 2, and that level pays the 7 gems seen below.
    EXPECT_EQ(client.Get<CAccountLevelupAlert>().UserLevel, 2);
    EXPECT_THAT(client.IDs(), ElementsAre(2011, 2001, 2041, 2024, 2105, 2020, 2029, 2028));
    EXPECT_EQ(client.Get<CNotifyStageListInfo>().StageList.at(0).StageID, 31);
    // Newly unlocked are number 2 by account level 2 and number 3 by clearing stage 11. Number 1
    // was open from the start, and number 4 waits for stage 21.
    EXPECT_THAT(client.Get<CNotifyContentsUnlockListInfo>().ContentsUnlockIDList, ElementsAre(2, 3));
    // The 1000 of the start and the 50 that the report brings as its gold.
    EXPECT_EQ(client.Get<CNotifyMoneyInfo>().Gold, 1050);
    EXPECT_EQ(client.Get<CNotifyMoneyInfo>().Gem, 7);
    // The same report again gets the same answer and pays nothing.
    EXPECT_TRUE(client.Ask<CFinishStageResponse>(finish).IsFirstClear);
    EXPECT_EQ(client.Get<CNotifyMoneyInfo>().Gold, 1050);
    // No other result counts without an entry.
    for (const auto& [stage, result] :
         {std::pair(11, EStagePlayResultState::Defeat), {21, EStagePlayResultState::Victory}}) {
        const CFinishStageRequest report{.StageID = stage, .StagePlayResultState = result};
        EXPECT_EQ(client.Ask<CFinishStageResponse>(report).ErrorCode, EErrorCode::STAGE_NO_TRY_RECORD);
    }

    clock.Advance(90); // regains what is left over the half minute
    const auto& entry = client.Ask<CStartStageResponse>(CStartStageRequest{.StageID = 11});
    EXPECT_EQ(entry.EquipList.at(0).ItemTableID, 100);
    EXPECT_EQ(entry.CoreList.size(), 2u);
    EXPECT_EQ(entry.CharacterInfo->Level, 1);
    EXPECT_THAT(client.IDs(), ElementsAre(2002, 2075, 2027));
    // The 90 seconds bring one point for the first 60, so 30 becomes 31 below the new limit of 32,
    // and the entry takes 5. The remaining 30 seconds are not lost: the time of the last charge is
    // set to half a minute ago.
    EXPECT_EQ(client.Get<CNotifyStaminaInfo>().Stamina, 26);
    EXPECT_EQ(client.Get<CNotifyStaminaInfo>().LastChargeTime, engine::Clock::UtcNow().AddSeconds(-30));

    const std::string token = client.Get<CNotifyUserStageTryInfo>().UniqueToken;
    // The report without a token matched the tutorial before, but once a battle has been entered
    // it is no longer taken for a repetition.
    EXPECT_EQ(client.Ask<CFinishStageResponse>(finish).ErrorCode, EErrorCode::STAGE_NO_TRY_RECORD);
    finish.StageUniqueKey = token;
    // The second round sends the same token again: the count of battles stays at 2 and the gold at
    // 1100, so the 50 are paid for the first report alone.
    for (int report = 0; report < 2; ++report) {
        EXPECT_EQ(client.Ask<CFinishStageResponse>(finish).TotalPlayCnt, 2);
        EXPECT_EQ(client.Get<CNotifyMoneyInfo>().Gold, 1100);
    }
    // Stage 21 was opened by the first victory, so this one has no next stage to announce.
    EXPECT_FALSE(client.Get<CFinishStageResponse>().NextStageInfo);
    finish.StageID = 21;
    // A token belongs to the stage it was given for. That of stage 11 does not settle a battle on
    // 21.
    EXPECT_EQ(client.Ask<CFinishStageResponse>(finish).ErrorCode, EErrorCode::STAGE_NO_TRY_RECORD);

    CFinishStageRequest surrender{.StageID = 21, .StagePlayResultState = EStagePlayResultState::Surrender};
    // Giving up is accepted without a token, but a token that is sent along must still be the
    // right one.
    EXPECT_EQ(client.Ask<CFinishStageResponse>(surrender).ErrorCode, EErrorCode::SUCCESS);
    surrender.StageUniqueKey = "another";
    EXPECT_EQ(client.Ask<CFinishStageResponse>(surrender).ErrorCode, EErrorCode::STAGE_NO_TRY_RECORD);
    // Stage 12 is not in the table and is refused like a stage that has not been reached.
    EXPECT_EQ(client.Ask<CStartStageResponse>(CStartStageRequest{.StageID = 12}).ErrorCode,
              EErrorCode::STAGE_NOT_OPENED_STAGE);
}

// Winning stage 11 without a token, as at the tutorial. It clears the stage, opens 21 and raises
// the account to level 2, which makes it the short way to that state for the tests below. Tests
// that need a token take a copy.
const CFinishStageRequest TutorialVictory{
    .StageID = 11, .StagePlayResultState = EStagePlayResultState::Victory, .PlayTimeSec = 60};

// With marks at 10 and 20 seconds, a defeat after 9 earns no star, after 10 one and after 20 two.
// Giving up earns none even after 95 seconds, a victory all three even after 5. The best grade
// never falls. Five entries cost 25 of the 30 stamina, so none fails for its price.
TEST_F(GameServerTest, StarsGoByTheTimeHeldOutAndAVictoryEarnsThemAll)
{
    using enum EStagePlayResultState;
    Client client(*server);
    for (const auto& [result, seconds, grade, best] : {std::tuple(Defeat, 9, 0, 0),
                                                       {Defeat, 20, 2, 2},
                                                       {Surrender, 95, 0, 2},
                                                       {Defeat, 10, 1, 2},
                                                       {Victory, 5, 3, 3}}) {
        client.Ask<CStartStageResponse>(CStartStageRequest{.StageID = 11});
        CFinishStageRequest finish{
            .StageID = 11, .StagePlayResultState = result, .PlayTimeSec = seconds, .ClearWave = 4};
        finish.StageUniqueKey = client.Get<CNotifyUserStageTryInfo>().UniqueToken;
        const auto& answer = client.Ask<CFinishStageResponse>(finish);
        // The report names wave 4 each time. Unless it was a victory, that wave was the one lost,
        // and 3 is recorded.
        EXPECT_EQ(answer.PlayStageInfo->ClearWave, result == Victory ? 4 : 3) << "the waves that were won";
        // The plus signs turn the grades into plain integers, so that the pair compares with the
        // numbers of the table and is printed as numbers.
        EXPECT_EQ(std::pair(+answer.ClearGrade, +answer.PlayStageInfo->BestClearGrade), std::pair(grade, best));
    }
}

TEST_F(GameServerTest, ReachedStarsArePaidOnce)
{
    Client client(*server);
    const auto claim = [&](bool isAll, int stage) {
        return client.Ask<CRewardStageStarMissionResponse>(CRewardStageStarMissionRequest{isAll, stage});
    };
    // The same claim on stage 21 is refused for two reasons in turn: first the stage is closed,
    // and after the tutorial victory it is open but has no star left to pay.
    EXPECT_EQ(claim(false, 21).ErrorCode, EErrorCode::STAGE_NOT_OPENED_STAGE);
    client.Ask<CFinishStageResponse>(TutorialVictory);
    EXPECT_EQ(claim(false, 21).ErrorCode, EErrorCode::STAGE_GET_ALL_STAR_MISSION_REWARD);
    // Claiming for all stages ignores the stage number. The victory earned three stars, each with
    // its own reward, and the grade paid is then recorded so that a later claim for the single
    // stage finds nothing.
    EXPECT_EQ(claim(true, 0).RewardList.size(), 3u);
    EXPECT_EQ(client.Get<CNotifyStageListInfo>().StageList.at(0).RewardedGrade, 3);
    EXPECT_EQ(claim(false, 11).ErrorCode, EErrorCode::STAGE_GET_ALL_STAR_MISSION_REWARD);
}

// The hour spent at the full 30 must not count towards later. If the charge time were left at its
// old value when the first entry takes 5, the regained points would fill the stamina again and the
// second entry would not leave 20.
TEST_F(GameServerTest, StaminaThatWasFullEarnsNothingInAdvance)
{
    Client client(*server);
    clock.Advance(3600);
    for (const int left : {25, 20}) {
        client.Ask<CStartStageResponse>(CStartStageRequest{.StageID = 11});
        EXPECT_EQ(client.Get<CNotifyStaminaInfo>().Stamina, left);
    }
}

// Both conditions are things that happen once: clearing a stage and collecting its stars. The
// single claim for all three stars meets the goal of 2. A day later quest 1 still cannot be
// claimed again, unlike a daily quest.
TEST_F(GameServerTest, AGuideQuestCountsWhatCannotBeDoneAgain)
{
    content.WriteTable("QuestTable/Quests", "ID,questType,step,conditionType,goalCount,rewardID\n"
                                            "1,Guide,1,ClearDungeonID,1,3\n2,Guide,1,StageStarReward,2,3\n");
    server.emplace(settings);
    Client client(*server);
    client.Ask<CFinishStageResponse>(TutorialVictory);
    client.Ask<CRewardStageStarMissionResponse>(CRewardStageStarMissionRequest{.IsAll = true});
    for (const int quest : {1, 2})
        EXPECT_EQ(client.Ask<CRewardQuestResponse>(CRewardQuestRequest{quest}).ErrorCode, EErrorCode::SUCCESS);
    clock.Advance(24 * 3600);
    EXPECT_NE(client.Ask<CRewardQuestResponse>(CRewardQuestRequest{1}).ErrorCode, EErrorCode::SUCCESS)
        << "no day brings it back";
}

// The event runs through January 2024, so the test sets its date first. The one key of the day
// pays the first entry, adverts pay up to two more, and coins, key and adverts start again at 5
// o'clock.
TEST_F(GameServerTest, AnEventDungeonTakesAKeyOrAnAdvertAndPaysTheCoinsOfADay)
{
    clock.SetUtcNow(engine::DateTime(2024, 1, 15, 12));
    Client client(*server);
    const auto enter = [&](bool isAd) {
        return client.Ask<CStartStageResponse>(CStartStageRequest{.StageID = 41, .IsAd = isAd}).ErrorCode;
    };
    const auto coinsAfterBattle = [&] {
        CFinishStageRequest finish{.StageID = 41, .StagePlayResultState = EStagePlayResultState::Defeat};
        finish.StageUniqueKey = client.Get<CNotifyUserStageTryInfo>().UniqueToken;
        // Pairs of monster and number killed. Monster 1 is an ordinary one, so its 500 kills count
        // for nothing; the 20 of the gold monster give the accumulated value of 20 and 30 coins.
        finish.MonsterKillInfoList = {{1, 500}, {2, 20}};
        EXPECT_EQ(client.Ask<CFinishStageResponse>(finish).PlayStageInfo->AccumulateValue, 20);
        return client.Get<CNotifyStageEventDungeonCoinInfo>().Quantity;
    };
    ASSERT_EQ(enter(false), EErrorCode::SUCCESS);
    EXPECT_EQ(client.Get<CNotifyItemKeyListInfo>().ItemKeyInfoList.at(0).Quantity, 0);
    EXPECT_EQ(coinsAfterBattle(), 30);
    EXPECT_EQ(enter(false), EErrorCode::COMMON_NOT_ENOUGH_COST);
    ASSERT_EQ(enter(true), EErrorCode::SUCCESS);
    EXPECT_EQ(client.Get<CNotifyStageEventAdViewInfo>().StageEventAdViewInfoList.at(0).AdViewCount, 1);
    // 30 and another 30 would be 60, but 50 is the most a day may bring.
    EXPECT_EQ(coinsAfterBattle(), 50);
    // Two adverts are allowed, so it is the pause since the last one that refuses this entry. The
    // clock has not moved.
    EXPECT_EQ(enter(true), EErrorCode::STAGEEVENTMODE_ADVIEW_COOLTIME);

    clock.SetUtcNow(engine::DateTime(2024, 1, 16, 4, 59));
    // At 4:59 it is still the game day of the 15th. The pause is over and this is the second
    // advert of that day.
    EXPECT_EQ(enter(true), EErrorCode::SUCCESS);
    clock.SetUtcNow(engine::DateTime(2024, 1, 16, 5)); // the pause ends with the day
    EXPECT_EQ(enter(true), EErrorCode::SUCCESS);
    ASSERT_EQ(enter(false), EErrorCode::SUCCESS);
    // The new day has begun its own limit, so the full 30 coins are added to the 50.
    EXPECT_EQ(coinsAfterBattle(), 80);
    clock.SetUtcNow(engine::DateTime(2024, 2, 1));
    EXPECT_EQ(enter(false), EErrorCode::STAGEEVENTMODE_CANNOT_PLAYTIME);
}

// The same server with a file for its players. The base constructor has already built a server
// without one, so the settings are changed and the server is built again.
struct KeptPlayersTest : GameServerTest
{
    KeptPlayersTest()
    {
        settings.players = engine::Device::Facts().dataFolder / "server/players.json";
        server.emplace(settings);
    }

    // As bytes, to compare every member.
    std::vector<std::vector<std::uint8_t>> State()
    {
        Client client(*server);
        client.Ask<CGetUserInfoResponse>(CGetUserInfoRequest{client.userID});
        std::vector<std::vector<std::uint8_t>> state;
        for (const PacketData& packet : client.packets)
            state.push_back(engine::WriteMessage(packet.meta->Type(), packet.packet.get()));
        return state;
    }
};

// The battle is begun on one server and reported to the next, so its token has to be kept along
// with the player.
TEST_F(KeptPlayersTest, TheNextServerKnowsThePlayerAndTheRunningBattle)
{
    Client client(*server);
    // Moves the clock by a fraction of a second, so that the stored times are not whole and a file
    // that rounds them would change the state.
    clock.Advance(0.1234567);
    client.Ask<CFinishStageResponse>(TutorialVictory);
    client.Ask<CStartStageResponse>(CStartStageRequest{.StageID = 11});
    CFinishStageRequest finish = TutorialVictory;
    finish.StageUniqueKey = client.Get<CNotifyUserStageTryInfo>().UniqueToken;
    server->ChangePlayer("player", [](LocalServer::Player& player) {
        // A list within a list, filled here because nothing else in this test would put it into
        // the file.
        player.wishes.ShopCosmicCubePickUpInfoList = {{.BoxTableID = 1, .PickUpList = {{101, 4}}}};
    });
    const auto before = State();
    server.emplace(settings);
    EXPECT_EQ(State(), before);
    // Each report goes to a freshly built server. The count stays at 2 the second time, so the
    // server also keeps which report it has already paid.
    for (int report = 0; report < 2; ++report) {
        EXPECT_EQ(Client(*server).Ask<CFinishStageResponse>(finish).TotalPlayCnt, 2);
        server.emplace(settings);
    }
}

// If the file cannot be written, the request fails as a whole: the client gets an error and the
// player in memory goes back to what the file last held. Otherwise a client could see progress
// that the next server does not know.
TEST_F(KeptPlayersTest, WhatCannotBeKeptIsRefused)
{
    const auto before = State();
    Client client(*server);
    std::filesystem::remove(settings.players);
    // A folder that is not empty now stands where the file belongs, so the file cannot be put in
    // its place.
    engine::MakeFolder(settings.players / "in the way");
    EXPECT_EQ(client.Ask<CFinishStageResponse>(TutorialVictory).ErrorCode, EErrorCode::UNKNOWN);
    // Takes the expected fault out of the log and checks that there was exactly one.
    EXPECT_EQ(TakeFaults("cannot keep its players").size(), 1u);
    std::filesystem::remove_all(settings.players);
    EXPECT_EQ(State(), before);

    // JSON text has to be UTF-8, and the byte FF never occurs in it. A name with that byte cannot
    // be written, so its sign-in is refused, and the file stays readable for the next server.
    EXPECT_EQ(Client(*server, "not UTF-8: \xFF").Get<CLoginResponse>().ErrorCode, EErrorCode::UNKNOWN);
    EXPECT_EQ(TakeFaults("cannot keep its players").size(), 1u);
    server.emplace(settings);
    EXPECT_EQ(State(), before);
}

// Two servers must not write the same file. The second can be built while the first one runs, but
// it cannot take the players until the first has gone; after that a sign-in finds the same user.
TEST_F(KeptPlayersTest, ASecondServerWaitsForTheFirstAndADamagedFileStays)
{
    Client client(*server);
    const std::string kept = engine::ReadTextFile(settings.players);
    {
        GameServer second(settings);
        const std::string players = settings.players.string();
        EXPECT_THAT([&] { second.TakePlayers(); }, testing::ThrowsMessage<engine::Error>(testing::HasSubstr(players)));
        // Ends the first server, which lets go of the file. It also leaves the optional empty for
        // the attempts further down.
        server.reset();
        EXPECT_EQ(Client(second).userID, client.userID);
    }

    std::string withoutIdle = kept;
    // Spoils the first letter of one member's name. The text remains valid JSON, but a member is
    // missing, and that must count as damage instead of being filled with a default value.
    withoutIdle.at(kept.find("StageIdelInfo")) = '?';
    // Half a file, a file with a renamed member and a player without any members. Each time the
    // server refuses to start, names the file to move away and leaves its content as it was, so
    // that nothing is overwritten by an empty state.
    for (const std::string& damaged : {kept.substr(0, kept.size() / 2), withoutIdle, std::string(R"({"player":{}})")}) {
        engine::ReplaceFile(settings.players, damaged);
        EXPECT_THAT([&] { server.emplace(settings); }, testing::ThrowsMessage<engine::Error>(testing::HasSubstr(
                                                           "move the file away: " + settings.players.string())));
        EXPECT_EQ(engine::ReadTextFile(settings.players), damaged);
    }
}

// A request as the client's order layer sends it.
PacketReference Order(const auto& request, std::int64_t number, std::int64_t send)
{
    // The packet holds the address of the request, not a copy, so the request must live until the
    // sending has ended. The order number names what the player wants done and stays the same on a
    // repetition, while the send number grows with every copy.
    return PacketReference(engine::RecordOf<std::decay_t<decltype(request)>>(), &request,
                           OrderNumbers{.order = number, .send = send});
}

// The client repeats an order when no answer came, and the server must carry it out once even if
// it has been restarted or other requests came in between. Copies are told apart by the send
// number, and anything older than the newest one seen is dropped without an answer.
TEST_F(KeptPlayersTest, AnOrderHappensOnceWhateverComesBetweenItsCopies)
{
    const CStartStageRequest entry{.StageID = 11};
    const CPurchaseProductRequest purchase{.ShopTableID = 7};
    Client client(*server);
    // The entry is carried out, but its connection is closed before the answer gets out, so the
    // client cannot know whether it happened.
    server->Inject({.kind = EFault::Close, .request = C2GSPacket::StartStageRequest});
    EXPECT_EQ(client.Send(Order(entry, 1, 1)), ESendResult::NoAnswer);
    // The next server has to listen on the same port, as the client goes on using the address it
    // already has.
    settings.port = engine::HttpAddress::Parse(server->FrontEndAddress()).port;
    server.emplace(settings);
    client.Ask<CHeartBeatResponse>(CHeartBeatRequest());
    // The next try gets the same result with the present state, which has changed since.
    server->ChangePlayer("player", [](LocalServer::Player& player) { player.stamina.Stamina += 3; });
    EXPECT_EQ(client.Ask<CStartStageResponse>(Order(entry, 1, 2)).StageID, 11);
    EXPECT_THAT(client.IDs(), ElementsAre(2002, 2075, 2027));
    // 30 less 5 for the single entry, plus the 3 added in between, makes 28. A second execution
    // would have left 23.
    EXPECT_EQ(client.Get<CNotifyStaminaInfo>().Stamina, 28);
    const std::string token = client.Get<CNotifyUserStageTryInfo>().UniqueToken;

    // So does a refusal.
    server->ChangePlayer("player", [](LocalServer::Player& player) { player.money.Gold = 0; });
    EXPECT_EQ(client.Ask<CPurchaseProductResponse>(Order(purchase, 3, 3)).ErrorCode,
              EErrorCode::COMMON_NOT_ENOUGH_COST);
    // The purchase would now succeed, but order 3 has been answered and keeps its refusal. The
    // player has to give a new order, such as number 5 below, to buy.
    server->ChangePlayer("player", [](LocalServer::Player& player) { player.money.Gold = 1000; });
    EXPECT_EQ(client.Ask<CPurchaseProductResponse>(Order(purchase, 3, 4)).ErrorCode,
              EErrorCode::COMMON_NOT_ENOUGH_COST);
    EXPECT_EQ(client.Ask<CPurchaseProductResponse>(Order(purchase, 5, 5)).ErrorCode, EErrorCode::SUCCESS);

    // A copy that has been held up meanwhile does nothing, whether or not another one has arrived before.
    EXPECT_EQ(client.Send(Order(entry, 1, 1)), ESendResult::NoAnswer);
    EXPECT_EQ(client.Send(Order(purchase, 4, 4)), ESendResult::NoAnswer);
    // Neither of the late copies has changed anything: stamina and token are those of the single
    // entry, and the gold is what the one purchase left.
    server->ChangePlayer("player", [&token](const LocalServer::Player& player) {
        EXPECT_EQ(player.stamina.Stamina, 28);
        EXPECT_EQ(player.stageToken, token);
        EXPECT_LT(player.money.Gold, 1000);
    });
    // The dropped copies do not block the player; the next order with higher numbers is carried
    // out as usual.
    EXPECT_EQ(client.Ask<CStartStageResponse>(Order(entry, 6, 6)).StageID, 11);
}

// One player, two devices. Signing in does not take the session over by itself; the first order
// after it does. From then on the other device is refused until it signs in again. Each client
// counts its orders from 1, so the numbers are compared within a session. The five accepted
// entries cost 25 of 30 stamina.
TEST_F(GameServerTest, ALaterSignInEndsTheEarlierOnesSession)
{
    const CStartStageRequest entry{.StageID = 11};
    Client first(*server);
    EXPECT_EQ(first.Ask<CStartStageResponse>(Order(entry, 1, 1)).ErrorCode, EErrorCode::SUCCESS);
    Client second(*server); // has only signed in: it may be a copy that comes late
    EXPECT_EQ(first.Ask<CStartStageResponse>(Order(entry, 2, 2)).ErrorCode, EErrorCode::SUCCESS);
    EXPECT_EQ(second.Ask<CStartStageResponse>(Order(entry, 1, 1)).ErrorCode, EErrorCode::SUCCESS);
    EXPECT_EQ(first.Ask<CStartStageResponse>(Order(entry, 3, 3)).ErrorCode, EErrorCode::COMMON_ANOTHER_DEVICE_LOGINED);
    EXPECT_EQ(second.Ask<CStartStageResponse>(Order(entry, 2, 2)).ErrorCode, EErrorCode::SUCCESS);

    const Tarnwick::Shared::CLoginInfo player{.LinkID = "player"};
    // Signing in again under the same name lets the first device take the session back with its
    // next order, which in turn ends that of the second.
    first.Ask<CLoginResponse>(CLoginRequest{player});
    EXPECT_EQ(first.Ask<CStartStageResponse>(Order(entry, 4, 4)).ErrorCode, EErrorCode::SUCCESS);
    EXPECT_EQ(second.Ask<CStartStageResponse>(Order(entry, 3, 3)).ErrorCode, EErrorCode::COMMON_ANOTHER_DEVICE_LOGINED);
}

// Guilds belong to the world and not to a player. The first guild has a stranger as its member, so
// finding "Friends" after the restart shows that the membership was looked up by user ID.
TEST_F(KeptPlayersTest, TheWorldIsKeptBesideThePlayers)
{
    Client client(*server);
    EXPECT_FALSE(client.Ask<CGetGuildInfoResponse>(CGetGuildInfoRequest()).GuildInfo);
    server->ChangeWorld([&client](LocalServer::World& world) {
        world.guilds = {{.info = {.GuildID = 4, .Name = "Others"}, .members = {{.UserID = 1'000'000'000}}},
                        {.info = {.GuildID = 5, .Name = "Friends"}, .members = {{.UserID = client.userID}}}};
    });
    server.emplace(settings);
    EXPECT_EQ(Client(*server).Ask<CGetGuildInfoResponse>(CGetGuildInfoRequest()).GuildInfo.value().Name, "Friends");
}

// Builds the older layout out of a present file: the object of players becomes the whole text,
// without the member that wraps it. The server has to recognise that layout and find the same
// user.
TEST_F(KeptPlayersTest, AFileOfAnOlderServerIsRead)
{
    const Client client(*server);
    const std::string kept = engine::ReadTextFile(settings.players);
    std::optional<std::string> players;
    engine::JsonValue(kept).ForEachMember([&players](std::string_view name, engine::JsonValue value) {
        if (name == "players")
            players = value.Text();
    });
    // There was no world, and of the last order the number stood alone.
    players->insert(players->find("\"linkID\""), R"("lastOrder": 4, "lastAnswer": [[209, 7]], "newestSend": 5, )");
    engine::ReplaceFile(settings.players, *players);
    server.emplace(settings);
    EXPECT_EQ(Client(*server).userID, client.userID);
}

// With quest 1 claimed the guide is finished. When the table gains a second step, the next server
// has to offer it to this player, instead of leaving the guide at its former end.
TEST_F(KeptPlayersTest, WhoHasFinishedTheGuideGoesOnWhenItGrows)
{
    const std::string guide = "ID,questType,step,conditionType,goalCount,rewardID\n1,Guide,1,ClearDungeonID,1,3\n";
    content.WriteTable("QuestTable/Quests", guide);
    server.emplace(settings);
    {
        Client client(*server);
        client.Ask<CFinishStageResponse>(TutorialVictory);
        EXPECT_EQ(client.Ask<CRewardQuestResponse>(CRewardQuestRequest{1}).ErrorCode, EErrorCode::SUCCESS);
    }
    content.WriteTable("QuestTable/Quests", guide + "2,Guide,2,MainStagePlay,5,3\n");
    server.emplace(settings);
    Client client(*server);
    client.Ask<CGetUserInfoResponse>(CGetUserInfoRequest{client.userID});
    const auto& quests = client.Get<CNotifyQuestListInfo>().QuestList;
    // Asserted, since the checks below read the first element.
    ASSERT_THAT(quests, SizeIs(1));
    EXPECT_EQ(quests[0].QuestID, 2);
    EXPECT_EQ(quests[0].State, Shared::EQuestState::Progress);
}

TEST_F(GameServerTest, EquipmentIsEnhancedMergedAndWorn)
{
    server->ChangePlayer("player", [](LocalServer::Player& player) {
        player.materials.ItemMaterialList = {{.ItemTableID = 50, .Quantity = 5}};
        // The starting weapon has the unique ID 1, so these get 2, 3 and 4: two more weapons and a
        // glove. The counter is raised in the player itself, which keeps later IDs from repeating.
        for (const std::int32_t item : {100, 100, 200})
            player.equipment.ItemEquipList.push_back(
                {.ItemUID = ++player.lastEquipmentUid, .ItemTableID = item, .Grade = 1, .Level = 1});
    });
    Client client(*server);
    // To the highest level of its grade.
    const auto& enhanced = client.Ask<CEnhanceEquipItemResponse>(CEnhanceEquipItemRequest{.ItemUID = 2, .IsAll = true});
    // Two levels cost 200 gold and two pieces of material: 1000 becomes 800 and 5 becomes 3. There
    // would be enough left for level 4, but grade 1 ends at 3.
    EXPECT_EQ(enhanced.UpdateEquip->AfterLevel, 3);
    EXPECT_THAT(client.IDs(), ElementsAre(2001, 2003, 2006, 2016));
    EXPECT_EQ(client.Get<CNotifyMoneyInfo>().Gold, 800);
    EXPECT_EQ(client.Get<CNotifyItemMaterialListInfo>().ItemMaterialList.at(0).Quantity, 3);
    EXPECT_EQ(client.Ask<CEnhanceEquipItemResponse>(CEnhanceEquipItemRequest{.ItemUID = 2}).ErrorCode,
              EErrorCode::ITEM_ALREADY_MAX_LEVEL_IN_GRADE);

    const auto merge = [&](std::vector<EquipmentUid> materials) {
        return client.Ask<CMergeEquipItemResponse>(CMergeEquipItemRequest{1, std::move(materials)}).ErrorCode;
    };
    // The merge needs two weapons besides number 1. Zero marks an empty place, so here there is
    // only one; in the next two cases the same weapon is named twice, then a glove is offered as a
    // weapon.
    EXPECT_EQ(merge({2, 0, 0}), EErrorCode::ITEM_NOT_ENOUGH_MATERIAL_EQUIP_COUNT);
    EXPECT_EQ(merge({2, 2, 0}), EErrorCode::ITEM_INVALID_MATERIAL_EQUIP_ITEM);
    EXPECT_EQ(merge({2, 4, 0}), EErrorCode::ITEM_INVALID_MATERIAL_EQUIP_ITEM);
    EXPECT_EQ(merge({2, 3, -1}), EErrorCode::SUCCESS); // as the client names an empty place
    const auto& merged = client.Get<CMergeEquipItemResponse>();
    EXPECT_EQ(merged.GetEquipItemList.at(0).AfterGrade, 2);
    EXPECT_EQ(merged.DeleteEquipItemList.size(), 2u);
    EXPECT_EQ(merged.ReturnItemList.size(), 2u); // what the enhancement had cost
    // The merge destroys the enhanced weapon 2 and gives back its 200 gold and its two pieces of
    // material.
    EXPECT_EQ(client.Get<CNotifyMoneyInfo>().Gold, 1000);
    EXPECT_THAT(client.Get<CNotifyItemEquipListInfo>().DeleteItemEquipIDList, ElementsAre(2, 3));

    const auto& worn = client.Ask<CAttachEquipItemResponse>(CAttachEquipItemRequest{.IsAuto = true});
    // Automatic wearing changes just the slots that gain from it: weapon 1 is worn already, so the
    // glove is the one change.
    ASSERT_EQ(worn.AttachEquipInfoList.size(), 1u); // the weapon stays
    EXPECT_EQ(worn.AttachEquipInfoList[0].EquipSlot, Shared::EEquipSlot::Glove);
    EXPECT_EQ(worn.AttachEquipInfoList[0].AfterUID, 4);
}

TEST_F(GameServerTest, CoresAndCharactersGrow)
{
    server->ChangePlayer("player", [](LocalServer::Player& player) {
        player.materials.ItemMaterialList = {{.ItemTableID = 50, .Quantity = 2}};
    });
    Client client(*server);
    // Core 2 asks for account level 5, and a new player has level 1.
    EXPECT_EQ(client.Ask<CCoreLevelUpResponse>(CCoreLevelUpRequest{2, 1}).ErrorCode,
              EErrorCode::CORE_NOT_ENOUGH_UNLOCK_LEVEL);
    EXPECT_EQ(client.Ask<CCoreLevelUpResponse>(CCoreLevelUpRequest{1, 2}).CoreInfo.value().CoreLevel, 2);
    EXPECT_THAT(client.IDs(), ElementsAre(2001, 2003, 2006, 2022));
    // Two levels cost 100 gold and one piece of material each. The reset below pays all of it
    // back, which leaves the gold and the material for the rest of the test.
    EXPECT_EQ(client.Get<CNotifyMoneyInfo>().Gold, 800);
    EXPECT_EQ(client.Ask<CCoreResetResponse>(CCoreResetRequest{1}).CoreInfo.value().CoreLevel, 0);
    EXPECT_EQ(client.Get<CNotifyMoneyInfo>().Gold, 1000);

    EXPECT_EQ(client.Ask<CLevelUpCharacterResponse>(CLevelUpCharacterRequest{1}).Level, 2);
    EXPECT_THAT(client.IDs(), ElementsAre(2001, 2070, 2069));
    // 400 gold is left for a price of 600, yet the answer speaks of the highest level: the level
    // is checked before the price.
    EXPECT_EQ(client.Ask<CLevelUpCharacterResponse>(CLevelUpCharacterRequest{1}).ErrorCode,
              EErrorCode::CHARACTER_ALREADY_MAX_LEVEL);

    // The second character costs one piece of material, which the reset of the core has returned.
    const CPurchaseCharacterRequest second{.CharacterID = 2};
    EXPECT_EQ(client.Ask<CPurchaseCharacterResponse>(second).CharacterID, 2);
    EXPECT_EQ(client.Get<CNotifyCharacterInfo>().CharacterList.at(0).CharacterID, 2);
    EXPECT_EQ(client.Ask<CPurchaseCharacterResponse>(second).ErrorCode, EErrorCode::CHARACTER_ALREADY_HAS_CHARACTER);
    EXPECT_EQ(client.Ask<CSelectCharacterResponse>(CSelectCharacterRequest{2}).CharacterID, 2);
    EXPECT_EQ(client.Ask<CStartStageResponse>(CStartStageRequest{.StageID = 11}).CharacterInfo.value().CharacterID, 2);
}

TEST_F(GameServerTest, BoxesAndTheMarketSell)
{
    Client client(*server);
    // For gold the first time, then for the material that came out, with the bonus of every second opening.
    const COpenShopRandomBoxRequest open{1, Shared::ERandomBoxOpenButton::Once};
    // Without any material the priority price cannot be paid, so the box costs 600 gold and yields
    // 6 pieces of material in two entries.
    EXPECT_EQ(client.Ask<COpenShopRandomBoxResponse>(open).ItemList.size(), 2u);
    EXPECT_EQ(client.Get<CNotifyMoneyInfo>().Gold, 400);
    // Now 100 gold and one piece are enough, which takes 400 down to 300. The list has a third
    // entry, as this is the second opening.
    EXPECT_EQ(client.Ask<COpenShopRandomBoxResponse>(open).ItemList.size(), 3u);
    EXPECT_THAT(client.IDs(), ElementsAre(2001, 2006, 2008));
    EXPECT_EQ(client.Get<CNotifyMoneyInfo>().Gold, 300);
    EXPECT_EQ(client.Get<COpenShopRandomBoxResponse>().ShopRandomBoxInfo.value().PurchaseCount, 2);

    Client other(*server, "other");
    EXPECT_EQ(other.Ask<CPurchaseProductResponse>(CPurchaseProductRequest{.ShopTableID = 9}).ShopProductID, 70);
    EXPECT_THAT(other.IDs(), ElementsAre(2001, 2006, 2058, 2054));
    const CRefreshDailyShopRandomProductRequest refresh{.IsUseCount = true};
    other.Ask<CRefreshDailyShopRandomProductResponse>(refresh);
    // A refresh puts new goods on offer with nothing bought yet. The rules allow one refresh a
    // day, so the next is refused.
    EXPECT_EQ(other.Get<CNotifyDailyShopRandomProductListInfo>().DailyShopRandomProductInfoList.at(0).PurchaseCount, 0);
    EXPECT_EQ(other.Ask<CRefreshDailyShopRandomProductResponse>(refresh).ErrorCode,
              EErrorCode::SHOP_ALREADY_USED_MAX_REFRESH_COUNT);
}

TEST_F(GameServerTest, PackagesGiveAllTheyHoldOrWhatIsChosen)
{
    server->ChangePlayer("player",
                         [](LocalServer::Player& player) { player.packages.ItemPackageList = {{90, 3}, {91, 3}}; });
    Client client(*server);
    const auto use = [&](const CUseItemPackageRequest& request) {
        return client.Ask<CUseItemPackageResponse>(request).ErrorCode;
    };
    // Two packages of reward 4 bring 7 gems each, 14 in all. One of the three remains, so the same
    // request is refused for lack of packages the next time.
    EXPECT_EQ(use({.ItemTableID = 90, .UseQuantity = 2}), EErrorCode::SUCCESS);
    EXPECT_THAT(client.IDs(), ElementsAre(2001, 2006, 2007, 2019));
    EXPECT_EQ(client.Get<CNotifyMoneyInfo>().Gem, 14);
    EXPECT_EQ(use({.ItemTableID = 90, .UseQuantity = 2}), EErrorCode::ITEM_NOT_ENOUGH_USE_QUANTITY);
    EXPECT_EQ(use({.ItemTableID = 90, .UseQuantity = -1}), EErrorCode::REQUEST_PARAMETER_ERROR);

    // A choice is a position, counted from 0, and a number of packages. Reward 4 offers material
    // at 0 and gems at 1, so this takes gems twice, 14 more, and uses two of the three packages.
    // Position 2 does not exist.
    EXPECT_EQ(use({.ItemTableID = 91, .SelectRewardGroupInfo = {{1, 2}}}), EErrorCode::SUCCESS);
    EXPECT_EQ(client.Get<CNotifyMoneyInfo>().Gem, 28);
    EXPECT_EQ(client.Get<CNotifyItemPackageListInfo>().ItemPackageList.at(0).Quantity, 1);
    EXPECT_EQ(use({.ItemTableID = 91, .SelectRewardGroupInfo = {{2, 1}}}),
              EErrorCode::ITEM_NOT_EXIST_SELECT_REWARD_IN_REWARDGROUP);
}

TEST_F(GameServerTest, PackagesAndTheirPointsBeginAnewWithTheirPeriod)
{
    clock.SetUtcNow(engine::DateTime(2024, 1, 31, 12)); // a Wednesday
    server->ChangePlayer("player", [](LocalServer::Player& player) {
        player.points.PointStepList = {{.PointID = 4, .PointValue = 25}};
    });
    Client client(*server);
    const auto buy = [&](int shopID) {
        return client.Ask<CPurchaseProductResponse>(CPurchaseProductRequest{.ShopTableID = shopID}).ErrorCode;
    };
    // Package 10 is sold daily and 11 weekly, both free and once per period. On Thursday 1
    // February the day has changed but not the week, so 10 can be had again and 11 cannot.
    EXPECT_EQ(buy(10), EErrorCode::SUCCESS);
    EXPECT_EQ(buy(11), EErrorCode::SUCCESS);
    EXPECT_EQ(buy(11), EErrorCode::SHOP_ALREADY_USED_MAX_COUNT);
    clock.Advance(24 * 3600);
    EXPECT_EQ(buy(11), EErrorCode::SHOP_ALREADY_USED_MAX_COUNT);
    EXPECT_EQ(client.Get<CNotifyPointStepListInfo>().PointStepList.at(0).PointValue, 0) << "the month has ended";
    EXPECT_EQ(buy(10), EErrorCode::SUCCESS);

    // The notice has one time for all packages, so it may not come with a count of last week.
    clock.Advance(7 * 24 * 3600);
    EXPECT_EQ(buy(10), EErrorCode::SUCCESS);
    const auto& packages = client.Get<CNotifyHotDealPackageShopProductListInfo>().ShopProductInfoList;
    EXPECT_EQ(packages.at(1).ShopTableID, 11);
    // Buying package 10 a week later makes the server send both. The count of 11 has to be 0 by
    // then, although nobody has asked for it since its week ended.
    EXPECT_EQ(packages.at(1).PurchaseCount, 0);
}

TEST_F(GameServerTest, WhatIsClaimedOnceADayComesBackWithTheNext)
{
    server->ChangePlayer("player", [](LocalServer::Player& player) {
        player.points.PointStepList = {{.PointID = 2, .PointValue = 25}};
    });
    Client client(*server);
    const CRewardPointStepRequest points{.PointID = 2};
    const CRewardAttendanceRequest attendance{.AttendanceID = 1};
    const CChargeStaminaRequest advert{.IsAdView = true};
    // 25 points have reached the steps at 10 and 20, so two rewards are due. Claiming again is no
    // error but gives an empty list.
    EXPECT_EQ(client.Ask<CRewardPointStepResponse>(points).RewardList.size(), 2u);
    EXPECT_THAT(client.IDs(), ElementsAre(2001, 2039, 2040));
    EXPECT_EQ(client.Ask<CRewardAttendanceResponse>(attendance).AttendanceInfo.value().DaysCount, 1);
    EXPECT_THAT(client.IDs(), ElementsAre(2001, 2043, 2044));
    // An advert may lift the stamina above its limit of 30. Above the limit nothing is regained,
    // so after a day it is still 35 and the next advert makes it 40.
    EXPECT_EQ(client.Ask<CChargeStaminaResponse>(advert).Stamina, 35);

    EXPECT_THAT(client.Ask<CRewardPointStepResponse>(points).RewardList, IsEmpty());
    EXPECT_EQ(client.Ask<CRewardAttendanceResponse>(attendance).ErrorCode, EErrorCode::ATTENDANCE_ALREADY_GET_REWARD);
    EXPECT_EQ(client.Ask<CChargeStaminaResponse>(advert).ErrorCode, EErrorCode::STAMINA_VIEW_ADS_COUNT_OVER);

    clock.Advance(24 * 3600);
    client.Ask<CContinueStageResponse>(CContinueStageRequest());
    // The answer to a continued battle comes alone. The news of the day waits for another answer.
    EXPECT_THAT(client.IDs(), ElementsAre(2086)) << "what gets lost with this answer is not told again";
    client.Ask<CRefreshDailyContentsResponse>(CRefreshDailyContentsRequest());
    EXPECT_EQ(client.Get<CNotifyPointStepListInfo>().PointStepList.at(0).RewardedStep, 0);
    EXPECT_EQ(client.Ask<CRewardAttendanceResponse>(attendance).AttendanceInfo.value().DaysCount, 2);
    EXPECT_EQ(client.Ask<CChargeStaminaResponse>(advert).Stamina, 40);
}

TEST_F(GameServerTest, AttendanceBeginsAnewAfterItsLastDay)
{
    content.WriteTable("AttendanceTable", "ID,attendanceGroupID,rotationUse\n1,1,True\n");
    server.emplace(settings);
    Client client(*server);
    // The table has two days. With rotation the third claim starts again at day 1, and each of the
    // four pays.
    for (const int day : {1, 2, 1, 2}) {
        const auto& answer = client.Ask<CRewardAttendanceResponse>(CRewardAttendanceRequest{.AttendanceID = 1});
        EXPECT_EQ(answer.AttendanceInfo.value().DaysCount, day);
        EXPECT_THAT(answer.RewardList, testing::Not(IsEmpty()));
        clock.Advance(24 * 3600);
    }
}

TEST_F(GameServerTest, DaysAndWeeksEndWhatIsTheirsAndNothingElse)
{
    clock.SetUtcNow(engine::DateTime(2024, 1, 31, 12)); // a Wednesday
    const engine::DateTime tomorrow = engine::Clock::UtcNow().AddDays(1);
    Client client(*server);
    server->ChangePlayer("player", [tomorrow](LocalServer::Player& player) {
        player.points.PointStepList = {{.PointID = 2, .PointValue = 25}, {.PointID = 3, .PointValue = 25}};
        const Shared::CNotifyItemInfo gem{.ItemType = EItemType::Currency, .ItemTableID = 2, .Quantity = 1};
        // Mail 8 holds two gems and expires tomorrow, mail 9 holds one and has no expiry. At
        // exactly that time the first is gone, so claiming everything yields a single entry.
        player.mail.PostList = {{.PostID = 8, .ExpiredTime = tomorrow, .RewardInfo = {gem, gem}},
                                {.PostID = 9, .RewardInfo = {gem}}};
    });
    const auto pointsOfDayAndWeek = [&client] {
        client.Ask<CGetUserInfoResponse>(CGetUserInfoRequest{client.userID});
        const auto& points = client.Get<CNotifyPointStepListInfo>().PointStepList;
        return std::pair(points.at(0).PointValue, points.at(1).PointValue);
    };
    const auto refreshMarket = [&client] {
        return client
            .Ask<CRefreshDailyShopRandomProductResponse>(CRefreshDailyShopRandomProductRequest{.IsUseCount = true})
            .ErrorCode;
    };
    EXPECT_EQ(pointsOfDayAndWeek(), std::pair(25, 25));
    EXPECT_EQ(refreshMarket(), EErrorCode::SUCCESS);
    EXPECT_EQ(refreshMarket(), EErrorCode::SHOP_ALREADY_USED_MAX_REFRESH_COUNT);

    clock.SetUtcNow(tomorrow);
    EXPECT_THAT(client.Ask<CReceivePostRewardResponse>(CReceivePostRewardRequest{.IsAll = true}).RewardList, SizeIs(1))
        << "the other mail has expired";
    // Thursday has ended the daily points but not the weekly ones. Monday, 5 February, ends those
    // as well.
    EXPECT_EQ(pointsOfDayAndWeek(), std::pair(0, 25));
    EXPECT_EQ(refreshMarket(), EErrorCode::SUCCESS);

    clock.SetUtcNow(engine::DateTime(2024, 2, 5, 12));
    EXPECT_EQ(pointsOfDayAndWeek(), std::pair(0, 0));
}

// 120 experience covers the 100 for level 2 and the 10 for level 3, so one victory climbs both.
// The alert names the last level and carries the rewards of each.
TEST_F(GameServerTest, EachLevelOfALeapPaysItsReward)
{
    content.WriteTable("AccountLevelTable", "ID,needAccountExp,rewardID\n1,0,0\n2,100,3\n3,10,3\n");
    server.emplace(settings);
    Client client(*server);
    client.Ask<CFinishStageResponse>(TutorialVictory); // 120 of experience
    EXPECT_EQ(client.Get<CAccountLevelupAlert>().UserLevel, 3);
    EXPECT_THAT(client.Get<CAccountLevelupAlert>().RewardList, SizeIs(2));
}

TEST_F(GameServerTest, WhoHasLeftAGuildWaitsBeforeTheNext)
{
    using enum Shared::EGuildMemberClass;
    content.WriteTable("GuildLevelTable", "ID,maxMember\n1,20\n");
    server.emplace(settings);
    Client client(*server);
    server->ChangeWorld([&client](LocalServer::World& world) {
        world.guilds = {
            {.info = {.GuildID = 4, .JoinType = Shared::EGuildJoinType::Free},
             .members = {{.UserID = 1'000'000'000, .Class = Leader}, {.UserID = client.userID, .Class = Member}}}};
    });
    const auto join = [&client] {
        return client.Ask<CJoinGuildMemberResponse>(CJoinGuildMemberRequest{4, Shared::EGuildJoinType::Free}).ErrorCode;
    };
    EXPECT_EQ(client.Ask<CCancelGuildMemberResponse>(CCancelGuildMemberRequest{4, Member}).ErrorCode,
              EErrorCode::SUCCESS);
    // The rule asks for 24 hours between leaving and joining, even if it is the same guild. At
    // exactly 24 hours the wait is over.
    EXPECT_EQ(join(), EErrorCode::GUILD_JOIN_MEMBER_REMAIN_WITHDRAW_TIME);
    clock.Advance(24 * 3600);
    EXPECT_EQ(join(), EErrorCode::SUCCESS);
}

TEST_F(GameServerTest, ASubscriptionPaysOnEachOfItsDays)
{
    clock.SetUtcNow(engine::DateTime(2024, 1, 15, 12));
    Client client(*server);
    // Returns the quantity in the subscription alert of the last answer, or 0 if there was none.
    // An absent alert thus reads as nothing paid.
    const auto rewards = [&] {
        const auto& ids = client.IDs();
        return std::ranges::count(ids, 2088) == 0
                   ? 0
                   : client.Get<CAlertSubscriptionRewardInfo>().SubscriptionRewardList.at(0).RewardList.at(0).Quantity;
    };
    const auto buy = [&client](const std::string& token) {
        const Shared::CInAppPurchaseInfo receipt{.MarketProductID = "gems", .PurchaseToken = token};
        return client.Ask<CPurchaseProductResponse>(CPurchaseProductRequest{12, receipt}).RewardList.back().ItemType;
    };
    EXPECT_EQ(buy("a"), EItemType::Subscription);
    EXPECT_EQ(rewards(), 7);
    // Bought on the 15th at noon, the two days end at noon on the 17th. Steps one second short of
    // a day keep the second round just within them, so the 16th and the 17th pay 7 each and the
    // 18th nothing.
    for (const int expected : {7, 7, 0}) {
        client.Ask<CHeartBeatResponse>(CHeartBeatRequest());
        EXPECT_EQ(rewards(), 0);
        clock.Advance(24 * 3600 - 1);
        EXPECT_NE(client.Ask<CRewardQuestResponse>(CRewardQuestRequest{.QuestID = 1}).ErrorCode, EErrorCode::SUCCESS);
        EXPECT_EQ(rewards(), expected) << "also with a refusal";
    }
    buy("b");
    EXPECT_EQ(rewards(), 7);
    clock.Advance(5 * 24 * 3600);
    client.Ask<CHeartBeatResponse>(CHeartBeatRequest());
    // The purchase itself paid the first 7. The two days that followed passed without a request
    // and are paid together, 2 times 7, while the days after the end add nothing.
    EXPECT_EQ(rewards(), 14) << "for both days, though nobody came";
}

TEST_F(GameServerTest, ADayBringsQuestsAndIdleRewards)
{
    Client client(*server);
    const CRewardQuestRequest reward{.QuestID = 1};
    const CFinishStageRequest defeat{.StageID = 11, .StagePlayResultState = EStagePlayResultState::Defeat};
    // Stage 11 has not been cleared yet, so a defeat counts without an entry. The same report sent
    // twice counts as two battles here, which is what brings the quest to its goal of 2.
    client.Ask<CFinishStageResponse>(defeat);
    EXPECT_EQ(client.Ask<CRewardQuestResponse>(reward).ErrorCode, EErrorCode::QUEST_NOT_ENOUGH_CONDITION_COUNT);
    client.Ask<CFinishStageResponse>(defeat);
    EXPECT_EQ(client.Ask<CRewardQuestResponse>(reward).RewardList.at(0).Quantity, 7);
    EXPECT_THAT(client.IDs(), ElementsAre(2001, 2041, 2042));
    EXPECT_EQ(client.Ask<CRewardQuestResponse>(reward).ErrorCode, EErrorCode::QUEST_ALREADY_GET_QUEST_REWARD);

    EXPECT_EQ(client.Ask<CReceiveStageAutoIdleResponse>(CReceiveStageAutoIdleRequest()).ErrorCode,
              EErrorCode::STAGEIDLE_NOT_SPEND_MIN_INTERVAL_NOT_PASSED);
    clock.Advance(24 * 3600);
    const auto& idle = client.Ask<CReceiveStageAutoIdleResponse>(CReceiveStageAutoIdleRequest());
    // A whole day has passed, but idle time counts up to 600, at 2 gold for each unit. No stage
    // has been cleared, so the first row of the idle table applies.
    EXPECT_EQ(idle.RewardList.at(0).Quantity, 600 * 2);
    EXPECT_EQ(idle.StageIdelInfo->AutoIdleStartTime, engine::Clock::UtcNow());
    EXPECT_EQ(client.Get<CNotifyQuestListInfo>().QuestList.at(0).State, Shared::EQuestState::Progress);
}

TEST_F(GameServerTest, AFinishedStepThatWaitsForItsClaimCountsOnForTheNext)
{
    content.WriteTable("QuestTable/Quests", "ID,questType,step,conditionType,goalCount,rewardID\n"
                                            "1,Achievement,1,MainStagePlay,1,3\n"
                                            "1,Achievement,2,MainStagePlay,4,3\n");
    server.emplace(settings);
    Client client(*server);
    for (int battle = 0; battle < 3; ++battle) {
        client.Ask<CFinishStageResponse>(
            CFinishStageRequest{.StageID = 11, .StagePlayResultState = EStagePlayResultState::Defeat});
    }
    // Three battles were played while step 1, with its goal of 1, waited to be claimed. Step 2
    // begins with all three, so one more battle would reach its goal of 4.
    EXPECT_EQ(client.Ask<CRewardQuestResponse>(CRewardQuestRequest{.QuestID = 1}).ErrorCode, EErrorCode::SUCCESS);
    const Shared::CQuestInfo quest = client.Get<CNotifyQuestListInfo>().QuestList.at(0);
    EXPECT_EQ(quest.Step, 2);
    EXPECT_EQ(quest.Count, 3);
}

TEST_F(GameServerTest, ANewDayComesWithWhateverIsAskedFirst)
{
    Client client(*server);
    client.Ask<CRewardAttendanceResponse>(CRewardAttendanceRequest{.AttendanceID = 1});
    const CFinishStageRequest defeat{.StageID = 11, .StagePlayResultState = EStagePlayResultState::Defeat};
    client.Ask<CFinishStageResponse>(defeat);

    clock.Advance(24 * 3600);
    client.Ask<CHeartBeatResponse>(CHeartBeatRequest());
    // The heartbeat asks for nothing, and yet the first answer of a new day carries the quests,
    // the attendance and the market. The next heartbeat gets its answer alone, so the news is sent
    // once.
    EXPECT_THAT(client.IDs(), IsSupersetOf({2041, 2043, 2058, 2092}));
    EXPECT_EQ(client.Get<CNotifyQuestListInfo>().QuestList.at(0).Count, 0);
    client.Ask<CHeartBeatResponse>(CHeartBeatRequest());
    EXPECT_EQ(client.IDs().size(), 1u);

    client.Ask<CFinishStageResponse>(defeat);
    clock.Advance(24 * 3600);
    // A refused request brings the new day too: the battle of the day before is no longer counted.
    EXPECT_EQ(client.Ask<CStartStageResponse>(CStartStageRequest{.StageID = 12}).ErrorCode,
              EErrorCode::STAGE_NOT_OPENED_STAGE);
    EXPECT_EQ(client.Get<CNotifyQuestListInfo>().QuestList.at(0).Count, 0);
}

// The player acts while the clock is 30 days ahead, and then the clock goes back. Stored times
// that now lie in the future must not block anything for a month.
TEST_F(GameServerTest, AClockThatWasAheadHoldsNothingUp)
{
    const engine::DateTime today = engine::Clock::UtcNow();
    clock.Advance(30 * 24 * 3600);
    Client client(*server);
    const CChargeStaminaRequest advert{.IsAdView = true};
    client.Ask<CStartStageResponse>(CStartStageRequest{.StageID = 11});
    client.Ask<CChargeStaminaResponse>(advert);

    clock.SetUtcNow(today);
    client.Ask<CHeartBeatResponse>(CHeartBeatRequest());
    // The start of the idle time is moved from the future to the present, so the next 600 seconds
    // earn a reward.
    EXPECT_EQ(client.Get<CNotifyStageIdleInfo>().StageIdelInfo.value().AutoIdleStartTime, today);
    EXPECT_THAT(client.IDs(), testing::Contains(2113)) << "the wheel's spins";
    clock.Advance(600);
    EXPECT_FALSE(client.Ask<CReceiveStageAutoIdleResponse>(CReceiveStageAutoIdleRequest()).RewardList.empty());
    // The advert stays used for the day to which the clock returned and is free again a day later,
    // not after 30.
    EXPECT_EQ(client.Ask<CChargeStaminaResponse>(advert).ErrorCode, EErrorCode::STAMINA_VIEW_ADS_COUNT_OVER);
    clock.Advance(24 * 3600);
    EXPECT_EQ(client.Ask<CChargeStaminaResponse>(advert).ErrorCode, EErrorCode::SUCCESS);
}

TEST_F(GameServerTest, MailGoesWhenItIsDoneWith)
{
    Client client(*server);
    const auto deleted = [&] {
        EXPECT_EQ(client.Ask<CDeletePostResponse>(CDeletePostRequest()).ErrorCode, EErrorCode::SUCCESS);
        return client.Get<CNotifyPostInfo>().DeletePostIDList;
    };
    // A new player has one mail with a reward. Deleting spares it while it is unread and also
    // while it is read but unclaimed; once the reward is taken it goes.
    EXPECT_THAT(deleted(), IsEmpty());
    client.Ask<CReadPostResponse>(CReadPostRequest{{1}});
    EXPECT_THAT(deleted(), IsEmpty()) << "its reward still waits";
    client.Ask<CReceivePostRewardResponse>(CReceivePostRewardRequest{.IsAll = true});
    EXPECT_THAT(deleted(), ElementsAre(1));
    server->ChangePlayer("player", [](LocalServer::Player& player) {
        // The list is empty again, but the number comes from a counter that goes on, so the new
        // mail is 2 and not 1.
        LocalServer::Mails::Add(player, {});
        EXPECT_EQ(player.mail.PostList.at(0).PostID, 2) << "a client may still show the first one under its number";
    });
}

TEST_F(GameServerTest, FaultsComeOnDemand)
{
    Client client(*server);
    const CPurchaseProductRequest purchase{.ShopTableID = 7};
    server->Inject({.kind = EFault::AskWhoIsThere, .times = 2});
    EXPECT_EQ(client.Send(CHeartBeatRequest()), ESendResult::Success);
    // The first two attempts met the injected fault and the third was answered. The client
    // repeated the request by itself, so the one call counts three times.
    EXPECT_EQ(server->ReceivedCount(C2GSPacket::HeartBeatRequest), 3);

    server->Inject({.kind = EFault::Spoil,
                    .request = C2GSPacket::PurchaseProductRequest,
                    .spoiled = GS2CPacket::NotifyShopProductListInfo});
    EXPECT_EQ(client.Send(purchase), ESendResult::AnsweredWithFailures);
    // The notice of shop products was spoiled and is missing here, while the packets before and
    // after it still arrived.
    EXPECT_THAT(client.IDs(), ElementsAre(2001, 2006, 2054));

    // The whole answer is replaced by this one notice, so the client shows 5 gold whatever the
    // server holds.
    server->Inject({.kind = EFault::Replace, .replacement = {CMessage::Of(CNotifyMoneyInfo{.Gold = 5})}});
    EXPECT_EQ(client.Send(purchase), ESendResult::Success);
    EXPECT_EQ(client.Get<CNotifyMoneyInfo>().Gold, 5);

    server->Inject({.kind = EFault::Close, .request = C2GSPacket::StartStageRequest});
    // The first request was carried out before its connection was closed. Without an order number
    // the second is not recognised as a copy, so two entries take the stamina from 30 to 20.
    EXPECT_EQ(client.Send(CStartStageRequest{.StageID = 11}), ESendResult::NoAnswer);
    EXPECT_EQ(client.Send(CStartStageRequest{.StageID = 11}), ESendResult::Success);
    EXPECT_EQ(client.Get<CNotifyStaminaInfo>().Stamina, 20); // both were carried out

    // While one answer is held, others come.
    server->Inject({.kind = EFault::Hold, .request = C2GSPacket::HeartBeatRequest});
    std::optional<ESendResult> held;
    const auto send = [](Client& from, auto& result) -> engine::Task<> {
        result = co_await from.SendPacketAsync(CHeartBeatRequest());
    };
    send(client, held).Forget();
    // Three heartbeats came in before, so this is the fourth. The wait ends when the server has
    // received it, not when it has answered.
    clock.RunUntil([&] { return server->ReceivedCount(C2GSPacket::HeartBeatRequest) == 4; });
    // The fault took effect on one request and is used up, so the heartbeat of another client, the
    // fifth, is answered at once.
    EXPECT_EQ(Client(*server, "other").Send(CHeartBeatRequest()), ESendResult::Success);
    EXPECT_FALSE(held);
    server->ReleaseAnswers();
    clock.RunUntil([&] { return held.has_value(); });
    EXPECT_EQ(held, ESendResult::Success);

    // The server ends although nobody has released an answer.
    server->Inject({.kind = EFault::Hold});
    // Emptied so that the last wait sees the new result and not the one from before.
    held.reset();
    send(client, held).Forget();
    clock.RunUntil([&] { return server->ReceivedCount(C2GSPacket::HeartBeatRequest) == 6; });
    // Ending the server must not wait for a release that never comes. The client is told that
    // there is no answer.
    server.reset();
    clock.RunUntil([&] { return held.has_value(); });
    EXPECT_EQ(held, ESendResult::NoAnswer);
}

// These servers keep no file, so the new one does not know the session of the first client. The
// request is received, but instead of starting a battle it gets a single packet back, and no
// stamina or stage notice.
TEST_F(GameServerTest, AClientOfAnEarlierServerIsSentToTheLogin)
{
    Client client(*server);
    // The same port again, so that the old client reaches the new server without signing in.
    settings.port = engine::HttpAddress::Parse(server->FrontEndAddress()).port;
    server.reset();
    clock.Advance(1);
    server.emplace(settings);
    // Gives the new server a player of its own, so the old client is turned away even when
    // somebody is known there.
    const Client other(*server, "other");
    EXPECT_EQ(client.Send(CStartStageRequest{.StageID = 11}), ESendResult::Success);
    EXPECT_THAT(client.IDs(), ElementsAre(2098));
}

}
