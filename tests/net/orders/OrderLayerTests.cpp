/*
 * Runs the client's order layer against a game server started in the same process and checks what
 * a listener hears. A test sends an order record and the clock is stepped until the layer is done
 * with it. The layer turns the server's messages into results: it first ends the order through
 * EndOrder and then calls the result's own method. The listener writes both down, and the tests
 * compare that list. Faults injected beforehand replace, spoil, hold or cut off the server's
 * answers. The second login step takes the user ID from the result of the first, so the two go in
 * that order.
 */
#include "AllOrders.h"
#include "engine/Device.h"
#include "engine/net/HttpConnection.h"
#include "engine/net/HttpServer.h"
#include "net/client/CMessage.h"
#include "net/client/CNetworkManager.h"
#include "net/orders/AccountResults.h"
#include "net/orders/BossChallengeResults.h"
#include "net/orders/IOrderResponseListener.h"
#include "net/orders/ItemResults.h"
#include "net/orders/LoginResults.h"
#include "net/orders/ServerNetOrderManager.h"
#include "net/orders/ShopResults.h"
#include "net/orders/StageResults.h"
#include "net/packets/BossChallengePackets.h"
#include "net/packets/EventPackets.h"
#include "net/packets/PacketIDs.h"
#include "server/GameServer.h"
#include "server/Notices.h"
#include "server/Player.h"
#include "services/IAdHandler.h"
#include "services/IFirebaseHandler.h"
#include "support/ManualClock.h"
#include "support/TestLog.h"
#include "support/game/GameResources.h"
#include "user/state/UserCache.h"

#include <gmock/gmock.h>

using namespace Tarnwick;
using namespace Tarnwick::Network;
using engine::DateTime;
using LocalServer::EFault;
using Ostrafell::Wirestead::NetworkCommon::CMessage;
using Shared::EErrorCode;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;

namespace Answers = Packet::GS2CPacketData;
namespace RequestIDs = Packet::C2GSPacket;

namespace {

// Notes down what it hears: "+" for the end of an order, then the result itself.
class Listener : public IOrderResponseListener
{
public:
    std::vector<std::string> heard;
    // Runs after each result has been written down. A test may send further orders from it or
    // throw, and the exception then passes out of the listener into the layer that called it.
    std::function<void(const IOrderData& result)> onResult = [](const IOrderData&) {};
    // Orders that the last record without a kind of its own has ended.
    std::vector<EOrderID> lost;
    std::string stageTry;
    bool takesNews = true;

    // Finds the newest result of the given type by walking the records backwards. The reference
    // stays valid as long as the listener, which lets go of no record. With no match the test is
    // marked failed and a default-made result is returned, so the caller can go on.
    template <class Result>
    const Result& Last() const
    {
        static const Result none{};
        for (auto record = m_records.rbegin(); record != m_records.rend(); ++record) {
            if (const auto* result = dynamic_cast<const Result*>(record->get()))
                return *result;
        }
        ADD_FAILURE() << "no such result";
        return none;
    }

    bool TakesNews() const override { return takesNews; }
    void KeepStageTry(const std::string& token) override { stageTry = token; }
    void EndOrder(const IOrderData& record) override
    {
        heard.push_back("+" + engine::EnumerationText(record.ID()));
        if (record.ID() != EOrderID::None)
            return;
        // EOrderID::None does not say which order has ended, so the record is asked about each
        // enumerator in turn. The list adds up over the whole test, as no test clears it along
        // with heard.
        for (const engine::Enumerator& order : engine::EnumerationOf<EOrderID>().Enumerators()) {
            if (record.CheckMatchedOrder(static_cast<EOrderID>(order.value)))
                lost.push_back(static_cast<EOrderID>(order.value));
        }
    }
    void OnReconnect() override { heard.emplace_back("reconnect"); }

    // Only the results overridden here are passed to Hear. Another result leaves just its plus
    // entry, as +ItemPackageResponse does further down.
    void OftenCurrency(const std::shared_ptr<OrderListen::CUserOftenCurrency>& result) override { Hear(result); }
    void OftenEquips(const std::shared_ptr<OrderListen::CUserOftenEquips>& result) override { Hear(result); }
    void UserLoginResponse(const std::shared_ptr<OrderListen::CUserLoginResponse>& result) override { Hear(result); }
    void GetUserInfoResponse(const std::shared_ptr<OrderListen::CGetUserInfoResponse>& result) override
    {
        Hear(result);
    }
    void EquipLockResponse(const std::shared_ptr<OrderListen::CEquipLockResponse>& result) override { Hear(result); }
    void ShopProductResponse(const std::shared_ptr<OrderListen::CShopProductResponse>& result) override
    {
        Hear(result);
    }
    void CompleteStageResponse(const std::shared_ptr<OrderListen::CCompleteStageResponse>& result) override
    {
        Hear(result);
    }
    void ResultDeltaAccountLevel(const std::shared_ptr<OrderListen::CUserDeltaAccountLevel>& result) override
    {
        Hear(result);
    }
    void OftenBossChallengeParticipation(
        const std::shared_ptr<OrderListen::CUserOftenBossChallengeParticipation>& result) override
    {
        Hear(result);
    }
    void SearchBossChallengeRankingResponse(
        const std::shared_ptr<OrderListen::CSearchBossChallengeRankingResponse>& result) override
    {
        Hear(result);
    }
    void LinkAuthResponse(const std::shared_ptr<OrderListen::CLinkAuthResponse>& result) override { Hear(result); }
    void UnLinkAuthResponse(const std::shared_ptr<OrderListen::CUnLinkAuthResponse>& result) override { Hear(result); }

private:
    // The entry and the record are stored before the hook runs, so even a hook that throws leaves
    // the result visible, and Last already finds it inside the hook. ASSERT_NE leaves the function
    // on null and needs it to return void.
    void Hear(std::shared_ptr<IOrderData> result)
    {
        ASSERT_NE(result, nullptr);
        heard.push_back(engine::EnumerationText(result->ID()));
        m_records.push_back(result);
        onResult(*result);
    }

    std::vector<std::shared_ptr<IOrderData>> m_records;
};

class GuestAccount : public IFirebaseHandler
{
public:
    void OnIAPPaid(const std::string&, const std::string&, engine::Decimal) override {}
    void OnAdPaid(const TransAdValue&) override {}
    void OnLogin(bool) override {}
    engine::Task<SignInResult> AuthLogin(AuthParam) override { co_return SignInResult(); }
    Tarnwick::Shared::EAuthType LinkedState() const override { return Tarnwick::Shared::EAuthType::GUEST; }
    std::string GetPushToken() const override { return {}; }
    engine::Task<EOrderResponse> AuthLink(AuthParam param) override
    {
        // Only Google gets a failure here, and of one kind. Another failure to link that a test
        // sees does not come from this answer.
        co_return param.authType == ELoginAuth::Google ? EOrderResponse::AuthLink_Fail_YetLinked
                                                       : EOrderResponse::Success;
    }
    engine::Task<bool> UnLink() override { co_return false; }
    engine::Task<bool> LogOut() override { co_return false; }
};

// The order layer between a listener and the local game server.
struct OrderLayer : testing::Test
{
    // Members are destroyed in reverse: the order layer goes before the listener it points to,
    // then the server, and the tables and the clock last. The two optionals are filled in the
    // constructor, once the tables exist.
    ManualClock clock;
    GameResources resources;
    std::optional<LocalServer::GameServer> server;
    Listener listener;
    std::optional<ServerNetOrderManager> orders;

    OrderLayer()
    {
        resources.WriteTable("GlobalRuleTable/Rules", "ID,value\nACCOUNT_DEFAULT_GOLD_VALUE,1000\n");
        resources.WriteTable("CurrencyTable/Currencies", "ID,type\n1,Gold\n2,Gem\n3,Stamina\n");
        // Has one stage of each type that ALoginFillsEverySection gives the player. Stages 11 and
        // 12 are steps 1 and 2 of one group, so 12 can be the stage that winning 11 opens.
        resources.WriteTable("DungeonTable", "ID,type,groupLevel,stepLevel\n"
                                             "11,MainStage,1,1\n12,MainStage,1,2\n21,HardStage,1,1\n22,EventStage,1,1\n"
                                             "23,GoldRush,1,1\n24,Defence,1,1\n25,CandyDrop,1,1\n");
        // Together with the rows below: shop 1 sells product 70, whose cost row 1 takes 600 of
        // currency 1, gold, and whose reward row 1 leads to group 1, 7 of currency 2, gems.
        resources.WriteTable("ConsumeTable/Prices", "ID,itemType,value_1,count\n1,Currency,1,600\n");
        resources.WriteTable("RewardTable/Rewards", "ID,rewardGroupID,count_Prob,checkDuplication\n1,1,1,True\n");
        resources.WriteTable("RewardGroupTable/Groups", "ID,itemType,value_1,count,weight\n1,Currency,2,7,1\n");
        // One shop per type: at login the player's entries for shops 1 to 8 must each land in the
        // section of their own type.
        resources.WriteTable("ShopTable/Shops", "ID,shopType,groupShopProductID,buyLimitType\n"
                                                "1,ShopCurrency,[70],None\n2,StageHotDealPackage,,None\n"
                                                "3,PeriodHotDeal,,None\n4,EventDungeonShop,,None\n"
                                                "5,GuildShop,,None\n6,EventRelay,,None\n"
                                                "7,EventCurrency,,None\n8,BossChallangeShop,,None\n");
        resources.WriteTable("ShopProductTable/Products",
                             "ID,costType,costValue,rewardID,buyLimitCount\n70,ConsumeID,1,1,0\n");
        resources.WriteTable("CoreTable", "ID,unlockAccountLevel,coreLevelID\n1,1,1\n");
        resources.WriteTable("CoreLevelTable", "ID,level\n1,1\n1,2\n");
        resources.WriteTable("ItemTable/ItemEquipTable", "ID,itemType,equipLevelID\n100,Equip,1\n");
        resources.WriteTable("ItemEquipLevelTable", "ID,level\n1,1\n");
        resources.WriteTable("QuestTable/Quests", "ID,questType,step\n"
                                                  "1,Daily,1\n2,Weekly,1\n3,Achievement,1\n4,Guide,1\n5,EventQuest,1\n"
                                                  "6,ProfileQuest,1\n7,GuildQuest,1\n");
        resources.WriteTable("EventTable/Events", "ID,eventType,eventValue\n1,EventRoulette,1\n");
        resources.WriteTable("PointTable/Points", "ID,type\n1,HotPackage\n");
        resources.WriteTable("RouletteTable", "ID,resetType\n1,Daily\n");
        // Assemble has to follow the last table and precede the server, which is given the folder
        // of generated tables.
        resources.Assemble();
        server.emplace(
            LocalServer::GameServerSettings{.tables = engine::Device::Facts().contentFolder / "generated/tables"});

        // The network manager is one instance for the whole process, so each test points it anew
        // at the address of its own server.
        CNetworkManager& network = CNetworkManager::Instance();
        std::optional<Ostrafell::Wirestead::NetworkCommon::CFrontEndResponseInfo> frontEnd;
        EXPECT_TRUE(network.Initialize(server->FrontEndAddress(),
                                       Ostrafell::Wirestead::NetworkCommon::EStoreType::Google, false));
        EXPECT_TRUE(network.TryCheckFrontEnd(frontEnd));
        NetOrderSource source;
        source.fireBase = std::make_shared<GuestAccount>();
        orders.emplace(source);
        orders->RegisterListener(&listener);
        TakeFaults(); // rows that only the server misses
    }

    // Sends one order and steps the clock until the layer has finished with it. The result is what
    // SendOrder gave: true once the order has been answered, even with an error code, and false
    // for a null order or a connection that closed without an answer.
    bool Send(std::shared_ptr<const IOrderData> order)
    {
        std::optional<bool> sent;
        // The coroutine takes what it needs as parameters, not captures: captures live in the
        // lambda object, not in the coroutine's frame. The references stay good because Send waits
        // until the result is set.
        const auto send = [](INetOrder& layer, std::shared_ptr<const IOrderData> record,
                             std::optional<bool>& result) -> engine::Task<> {
            result = co_await layer.SendOrder(std::move(record));
        };
        send(*orders, std::move(order), sent).Forget();
        clock.RunUntil([&] { return sent.has_value(); });
        return *sent;
    }
    // Makes a new record each time, so the layer sees a new order and not another try of an
    // earlier one.
    template <class Order>
    bool Send()
    {
        return Send(std::make_shared<Order>());
    }
    bool Login()
    {
        auto login = std::make_shared<OrderSend::CUserLoginRequest>();
        login->FirebaseUID = "player";
        return Send(login);
    }
    // Needs an earlier login: without a CUserLoginResponse on record, Last marks the test failed
    // and the user ID is a default.
    std::shared_ptr<const IOrderData> UserInfoOrder() const
    {
        auto info = std::make_shared<OrderSend::CGetUserInfoRequest>();
        info->userID = listener.Last<OrderListen::CUserLoginResponse>().UserID;
        return info;
    }
    bool GetUserInfo() { return Send(UserInfoOrder()); }
    // Does both login steps and then empties the list, so that a test sees only what its own
    // orders brought.
    void LoginWhole()
    {
        EXPECT_TRUE(Login());
        EXPECT_TRUE(GetUserInfo());
        listener.heard.clear();
    }
    bool Buy()
    {
        auto purchase = std::make_shared<OrderSend::CShopProductRequest>();
        purchase->ShopID = 1;
        return Send(purchase);
    }
    // Has the server send the given messages, in this order, in place of its own answer to the
    // request. An injected fault is used up by one request unless times says otherwise.
    void AnswerWith(Ostrafell::Wirestead::NetworkCommon::EPacketID request, std::vector<CMessage> messages)
    {
        server->Inject({.kind = EFault::Replace, .request = request, .replacement = std::move(messages)});
    }
};

// Notices that come ahead of the user-info answer become part of the login result; one that comes
// after it is passed on by itself. Here that is 100 gold against 200.
TEST_F(OrderLayer, TheLoginGathersThePlayersState)
{
    EXPECT_TRUE(Login());
    EXPECT_THAT(listener.heard, ElementsAre("+UserLoginResponse", "UserLoginResponse"));
    listener.heard.clear();
    AnswerWith(RequestIDs::GetUserInfoRequest,
               {CMessage::Of(Answers::CNotifyItemMaterialListInfo{.ItemMaterialList = {{50, 1}}}),
                CMessage::Of(Answers::CNotifyItemTicketListInfo{.ItemTicketList = {{60, 2}}}),
                CMessage::Of(Answers::CNotifyMoneyInfo{.Gold = 100}), CMessage::Of(Answers::CNotifyEternalStateInfo()),
                CMessage::Of(Answers::CNotifyFirstIAPRewardedInfo{.IsPU = true}),
                CMessage::Of(Answers::CGetUserInfoResponse()), CMessage::Of(Answers::CNotifyMoneyInfo{.Gold = 200})});
    EXPECT_TRUE(GetUserInfo());
    EXPECT_THAT(listener.heard,
                ElementsAre("+UserInfoResponse", "UserInfoResponse", "+OftenCurrency", "OftenCurrency"));
    const UserCacheInitData& data = listener.Last<OrderListen::CGetUserInfoResponse>().initData;
    EXPECT_EQ(data.gold, 100);
    EXPECT_TRUE(data.eternalState.IsPurchased);
    EXPECT_THAT(data.stackItems, SizeIs(2));
    EXPECT_EQ(listener.Last<OrderListen::CUserOftenCurrency>().gold, 200);

    // Start-up shows failures itself; notices are gathered until the next try.
    AnswerWith(RequestIDs::GetUserInfoRequest,
               {CMessage::Of(Answers::CGetUserInfoResponse{.ErrorCode = EErrorCode::DATABASE_ERROR}),
                CMessage::Of(Answers::CNotifyMoneyInfo{.Gold = 300})});
    listener.heard.clear();
    // A refusal is still an answer, so this is true. The 300 gold behind it makes no OftenCurrency
    // entry.
    EXPECT_TRUE(GetUserInfo());
    EXPECT_THAT(listener.heard, ElementsAre("+UserInfoResponse", "UserInfoResponse"));
    // One spoilt notice makes the login fail as a whole, unlike a purchase, which counts as
    // answered in the same case.
    server->Inject({.kind = EFault::Spoil,
                    .request = RequestIDs::GetUserInfoRequest,
                    .spoiled = Packet::GS2CPacket::NotifyExpInfo});
    EXPECT_FALSE(GetUserInfo());
}

// Sends the next user-info order from within the result of the previous one. The layer must be
// done with the first gathering before it calls the listener, or the second would lose its state.
TEST_F(OrderLayer, TheListenerMayLogInAgainAtOnce)
{
    EXPECT_TRUE(Login());
    std::optional<engine::Task<bool>> again;
    // The second result calls this hook too; without the check it would send a third order, and so
    // on.
    listener.onResult = [&](const IOrderData&) {
        if (!again)
            again = orders->SendOrder(UserInfoOrder());
    };
    EXPECT_TRUE(GetUserInfo());
    clock.RunUntil([&] { return again->IsDone(); });
    EXPECT_EQ(listener.Last<OrderListen::CGetUserInfoResponse>().initData.gold, 1000);
}

// Gives the player something for each section, feeds it through a login, and checks it twice: in
// the login's result and in the UserCache made from it. A new section needs an entry here and a
// check in both places.
TEST_F(OrderLayer, ALoginFillsEverySection)
{
    using namespace Shared;
    EXPECT_TRUE(Login());
    std::vector<CMessage> messages;
    server->ChangePlayer("player", [&](LocalServer::Player& player) {
        player.materials.ItemMaterialList = {{50, 1}};
        player.tickets.ItemTicketList = {{60, 1}};
        player.packages.ItemPackageList = {{70, 1}};
        player.keys.ItemKeyInfoList = {{80, 1}};
        player.miscellaneous.ItemETCList = {{90, 1}};
        // Above the 32-bit range: the login result must hold 2,147,483,647 for currency 4.
        player.currencies.ResetCurrencyInfoList = {{4, 5'000'000'000}};
        player.dungeonCoins.Quantity = 3;
        player.experience.Exp = 9;
        player.stages.StageList = {{11}, {21}, {22}, {23}, {24}, {25}};
        player.quests.QuestList = {{1, 1}, {2, 1}, {3, 1}, {4, 1}, {5, 1}, {6, 1}, {7, 1}};
        player.points.PointStepList = {{1}};
        player.attendance.AttendanceList = {{1}};
        player.products.ShopProductInfoList = {{1}, {2}, {3}, {4}, {5}, {6}, {7}, {8}};
        player.packageProducts.ShopProductInfoList = {{9}};
        player.market.DailyShopRandomProductInfoList = {{10}};
        player.boxes.ShopRandomBoxList = {{1}};
        player.subscriptions.SubscriptionList = {{1}};
        player.passes.BattlePassList = {{1}};
        player.profileItems.ItemProfileList = {{1}};
        messages = LocalServer::TellAll(player);
    });
    messages.push_back(CMessage::Of(Answers::CNotifyShopCosmicCubePickUpInfo{{{1, {{2, 3}}}}}));
    messages.push_back(CMessage::Of(Answers::CNotifyUserEventInfo{{{1}}}));
    messages.push_back(CMessage::Of(Answers::CNotifyRelayQuestEventInfo{{{1}}}));
    messages.push_back(CMessage::Of(Answers::CNotifyLuckyDrawEventInfo{{{1}}}));
    messages.push_back(CMessage::Of(Answers::CNotifyRouletteInfo{{{1}}}));
    messages.push_back(CMessage::Of(Answers::CNotifyStageEventAdViewInfo{{{1}}}));
    messages.push_back(CMessage::Of(Answers::CNotifyActiveCouponInfo{true}));
    messages.push_back(CMessage::Of(Answers::CAlertShopProductInfo{{3}}));
    messages.push_back(CMessage::Of(Answers::CAlertSubscriptionRewardInfo{{{1}}}));
    messages.push_back(CMessage::Of(Answers::CNotifyUserItemProfileAttached{{{EProfileItemSlotType::Portrait, 1}}}));
    // Has to come last: it closes the gathering, and a notice behind it would no longer reach
    // initData.
    messages.push_back(CMessage::Of(Answers::CGetUserInfoResponse()));
    AnswerWith(RequestIDs::GetUserInfoRequest, messages);
    EXPECT_TRUE(GetUserInfo());

    const UserCacheInitData& data = listener.Last<OrderListen::CGetUserInfoResponse>().initData;
    // Takes any number of containers and asks each for empty(). A failure shows only the position
    // in the argument list, so count along the call to find the empty one.
    const auto expectFilled = [](const auto&... sections) {
        EXPECT_THAT((std::vector<bool>{sections.empty()...}), testing::Each(false));
    };
    expectFilled(data.resetCurrency, data.equips, data.keyItems, data.mainStageData, data.hardModeStageData,
                 data.eventStageData, data.goldRushStageData, data.defenseStageData, data.candyDropStageData,
                 data.boxStateData, data.pickRandomBoxData, data.attendanceData, data.cores, data.eventQuest);
    expectFilled(data.shopCurrencyData, data.shopStagePackageData, data.shopHotDealData, data.shopEventDungeonData,
                 data.shopBossChallengeData, data.shopGuildData, data.shopEventRelayShopData,
                 data.eventCurrencyShopData, data.shopPackageState.validList, data.shopDailyShopState->ValidList);
    expectFilled(data.pointStepData, data.mailData, data.characterData, data.battlePassData, data.eventData,
                 data.eventRelayQuestData, data.eventLuckyDrawData, data.ItemETCInfoData, data.RouletteInfoData,
                 data.UserSubscriptionData, data.eventDungeonModeAds, data.alertShopProductInfo,
                 data.alertSubscriptionRewardsByLogin, data.profileInfo->UserNickname,
                 data.profileListInfo.ItemProfileList, data.profileItemAttachedInfo.ProfileItemAttachDictionary);
    expectFilled(data.quest.dailyQuest.eachList, data.quest.weeklyQuest.eachList, data.quest.guildQuest.eachList,
                 data.quest.achivement.eachList, data.quest.profileQuest.eachList);
    // Material 50, ticket 60 and package 70; the key and the miscellaneous item have lists of
    // their own.
    EXPECT_THAT(data.stackItems, SizeIs(3));
    EXPECT_EQ(data.quest.guideQuest.questId, 4);
    EXPECT_EQ(data.gold, 1000);
    EXPECT_EQ(data.accountExp, 9);
    EXPECT_EQ(data.eventDungeonMode.coinAmount, 3);
    EXPECT_EQ(data.resetCurrency.at(4).Count, 2'147'483'647);
    EXPECT_EQ(data.equipInstalledState.WeaponUID, data.equips.begin()->first);
    EXPECT_NE(data.eternalState.CharacterID, 0);
    EXPECT_TRUE(data.stageIdleSimpleState.IsActive());
    EXPECT_NE(data.staminaState.LastTime, DateTime());
    EXPECT_TRUE(data.nonUserState.ExposedCouponEnter);

    // All of it reaches the player's state.
    const auto user = UserCache::Create(data);
    const UserShopState shop = user->GetUserShop();
    expectFilled(*user->GetResetCurrency(), *user->GetItemEquipList(), *user->GetStackItemList(),
                 *user->GetKeyItemList(), *user->GetCoreList(), *user->GetMainDungeonStates(),
                 *user->GetHardModeDungeonStates(), *user->GetEventStageDungeonStates(),
                 *user->GetGoldRushDungeonStates(), *user->GetDefenceDungeonStates(),
                 *user->GetCandyDropDungeonStates(), *user->GetUserPointState(), *user->GetMails());
    expectFilled(shop.boxStateList, shop.pickRandomBoxData, shop.shopCurrencyData, shop.shopStagePackageData,
                 shop.shopHotDealData, shop.shopEventDungeonData, shop.shopEventCurrencyData,
                 shop.shopBossChallengeData, shop.shopGuildData, shop.shopPackageState.validList,
                 shop.shopDailyMarket.ValidList);
    expectFilled(user->GetUserAttendance(), user->GetCharacters(), user->GetBattlePassList(), user->GetEventList(),
                 user->GetEventDungeonAdsData(), user->GetEventRelayQuestData(), user->GetEventLuckyDrawList(),
                 user->GetItemETCInfo(), user->GetSubscriptions(), user->GetClearAlertShopInfo(),
                 user->GetClearAlertSubscriptionRewards(), user->GetNickNameData().first);
    EXPECT_TRUE(user->GetRouletteInfo(data.RouletteInfoData.begin()->first));
    EXPECT_NE(user->GetEquippedItemProfile(EProfileItemSlotType::Portrait), 0);
    EXPECT_EQ(user->GetUserQuestState()->guideQuest.questId, 4);
    EXPECT_EQ(user->GetCommonCostState().Gold, 1000);
    EXPECT_NO_FAULTS();
}

// Once an answer has come, the purchase is not repeated, even if part of the answer is spoilt or
// absent. If no result comes of it, a record of kind None ends the order and the listener is told
// to reconnect.
TEST_F(OrderLayer, AnAnsweredOrderIsNeverSentAgain)
{
    LoginWhole();
    server->Inject({.kind = EFault::Spoil,
                    .request = RequestIDs::PurchaseProductRequest,
                    .spoiled = Packet::GS2CPacket::NotifyShopProductListInfo});
    EXPECT_TRUE(Buy());
    EXPECT_THAT(listener.heard,
                ElementsAre("+OftenCurrency", "OftenCurrency", "+ShopProductResponse", "ShopProductResponse"));

    // The server says nothing of the purchase: the player has to log in again to see it.
    listener.heard.clear();
    AnswerWith(RequestIDs::PurchaseProductRequest, {CMessage::Of(Answers::CNotifyMoneyInfo{.Gold = 5})});
    EXPECT_TRUE(Buy());
    EXPECT_THAT(listener.heard, ElementsAre("+OftenCurrency", "OftenCurrency", "+None", "reconnect"));
    EXPECT_THAT(listener.lost, ElementsAre(EOrderID::ShopProductRequest));

    // Neither does it reach the player when the game fails over it, but for orders that it sends in the meantime.
    listener.heard.clear();
    AnswerWith(RequestIDs::PurchaseProductRequest, {CMessage::Of(Answers::CPurchaseProductResponse())});
    // The first result sends another purchase and then throws. The throw ends the first order
    // only; the purchase begun inside the hook has to stay alive and finish.
    std::optional<engine::Task<bool>> next;
    listener.onResult = [&](const IOrderData&) {
        if (next)
            return;
        next = orders->SendOrder(std::make_shared<OrderSend::CShopProductRequest>());
        throw engine::Error("the shop's screen is gone");
    };
    EXPECT_TRUE(Buy());
    EXPECT_THAT(listener.heard, ElementsAre("+ShopProductResponse", "ShopProductResponse", "+None", "reconnect"));
    clock.RunUntil([&] { return next->IsDone(); });
    // Three calls of Buy and the one sent from the hook; a repeated try would make it more.
    EXPECT_EQ(server->ReceivedCount(RequestIDs::PurchaseProductRequest), 4);

    // Whoever sends this one waits for no result; of that one, the result ends other orders only.
    listener.heard.clear();
    EXPECT_TRUE(Send<OrderSend::CReleaseUserStageTryRecordRequest>());
    EXPECT_THAT(listener.heard, IsEmpty());
    EXPECT_TRUE(Send<OrderSend::CUseItemRandomPackageRequest>());
    EXPECT_THAT(listener.heard, ElementsAre("+ItemPackageResponse", "+None", "reconnect"));
    EXPECT_THAT(TakeFaults("brought no result"), testing::SizeIs(3));
}

// Sends one order of each listed kind to the server with no faults injected, to see which orders
// its answers leave without an end. What Send returns is not checked, because a failed log-out,
// for one, gives false.
TEST_F(OrderLayer, TheServersAnswersEndTheirOrders)
{
    LoginWhole();
    for (const auto& order : AllOrders()) {
        if (order->ID() != EOrderID::UserLoginRequest && order->ID() != EOrderID::UserInfoRequest)
            Send(order);
    }
    // No result names the first; the refusal of a cheat ends all cheats but the second.
    EXPECT_THAT(listener.lost,
                testing::UnorderedElementsAre(EOrderID::ItemRandomPackageRequest, EOrderID::CheatCoreRequest));
    EXPECT_THAT(TakeFaults("brought no result"), testing::SizeIs(2));
    EXPECT_THAT(TakeFaults("포인트 테이블"), testing::SizeIs(1));
}

// A refusal may hold nothing but its error code, so the layer has to know from the order it sent
// which result to make.
TEST_F(OrderLayer, ARefusalNeedNotRepeatWhatWasAsked)
{
    LoginWhole();
    // The explicit template parameter names the order's type, so that a copy of it can be made for
    // the base pointer.
    const auto heardOf = [this]<class Order>(Order order, const auto& answer) {
        listener.heard.clear();
        // The empty request ID leaves the replacement free to answer whichever request the order
        // becomes.
        AnswerWith({}, {CMessage::Of(answer)});
        Send(std::make_shared<Order>(order));
        return listener.heard;
    };
    constexpr EErrorCode Refused = EErrorCode::DATABASE_ERROR;
    EXPECT_THAT(heardOf(OrderSend::CEquipAutoInstallRequest(), Answers::CAttachEquipItemResponse{.ErrorCode = Refused}),
                ElementsAre("+EquipWearAutoResponse"));
    EXPECT_THAT(
        heardOf(OrderSend::CBattlePassAdViewRequest(), Answers::CChargeBattlePassPointResponse{.ErrorCode = Refused}),
        ElementsAre("+BattlePassAdViewResponse"));
    const OrderSend::CShopPackageProgressRewardRequest progress;
    EXPECT_THAT(heardOf(progress, Answers::CRewardPointStepResponse{.ErrorCode = Refused}),
                ElementsAre("+ShopPackageProgressResponse"));
    // The same order with a different error code: a login from another device overrides the result
    // that the order would have had.
    EXPECT_THAT(
        heardOf(progress, Answers::CRewardPointStepResponse{.ErrorCode = EErrorCode::COMMON_ANOTHER_DEVICE_LOGINED}),
        ElementsAre("+Another_Device_Connected"));
}

// An order without an answer gives false and makes no entry, so the caller may send the same
// record again. The order's number tells the server whether it is a new try or a new order.
TEST_F(OrderLayer, AnUnansweredOrderMayBeSentAgain)
{
    LoginWhole();
    server->Inject({.kind = EFault::Close, .request = RequestIDs::PurchaseProductRequest});
    EXPECT_FALSE(Buy());
    EXPECT_THAT(listener.heard, IsEmpty());
    EXPECT_FALSE(Send(nullptr));

    // The same order again is its next try; the same press is another order.
    const auto lastOrder = [this] {
        std::int64_t number = 0;
        server->ChangePlayer("player",
                             [&number](const LocalServer::Player& player) { number = player.lastOrder.number; });
        return number;
    };
    const auto order = std::make_shared<OrderSend::CChangePushConfigRequest>();
    // The server notes the order although the connection closes, so its number can be read while
    // the client has no answer. The next send keeps that number; the one after it, when the record
    // has been answered, gets a higher one.
    server->Inject({.kind = EFault::Close, .request = RequestIDs::ChangePushConfigRequest});
    EXPECT_FALSE(Send(order));
    const std::int64_t first = lastOrder();
    EXPECT_TRUE(Send(order));
    EXPECT_EQ(lastOrder(), first);
    EXPECT_TRUE(Send(order));
    EXPECT_GT(lastOrder(), first);

    // Asking never sends it again.
    const auto ask = [this](const std::shared_ptr<const IOrderData>& asked) {
        listener.heard.clear();
        const engine::Task<bool> answer = orders->AskForResult(asked);
        clock.RunUntil([&] { return answer.IsDone(); });
        return listener.heard;
    };
    const auto lost = std::make_shared<OrderSend::CChangePushConfigRequest>();
    server->Inject({.kind = EFault::Close, .request = RequestIDs::ChangePushConfigRequest});
    EXPECT_FALSE(Send(lost));
    EXPECT_THAT(ask(lost), testing::Contains("+ChangePushConfigResponse"));
    const std::int64_t last = lastOrder();
    // This record was never sent, so there is no result to find: it ends as None, and the server's
    // last number stays as it was.
    EXPECT_THAT(ask(std::make_shared<OrderSend::CChangePushConfigRequest>()), ElementsAre("+None"));
    EXPECT_EQ(lastOrder(), last);

    // Whoever sends the next order has given up the one before, whose late answer is dropped.
    listener.heard.clear();
    server->Inject({.kind = EFault::Hold, .request = RequestIDs::ChangePushConfigRequest});
    const engine::Task<bool> late = orders->SendOrder(std::make_shared<OrderSend::CChangePushConfigRequest>());
    // Seven requests: four sends above, two questions, which count under the same ID, and this
    // one. The wait makes sure that the order has reached the server before Buy follows.
    clock.RunUntil([&] { return server->ReceivedCount(RequestIDs::ChangePushConfigRequest) == 7; });
    EXPECT_TRUE(Buy());
    // Only now does the held answer leave. The purchase has taken the order's place by then, so it
    // must end without a word to the listener.
    server->ReleaseAnswers();
    clock.RunUntil([&] { return late.IsDone(); });
    EXPECT_THAT(listener.heard, Not(testing::Contains(testing::HasSubstr("PushConfig"))));

    const int logins = server->ReceivedCount(RequestIDs::LoginRequest);
    // A login is tried three times within one Send. Three closed connections use up the tries;
    // with two, the third gets through.
    server->Inject({.kind = EFault::Close, .request = RequestIDs::LoginRequest, .times = 3});
    EXPECT_FALSE(Login());
    EXPECT_EQ(server->ReceivedCount(RequestIDs::LoginRequest), logins + 3);
    server->Inject({.kind = EFault::Close, .request = RequestIDs::LoginRequest, .times = 2});
    EXPECT_TRUE(Login());
}

// A level-up notice may come ahead of the answer it belongs to; the listener must hear it after
// that answer's result.
TEST_F(OrderLayer, ALevelUpFollowsTheResultItBelongsTo)
{
    LoginWhole();
    Answers::CFinishStageResponse victory{.StageID = 11,
                                          .StagePlayResultState = Shared::EStagePlayResultState::Victory};
    victory.PlayStageInfo = Shared::CStageInfo{.StageID = 11, .ClearCount = 1};
    // Stage 12 is group 1, step 2 in DungeonTable, which is what OpenDungeon must show.
    victory.NextStageInfo = Shared::CStageInfo{.StageID = 12};
    // The level-up is sent first and the gold last. The listener hears the level-up after the
    // stage result, while the gold keeps its place.
    AnswerWith(RequestIDs::FinishStageRequest,
               {CMessage::Of(Answers::CAccountLevelupAlert{.UserLevel = 2, .PrevUserLevel = 1}), CMessage::Of(victory),
                CMessage::Of(Answers::CNotifyMoneyInfo{.Gold = 5})});
    auto complete = std::make_shared<OrderSend::CCompleteStageRequest>();
    complete->groupLv = complete->stepLv = 1;
    EXPECT_TRUE(Send(complete));
    EXPECT_THAT(listener.heard, ElementsAre("+CompleteStageResponse", "CompleteStageResponse", "+DeltaAccountLv",
                                            "DeltaAccountLv", "+OftenCurrency", "OftenCurrency"));
    EXPECT_EQ(listener.Last<OrderListen::CCompleteStageResponse>().OpenDungeon->stepLv, 2);

    // Another device's login replaces any result; a level-up waits for a result that it may follow.
    listener.heard.clear();
    // Two level-ups, to 3 and 4, become a single result with the last level. The purchase result
    // in between does not release them; the answer to the order itself does.
    AnswerWith(RequestIDs::ChangeEquipItemLockRequest,
               {CMessage::Of(Answers::CAccountLevelupAlert{.UserLevel = 3}),
                CMessage::Of(Answers::CAccountLevelupAlert{.UserLevel = 4}),
                CMessage::Of(Answers::CPurchaseProductResponse()),
                CMessage::Of(Answers::CChangeEquipItemLockResponse{EErrorCode::COMMON_ANOTHER_DEVICE_LOGINED})});
    EXPECT_TRUE(Send<OrderSend::CEquipLockRequest>());
    EXPECT_THAT(listener.heard, ElementsAre("+ShopProductResponse", "ShopProductResponse", "+Another_Device_Connected",
                                            "+DeltaAccountLv", "DeltaAccountLv"));
    EXPECT_EQ(listener.Last<OrderListen::CUserDeltaAccountLevel>().afterLv, 4);
}

// The screens compare the two lists once both are there.
TEST_F(OrderLayer, RankingsThatWereNotSentStayUnknown)
{
    LoginWhole();
    AnswerWith(RequestIDs::SearchBossChallengeRankingRequest,
               {CMessage::Of(Answers::CNotifyBossChallengeParticipationInfo()),
                CMessage::Of(Answers::CSearchBossChallengeRankingResponse())});
    EXPECT_TRUE(Send<OrderSend::CSearchBossChallengeRankingRequest>());
    // False stands for a list that was not sent; turning it into an empty list would tell the
    // screens that it had arrived.
    EXPECT_FALSE(listener.Last<OrderListen::CUserOftenBossChallengeParticipation>().RankerData);
    EXPECT_FALSE(listener.Last<OrderListen::CSearchBossChallengeRankingResponse>().UserBossChallengeRankingData);
}

// The two pieces differ only above the lower 32 bits: cut to those, 4,294,967,301 becomes 5, and
// the lock would land on the other piece.
TEST_F(OrderLayer, EquipmentKeepsItsWholeNumber)
{
    constexpr EquipmentUid LargeUid = 4'294'967'301; // 5 in its lower half
    server->ChangePlayer("player", [&](LocalServer::Player& player) {
        player.equipment.ItemEquipList.push_back({.ItemUID = 5, .ItemTableID = 100});
        player.equipment.ItemEquipList.push_back({.ItemUID = LargeUid, .ItemTableID = 100});
    });
    LoginWhole();
    const auto user = UserCache::Create(listener.Last<OrderListen::CGetUserInfoResponse>().initData);

    auto lock = std::make_shared<OrderSend::CEquipLockRequest>();
    lock->EquipUID = LargeUid;
    lock->TargetLockState = true;
    EXPECT_TRUE(Send(lock));
    const auto& result = listener.Last<OrderListen::CEquipLockResponse>();
    user->UpdateEquipLock(result.EquipUID, result.ResultLockState);
    EXPECT_TRUE(user->GetItemEquipList()->at(LargeUid)->LockState);
    EXPECT_FALSE(user->GetItemEquipList()->at(5)->LockState);
    const auto& changed = listener.Last<OrderListen::CUserOftenEquips>().addEquips;
    ASSERT_THAT(changed, SizeIs(1));
    EXPECT_EQ(changed[0].UID, LargeUid);
    EXPECT_TRUE(changed[0].LockState);
}

// The granted item's Count ends at 2,147,483,647; a quantity of 5,000,000,000 must stop there and
// not wrap around to 705,032,704.
TEST_F(OrderLayer, AGrantEndsAtTheHighestCount)
{
    LoginWhole();
    const Shared::CNotifyItemInfo gold{.ItemType = EItemType::Currency, .ItemTableID = 1, .Quantity = 5'000'000'000};
    AnswerWith(RequestIDs::PurchaseProductRequest,
               {CMessage::Of(Answers::CPurchaseProductResponse{.RewardList = {gold}})});
    EXPECT_TRUE(Buy());
    const PureItemList& granted = listener.Last<OrderListen::CShopProductResponse>().Results;
    ASSERT_THAT(granted, SizeIs(1));
    EXPECT_EQ(dynamic_cast<const PureItemCurrencyData&>(*granted[0]).Count, 2'147'483'647);
}

// The token arrives in a notice ahead of the answer and is handed over through KeepStageTry; it is
// not read from a result.
TEST_F(OrderLayer, TheTokenOfAStageTryIsForTheListener)
{
    LoginWhole();
    AnswerWith(RequestIDs::ContinueStageRequest,
               {CMessage::Of(Answers::CNotifyUserStageTryInfo{"t"}), CMessage::Of(Answers::CContinueStageResponse())});
    EXPECT_TRUE(Send<OrderSend::CContinueStageRequest>());
    EXPECT_EQ(listener.stageTry, "t");
}

// These orders are settled with the sign-in service and need no login to the game server before
// them.
TEST_F(OrderLayer, TheSignInServiceAnswersItsOrders)
{
    auto link = std::make_shared<OrderSend::CLinkAuthRequest>();
    // Sends the one record again with another target. It has been answered each time by then, so
    // it counts as a new order.
    const auto linkWith = [&](ELoginAuth auth) {
        link->auth = auth;
        EXPECT_TRUE(Send(link));
        const auto& result = listener.Last<OrderListen::CLinkAuthResponse>();
        return std::pair(result.AuthTarget, result.ResponseCode);
    };
    EXPECT_EQ(linkWith(ELoginAuth::Google), std::pair(ELoginAuth::Google, EOrderResponse::AuthLink_Fail_YetLinked));
    // GuestAccount would answer Success, so this failure is not the service's.
    EXPECT_EQ(linkWith(ELoginAuth::IDPW), std::pair(ELoginAuth::IDPW, EOrderResponse::AuthLink_Fail_Various));
    EXPECT_EQ(linkWith(ELoginAuth::Guest), std::pair(ELoginAuth::None, EOrderResponse::AuthLink_Fail_Various));
    EXPECT_TRUE(Send<OrderSend::CUnlinkAuthRequest>());
    EXPECT_EQ(listener.Last<OrderListen::CUnLinkAuthResponse>().ResponseCode, EOrderResponse::AuthUnlink_Fail_NoLinked);
    listener.heard.clear();
    const auto logOut = std::make_shared<OrderSend::CLogOutAuthRequest>();
    EXPECT_FALSE(Send(logOut));
    EXPECT_THAT(listener.heard, IsEmpty());
    // Nobody can be asked what has become of it, so it has ended.
    const engine::Task<bool> answer = orders->AskForResult(logOut);
    clock.RunUntil([&] { return answer.IsDone(); });
    EXPECT_THAT(listener.heard, ElementsAre("+None"));

    EXPECT_THROW(orders->RunAds({}), engine::Error); // the source had no such service
}

// A beat goes out at once on starting and then after each minute of game time, until it is
// cancelled or started anew.
TEST_F(OrderLayer, TheHeartBeatsOnceAMinute)
{
    const auto beats = [&] { return server->ReceivedCount(RequestIDs::HeartBeatRequest); };
    // Waits with the game's time stopped, so the wait itself cannot bring on the next beat. It
    // ends at count or more; the exact check behind it catches one too many.
    const auto expectBeats = [&](int count) {
        engine::Time::SetScale(0); // the beat stands still with the game's time
        clock.RunUntil([&] { return beats() >= count; });
        engine::Time::SetScale(1);
        EXPECT_EQ(beats(), count);
    };
    const auto pass = [&](int seconds) { clock.RunFrames(10 * seconds, 0.1); };
    LoginWhole();
    orders->StartHeartBeat();
    expectBeats(1);
    pass(30);
    orders->StartHeartBeat(); // the earlier one ends
    expectBeats(2);
    // Had the first start's beat lived on, it would have come about 30 seconds into this stretch
    // and made three. The new one is due only after 60, which the next 3 seconds pass.
    pass(58);
    EXPECT_EQ(beats(), 2);
    pass(3);
    expectBeats(3);
    orders->CancelHeartBeatTask();
    pass(100);
    EXPECT_EQ(beats(), 3);
}

// As in a start that waits for the player's answer at midnight.
TEST_F(OrderLayer, ANewDaysNewsWaitForWhoeverTakesThem)
{
    LoginWhole();
    clock.SetUtcNow(engine::Clock::UtcNow().AddHours(24));
    listener.heard.clear();
    listener.takesNews = false;
    orders->StartHeartBeat();
    // The beat has been received and no connection is busy, so its answer is back; the frame after
    // it lets the layer handle that answer. Only then does an empty list prove anything.
    clock.RunUntil([&] {
        return server->ReceivedCount(RequestIDs::HeartBeatRequest) == 1 && !engine::HttpConnection::IsAnyBusy();
    });
    clock.RunFrame();
    EXPECT_THAT(listener.heard, IsEmpty());
    listener.takesNews = true;
    // One frame per second for 61 seconds brings the next beat, and the news turned away earlier
    // is heard now.
    clock.RunFrames(61, 1);
    clock.RunUntil([&] { return !listener.heard.empty(); });
    EXPECT_THAT(listener.heard, testing::Contains("+OftenEntireQuest"));
}

// Coming back after 30 minutes calls for a reconnect, in the game or not. So does a new day after
// a short pause, but only outside the game.
TEST_F(OrderLayer, ALongPauseEndsTheSession)
{
    const auto reconnects = [&](DateTime from, double minutes, bool isInGame) {
        listener.heard.clear();
        clock.SetUtcNow(from);
        orders->OnApplicationPause(true, isInGame);
        clock.SetUtcNow(from.AddMinutes(minutes));
        orders->OnApplicationPause(false, isInGame);
        return !listener.heard.empty();
    };
    const DateTime noon(2024, 1, 1, 12), nearlyMidnight(2024, 1, 1, 23, 58);
    EXPECT_FALSE(reconnects(noon, 29, false));
    EXPECT_TRUE(reconnects(noon, 30, false));
    EXPECT_TRUE(reconnects(noon, 30, true));
    // 23:58 plus 5 minutes is 00:03 of the next day.
    EXPECT_TRUE(reconnects(nearlyMidnight, 5, false));
    EXPECT_FALSE(reconnects(nearlyMidnight, 5, true));
}

// A page is handed to the callback as text and a failed request as an empty string; either way the
// callback comes once for each request.
TEST_F(OrderLayer, AWebPageComesOnceOrEmpty)
{
    // Both answers have the same body, so the empty page for /other comes from the status 404.
    engine::HttpServer pages([](const engine::HttpServerRequest& request) {
        return engine::HttpServerAnswer{.status = request.path == "/page" ? 200 : 404, .body = "text"};
    });
    std::vector<std::string> received;
    const auto keep = [&](std::string page) { received.push_back(std::move(page)); };
    orders->RunHttpRequest(pages.Address() + "/page", keep);
    clock.RunUntil([&] { return received.size() == 1; });
    orders->RunHttpRequest(pages.Address() + "/other", keep);
    clock.RunUntil([&] { return received.size() == 2; });
    // This request cannot reach a server, yet its callback still has to wait for a later step of
    // the clock.
    orders->RunHttpRequest("no address", keep);
    EXPECT_THAT(received, SizeIs(2)); // never within the call
    clock.RunUntil([&] { return received.size() == 3; });
    EXPECT_THAT(received, ElementsAre("text", "", ""));
}

}
