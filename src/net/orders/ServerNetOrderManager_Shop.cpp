/*
 * Turns shop packets into order results and login data: purchases, random boxes, refreshes,
 * subscriptions and the product lists of several shops. A purchase answer goes through a function
 * of its own, since receipt failures must name the product concerned. The product list notice is
 * split by kind of shop; during login all kinds go into the cache as maps by shop ID, and
 * afterwards each kind with news becomes a packet of its own. The smaller notices share one
 * converter between login data and result.
 */
#include "net/orders/PacketHandling.h"
#include "net/orders/ShopResults.h"
#include "net/orders/convert/PacketLists.h"
#include "net/packets/EventPackets.h"
#include "net/packets/ShopPackets.h"

namespace Tarnwick::Network {

using namespace OrderListen;
using PacketConvert::FromNotifyItemInfo;
using Shared::EErrorCode;

namespace {

// Works for any state type that has a ShopID. An empty list gives an empty map, and what happens
// to a repeated ShopID is up to AddNew.
template <class State>
engine::OrderedMap<std::int32_t, State> ByShop(const std::vector<State>& states)
{
    engine::OrderedMap<std::int32_t, State> byShop;
    for (const State& state : states)
        PacketConvert::AddNew(byShop, state.ShopID, state);
    return byShop;
}

// Replaces all eight shop maps at once. A kind missing from the packet leaves an empty map here,
// whereas ProductNews sends nothing for it. A new kind of shop needs a line here and an entry in
// the product list handler below.
void GatherProducts(const PacketConvert::ShopConvertResult& products, UserCacheInitData& data)
{
    data.shopCurrencyData = ByShop(products.currency);
    data.shopStagePackageData = ByShop(products.stage);
    data.shopHotDealData = ByShop(products.hotdeal);
    data.shopEventDungeonData = ByShop(products.eventDungeon);
    data.shopGuildData = ByShop(products.guild);
    data.shopEventRelayShopData = ByShop(products.eventRelayShop);
    data.eventCurrencyShopData = ByShop(products.eventCurrencyShop);
    data.shopBossChallengeData = ByShop(products.bossChallenge);
}

// Null for a shop of which there is no news.
template <class Result, class State>
std::shared_ptr<IOrderData> ProductNews(const std::vector<State>& states)
{
    if (states.empty())
        return nullptr;
    // The result takes the plain list; the keying by ShopID is done for the login data alone.
    auto result = std::make_shared<Result>();
    result->datas = states;
    return result;
}

// Keyed by ShopRandomBoxID, so a pick can be looked up by the box it belongs to. Login data and
// result both receive this same map.
engine::OrderedMap<std::int32_t, UserPickRandomBox>
PickedBoxes(const std::vector<Shared::CShopCosmicCubePickUpInfo>& infos)
{
    engine::OrderedMap<std::int32_t, UserPickRandomBox> boxes;
    for (const UserPickRandomBox& box : PacketConvert::FromNotifyPickRandomBox(infos))
        PacketConvert::AddNew(boxes, box.ShopRandomBoxID, box);
    return boxes;
}

// Keeps the daily, weekly and monthly set times next to the products, so the list and its times
// are replaced together.
UserPackageShopState PackageShop(const Packet::GS2CPacketData::CNotifyHotDealPackageShopProductListInfo& notice)
{
    return {.SetTimeDaily = notice.LastDailySetTime,
            .SetTimeWeekly = notice.LastWeeklySetTime,
            .SetTimeMonthly = notice.LastMonthlySetTime,
            .validList = PacketConvert::FromShopPackageStateList(notice.ShopProductInfoList)};
}

// The packet's refresh count becomes ResetCount, and time, count and product list are replaced as
// one value.
UserShopDailyShopState DailyShop(const Packet::GS2CPacketData::CNotifyDailyShopRandomProductListInfo& notice)
{
    return {.SetTime = notice.LastSetTime,
            .ResetCount = notice.RefreshCount,
            .ValidList = PacketConvert::FromShopDailyShopStateList(notice.DailyShopRandomProductInfoList)};
}

// Receipt failures are handled first and return early; all other codes, success included, go
// through the rule further down. A code put into the receipt list therefore no longer reaches the
// rule, even if it is listed there too. The receipt list is static and is built on the first call
// only.
std::shared_ptr<IOrderData> Purchase(const Packet::GS2CPacketData::CPurchaseProductResponse& answer)
{
    // With these, the store's purchase is still open; the product tells which one.
    static const FailureCodes receiptFailures =
        ShopFailures({EErrorCode::SHOP_MARKET_SERVER_ERROR, EErrorCode::SHOP_NOT_PURCHASED_RECEIPT,
                      EErrorCode::SHOP_NOT_EXIST_PRODUCT_PURCHASE_INFO, EErrorCode::SHOP_RECEIPT_DUPLICATED,
                      EErrorCode::SHOP_NOT_A_PURCHASED_USER, EErrorCode::SHOP_ALREADY_GET_PURCHASE_INFO,
                      EErrorCode::RECEIPT_WEB_API_ERROR});
    for (const auto& [code, response] : receiptFailures) {
        if (code == answer.ErrorCode) {
            // Built by hand so that a failed purchase still carries its product. For
            // SHOP_RECEIPT_DUPLICATED, for example, the result has the response paired with that
            // code and the ShopProductID, while ShopID, Results and IsRestore are not set.
            auto result = NewResult<CShopProductResponse>(response);
            result->ShopProductID = answer.ShopProductID;
            return result;
        }
    }
    // These codes have responses chosen for purchases. A running ad cooldown and a locked product
    // share SHOPBOX_FAIL_CANT_ADS, so the response does not tell them apart.
    AnswerRule rule{.failures = {{EErrorCode::COMMON_NOT_ENOUGH_COST, EOrderResponse::SHOPBOX_FAIL_CANT_MAINCOST},
                                 {EErrorCode::SHOP_REMAINT_AD_COOLTIME, EOrderResponse::SHOPBOX_FAIL_CANT_ADS},
                                 {EErrorCode::SHOP_NOT_UNLOCK_PRODUCT, EOrderResponse::SHOPBOX_FAIL_CANT_ADS},
                                 {EErrorCode::SHOP_ALREADY_USED_MAX_COUNT, EOrderResponse::SHOP_FAIL_MAXCOUNT},
                                 {EErrorCode::SHOP_EXPIARED_DAILY_SHOP_PRODUCT,
                                  EOrderResponse::SHOPBOX_FAIL_EXPIARED_DAILY_SHOP_PRODUCT},
                                 {EErrorCode::GUILD_SHOP_NOT_EXIST_GUILD, EOrderResponse::GUILD_SHOP_NOT_EXIST}}};
    // These three keep the responses that ShopFailures pairs with them, so they are appended as
    // they come.
    for (const auto& failure : ShopFailures({EErrorCode::SHOP_NOT_FOR_SALES, EErrorCode::SHOP_NOT_PICK_SELECT_REWARD,
                                             EErrorCode::SHOP_NOT_UNLOCK_SHOP_TYPE}))
        rule.failures.push_back(failure);
    // The packet's ShopTableID becomes ShopID; the product has its own ID beside it.
    return ResultOf<CShopProductResponse>(rule, answer, [](const auto& purchase, auto& result) {
        result.ShopID = purchase.ShopTableID;
        result.ShopProductID = purchase.ShopProductID;
        result.Results = FromNotifyItemInfo(purchase.RewardList);
        result.IsRestore = purchase.IsRestore;
    });
}

}

void ServerNetOrderManager::SubscribeShop()
{
    // The empty rule adds no translations, so this answer has no failure responses of its own.
    HandleAnswer<CFirstIAPRewardResponse>(
        "OnRewardFirstInAppPurchseResponse", m_serverNet.RewardFirstInAppPurchseResponseEventHandler, {},
        [](const auto& answer, auto& result) { result.Results = FromNotifyItemInfo(answer.RewardList); });
    // Success has its own response here, SHOPBOX_SUCCESS, so code that waits for the general
    // success value would miss an opened box.
    HandleAnswer<CShopBoxResponse>(
        "OnShopBoxResponse", m_serverNet.OpenRandomBoxResponseEventHandler,
        {.success = EOrderResponse::SHOPBOX_SUCCESS,
         .failures = {{EErrorCode::COMMON_NOT_ENOUGH_COST, EOrderResponse::SHOPBOX_FAIL_CANT_MAINCOST},
                      {EErrorCode::SHOP_ALREADY_USED_MAX_COUNT_BY_AD, EOrderResponse::SHOPBOX_FAIL_ADLIMIT},
                      {EErrorCode::SHOP_REMAINT_AD_COOLTIME, EOrderResponse::SHOP_FAIL_ADINTERVAL}},
         .releasesNotices = true},
        [](const auto& answer, auto& result) {
            result.BoxId = answer.RandomBoxTableID;
            // The box's new state comes with the answer and must be present, hence Needed.
            result.UpdateBoxState =
                PacketConvert::FromShopRandomBoxInfo(Needed(answer.ShopRandomBoxInfo, "ShopRandomBoxInfo"));
            result.Results = FromNotifyItemInfo(answer.ItemList);
        });
    HandleAnswer<CPickRandomBoxResponse>(
        "OnChangePickRandomBoxResponse", m_serverNet.ChangeShopCosmicCubePickUpResponseEventHandler, {},
        [](const auto& answer, auto& result) { result.BoxId = answer.ShopRandomBoxID; });
    Handle("OnCheckPurchaseProductResponse", m_serverNet.CheckPurchaseProductResponseEventHandler,
           [this](const auto& answer) {
               // The list is made from the very code that arrived, so ShopFailures chooses the
               // response and no set of codes has to be kept here. The rule is therefore built
               // anew for each answer.
               const AnswerRule rule{.failures = ShopFailures({answer.ErrorCode})};
               ReceiveAnswer(
                   rule, answer.ErrorCode,
                   ResultOf<CShopProductIAPSafeCheckResponse>(
                       rule, answer, [](const auto& check, auto& result) { result.ShopID = check.ShopTableID; }));
           });
    // Purchase has already translated the error code into the result's response, so ReceiveAnswer
    // gets an empty rule.
    Handle("OnPurchaseProductResponse", m_serverNet.PurchaseProductResponseEventHandler,
           [this](const auto& answer) { ReceiveAnswer({}, answer.ErrorCode, Purchase(answer)); });
    // Refreshing can fail for lack of cost, for a used up refresh count, or because every daily
    // product is already bought; each case has a separate response.
    HandleAnswer<CShopDailyMarketRefreshResponse>(
        "OnRefreshDailyShopRandomProductResponse", m_serverNet.RefreshDailyShopRandomProductResponseEventHandler,
        {.failures = {{EErrorCode::COMMON_NOT_ENOUGH_COST, EOrderResponse::SHOPBOX_FAIL_CANT_MAINCOST},
                      {EErrorCode::SHOP_ALREADY_USED_MAX_REFRESH_COUNT, EOrderResponse::SHOP_FAIL_REFRESH_MAXCOUNT},
                      {EErrorCode::SHOP_BUY_EVERY_DAILY_SHOP_PRODUCT, EOrderResponse::SHOP_BUY_EVERY_DAILY_PRODUCT}}},
        [](const auto& answer, auto& result) { result.IsManualReset = answer.IsUseCount; });
    // The event's ad limit and ad interval are reported with the responses that the shop box uses
    // for its own, so one response can come from either order.
    HandleAnswer<CPurchaseResetCurrencyResponse>(
        "OnPurchaseResetCurrencyResponse", m_serverNet.PurchaseEventCurrencyResponseEventHandler,
        {.failures = {{EErrorCode::COMMON_NOT_ENOUGH_COST, EOrderResponse::SHOPBOX_FAIL_CANT_MAINCOST},
                      {EErrorCode::EVENT_USED_MAX_ADVIEW_COUNT, EOrderResponse::SHOPBOX_FAIL_ADLIMIT},
                      {EErrorCode::EVENT_VIEW_ADS_REMAIN_INTERVAL, EOrderResponse::SHOP_FAIL_ADINTERVAL}}},
        [](const auto& answer, auto& result) {
            result.EventID = answer.EventID;
            result.UserData =
                PacketConvert::FromEventRelayQuestAdData(Needed(answer.EventRelayQuest, "EventRelayQuest"));
            result.RewardList = FromNotifyItemInfo(answer.rewardList);
        });

    HandleNotice<CUserOftenFirstIAPRewardInfo>(
        "OnNotifyFirstIAPRewardedInfo", m_serverNet.NotifyFirstIAPRewardedInfoEventHandler,
        [](const auto& notice, UserCacheInitData& data) {
            // The two flags are set one by one, which leaves the rest of eternalState as it was.
            data.eternalState.IsPurchased = notice.IsPU;
            data.eternalState.IsFirstRewarded = notice.IsFirstIAPRewarded;
        },
        [](const auto& notice, auto& result) {
            result.IsPurchased = notice.IsPU;
            result.IsFirstRewarded = notice.IsFirstIAPRewarded;
        });
    // Treated as a notice in spite of the Response in its label: it has no error code to translate
    // and fills login data or a result.
    HandleSection(
        "OnNotifyPickRandomBoxResponse", m_serverNet.NotifyShopCosmicCubePickUpInfoEventHandler,
        [](const auto& notice) { return PickedBoxes(notice.ShopCosmicCubePickUpInfoList); },
        &UserCacheInitData::pickRandomBoxData, &CUserOftenPickRandomBox::datas);
    // Takes a filler for the login data and no result type. Later changes to a box come with the
    // shop box answer, which has UpdateBoxState for that.
    HandleLoginNotice("OnOftenNotShopBoxListInfo", m_serverNet.NotifyShopRandomBoxListInfoEventHandler,
                      [](const auto& notice, UserCacheInitData& data) {
                          data.boxStateData = PacketConvert::FromShopRandomBoxInfoList(notice.ShopRandomBoxList);
                      });
    Handle("OnNotifyShopProductListInfoEventHandler", m_serverNet.NotifyShopProductListInfoEventHandler,
           [this](const auto& notice) {
               // Converted before the branch, since both paths need the list split by kind of
               // shop.
               const auto products = PacketConvert::FromNotifyShopProductList(notice.ShopProductInfoList);
               // While the user's info is being fetched, the products go into m_initUserData,
               // which must exist by then, and no packet is sent out.
               if (ingGetUserInfo()) {
                   GatherProducts(products, *m_initUserData);
                   return;
               }
               // All results are built before the first is delivered, and delivery follows the
               // order written here. A notice with only guild and stage products makes two
               // ReceivePacket calls, stage first and guild second. ProductNews returns the base
               // pointer so that the entries have one type and can stand in one list.
               for (const auto& result : {ProductNews<CUserSOftenShopCurrency>(products.currency),
                                          ProductNews<CUserOftenShopStage>(products.stage),
                                          ProductNews<CUserOftenShopHotDeal>(products.hotdeal),
                                          ProductNews<CUserOftenShopEventRelay>(products.eventRelayShop),
                                          ProductNews<CUserOftenShopEventDungeon>(products.eventDungeon),
                                          ProductNews<CUserOftenEventCurrencyShop>(products.eventCurrencyShop),
                                          ProductNews<CUserOftenShopBossChallenge>(products.bossChallenge),
                                          ProductNews<CUserOftenShopGuild>(products.guild)}) {
                   // Null stands for a kind without products, and there is nothing to deliver for
                   // it.
                   if (result != nullptr)
                       ReceivePacket(result);
               }
           });
    HandleSection(
        "OnNotifyHotDealPackageShopProductListInfoEventHandler",
        m_serverNet.NotifyHotDealPackageShopProductListInfoEventHandler,
        [](const auto& notice) { return PackageShop(notice); }, &UserCacheInitData::shopPackageState,
        &CUserOftenPackageShopState::data);
    // As with the packages, the whole daily shop state is replaced, not merged with the earlier
    // one.
    HandleSection(
        "OnNotifyDailyShopRandomProductListInfoEventHandler",
        m_serverNet.NotifyDailyShopRandomProductListInfoEventHandler,
        [](const auto& notice) { return DailyShop(notice); }, &UserCacheInitData::shopDailyShopState,
        &CUserOftenShopDailyMarket::data);
    HandleSection(
        "OnOftenSubscription", m_serverNet.NotifySubscriptionInfoEventHandler,
        [](const auto& notice) { return PacketConvert::FromSubscriptions(notice.SubscriptionList); },
        &UserCacheInitData::UserSubscriptionData, &CUserOftenSubscription::DataList);
    // The two targets differ: login data keeps the product ID list as it came, while the result
    // gets only the hot deals sorted out of it.
    HandleNotice<COnAlertShopHotDeal>(
        "OnAlertShopProductInfo", m_serverNet.AlertShopProductInfoEventHandler,
        [](const auto& notice, UserCacheInitData& data) { data.alertShopProductInfo = notice.ShopProductIDList; },
        [](const auto& notice, auto& result) {
            result.ShopProudctIDList = PacketConvert::FromAlertShopProudctInfo(notice.ShopProductIDList).hotdeal;
        });
    // The rewards reported during login have a member of their own, apart from the subscriptions
    // stored by the section above.
    HandleSection(
        "OnAlertSubscriptionRewards", m_serverNet.AlertSubscriptionRewardInfoEventHandler,
        [](const auto& notice) { return PacketConvert::FromSubscriptionRewards(notice.SubscriptionRewardList); },
        &UserCacheInitData::alertSubscriptionRewardsByLogin, &COnAlertSubscriptionRewards::RewardsBySubscription);
}

}
