#include "gamedesign/tables/ShopProductTable.h"
#include "gamedesign/tables/ShopRandomBoxTable.h"
#include "gamedesign/tables/ShopTable.h"
#include "server/Lists.h"
#include "server/Operation.h"

#include <algorithm>
#include <iterator>
#include <optional>

namespace LocalServer {

using namespace Tarnwick;
using namespace Tarnwick::Packet;
using Shared::CInAppPurchaseInfo;

namespace {

EErrorCode CheckPurchase(Turn& turn, const Request::CCheckPurchaseProductRequest& request,
                         Answer::CCheckPurchaseProductResponse& answer)
{
    answer.ShopTableID = request.ShopTableID;
    return turn.rows.Find<ShopTable>(request.ShopTableID) != nullptr ? EErrorCode::SUCCESS
                                                                     : EErrorCode::SHOP_NOT_FOR_SALES;
}

bool IsSamePeriod(const Turn& turn, EBuyLimitType period, engine::DateTime moment)
{
    switch (period) {
    case EBuyLimitType::Daily:
        return turn.IsToday(moment);
    case EBuyLimitType::Weekly:
        return turn.WeekOf(moment) == turn.WeekOf(turn.now);
    case EBuyLimitType::Monthly:
        return turn.MonthOf(moment) == turn.MonthOf(turn.now);
    default:
        return true;
    }
}

// The product that the shop sells after this many purchases; null when it is sold out. Each product stands until its
// limit is reached.
const ShopProductTable* ProductAfter(const DesignRows& rows, const ShopTable& shop, std::int32_t purchases)
{
    for (const std::int32_t id : shop.groupShopProductID) {
        const auto* product = rows.Find<ShopProductTable>(id);
        if (product == nullptr)
            return nullptr;
        if (product->buyLimitCount == 0 || purchases < product->buyLimitCount)
            return product;
        purchases -= product->buyLimitCount;
    }
    return nullptr;
}

EErrorCode PayInStore(Turn& turn, const ShopProductTable& product, const std::optional<CInAppPurchaseInfo>& purchase)
{
    if (!purchase || purchase->PurchaseToken.empty())
        return EErrorCode::SHOP_NOT_EXIST_INAPP_RECEIPT_INFO;
    turn.player.productOfToken[purchase->PurchaseToken] = product.ID;
    turn.player.firstPurchase.IsPU = true;
    turn.Count(EConditionType::BuyInApp);
    return EErrorCode::SUCCESS;
}

EErrorCode PayForProduct(Turn& turn, const ShopProductTable& product, const std::optional<CInAppPurchaseInfo>& purchase,
                         std::optional<engine::DateTime>& lastAd)
{
    switch (product.costType) {
    case EShopCostType::Free:
        return EErrorCode::SUCCESS;
    case EShopCostType::AdView:
        if (lastAd && turn.IsToday(*lastAd) && turn.now < lastAd->AddSeconds(product.adCoolTime))
            return EErrorCode::SHOP_REMAINT_AD_COOLTIME;
        lastAd = turn.now;
        turn.Count(EConditionType::AdView);
        return EErrorCode::SUCCESS;
    case EShopCostType::ConsumeID:
        return turn.Pay(product.costValue);
    case EShopCostType::IAP:
        return PayInStore(turn, product, purchase);
    default:
        return EErrorCode::SHOP_NOT_FOR_SALES;
    }
}

EErrorCode Sell(Turn& turn, const ShopTable& shop, const ShopProductTable& product,
                const Request::CPurchaseProductRequest& request, std::optional<engine::DateTime>& lastAd,
                Answer::CPurchaseProductResponse& answer)
{
    answer.ShopProductID = product.ID;
    if (shop.subType == EShopSubType::SelectPackage) // its choices cannot be made on this server
        return EErrorCode::SHOP_NOT_PICK_SELECT_REWARD;
    const EErrorCode code = PayForProduct(turn, product, request.InAppPurchaseInfo, lastAd);
    if (code != EErrorCode::SUCCESS)
        return code;
    answer.IsRestore = request.InAppPurchaseInfo && request.InAppPurchaseInfo->IsRestore;
    answer.RewardList = turn.GiveReward(product.rewardID);
    turn.Count(EConditionType::BuyShopProduct, shop.ID);
    return EErrorCode::SUCCESS;
}

EErrorCode SellInMarket(Turn& turn, const ShopTable& shop, const Request::CPurchaseProductRequest& request,
                        Answer::CPurchaseProductResponse& answer)
{
    const auto find = [&] {
        return FindIn(turn.player.market.DailyShopRandomProductInfoList,
                      &Shared::CDailyShopRandomProductInfo::ShopTableID, shop.ID);
    };
    const auto* stall = find();
    const auto* product = stall != nullptr ? turn.rows.Find<ShopProductTable>(stall->ProductID) : nullptr;
    if (product == nullptr)
        return EErrorCode::SHOP_NOT_FOR_SALES;
    if (!turn.IsToday(turn.player.market.LastSetTime))
        return EErrorCode::SHOP_EXPIARED_DAILY_SHOP_PRODUCT;
    if (product->buyLimitCount > 0 && stall->PurchaseCount >= product->buyLimitCount)
        return EErrorCode::SHOP_ALREADY_USED_MAX_COUNT;
    std::optional<engine::DateTime> lastAd = stall->AdViewTime;
    const EErrorCode code = Sell(turn, shop, *product, request, lastAd, answer);
    if (code == EErrorCode::SUCCESS) {
        ++find()->PurchaseCount;
        find()->AdViewTime = lastAd;
    }
    return code;
}

bool TryFindPaidProduct(const Player& player, const std::optional<CInAppPurchaseInfo>& purchase,
                        std::int32_t& productID)
{
    const auto paid = purchase ? player.productOfToken.find(purchase->PurchaseToken) : player.productOfToken.end();
    productID = paid != player.productOfToken.end() ? paid->second : 0;
    return paid != player.productOfToken.end();
}

EErrorCode Purchase(Turn& turn, const Request::CPurchaseProductRequest& request,
                    Answer::CPurchaseProductResponse& answer)
{
    answer.ShopTableID = request.ShopTableID;
    // Before any limit, which this very purchase may have reached: the client needs the code and the product to close
    // the purchase in its store.
    if (TryFindPaidProduct(turn.player, request.InAppPurchaseInfo, answer.ShopProductID))
        return EErrorCode::SHOP_RECEIPT_DUPLICATED;
    const auto* shop = turn.rows.Find<ShopTable>(request.ShopTableID);
    if (shop == nullptr)
        return EErrorCode::SHOP_NOT_FOR_SALES;
    if (shop->shopType == EShopType::DailyShop)
        return SellInMarket(turn, *shop, request, answer);

    const bool isPackage =
        shop->shopType >= EShopType::DailyHotPackage && shop->shopType <= EShopType::MonthlyHotPackage;
    auto& known =
        isPackage ? turn.player.packageProducts.ShopProductInfoList : turn.player.products.ShopProductInfoList;
    Shared::CShopProductInfo state = EntryOf(known, &Shared::CShopProductInfo::ShopTableID, shop->ID);
    if (!IsSamePeriod(turn, shop->buyLimitType, state.UpdateTime))
        state.PurchaseCount = 0;
    const ShopProductTable* product = ProductAfter(turn.rows, *shop, state.PurchaseCount);
    if (product == nullptr)
        return EErrorCode::SHOP_ALREADY_USED_MAX_COUNT;
    const EErrorCode code = Sell(turn, *shop, *product, request, state.AdViewTime, answer);
    if (code != EErrorCode::SUCCESS)
        return code;
    ++state.PurchaseCount;
    state.UpdateTime = turn.now;
    EntryOf(known, &Shared::CShopProductInfo::ShopTableID, shop->ID) = state;
    if (isPackage) {
        auto& times = turn.player.packageProducts;
        times.LastDailySetTime = times.LastWeeklySetTime = times.LastMonthlySetTime = turn.now;
    }
    return EErrorCode::SUCCESS;
}

// The further refreshes of a day have prices of their own.
EErrorCode RefreshMarket(Turn& turn, const Request::CRefreshDailyShopRandomProductRequest& request,
                         Answer::CRefreshDailyShopRandomProductResponse& answer)
{
    auto& market = turn.player.market;
    answer.IsUseCount = request.IsUseCount;
    if (!request.IsUseCount) {
        if (!turn.IsToday(market.LastSetTime)) {
            market.RefreshCount = 0;
            turn.FillMarket();
        }
        return EErrorCode::SUCCESS;
    }
    constexpr int pricedRefreshes = 10;
    const std::int32_t most = std::min(turn.rows.Rule(EGlobalRuleID::DAILYSHOP_REROLL_STEP_MAX), pricedRefreshes);
    if (market.RefreshCount >= most)
        return EErrorCode::SHOP_ALREADY_USED_MAX_REFRESH_COUNT;
    const auto price = static_cast<EGlobalRuleID>(
        static_cast<std::int32_t>(EGlobalRuleID::DAILYSHOP_REROLL_STEP_1_CONSUME_ID) + market.RefreshCount);
    if (const EErrorCode code = turn.Pay(turn.rows.Rule(price)); code != EErrorCode::SUCCESS)
        return code;
    ++market.RefreshCount;
    turn.FillMarket();
    return EErrorCode::SUCCESS;
}

EErrorCode PayForBox(Turn& turn, const ShopRandomBoxTable& box, Shared::ERandomBoxOpenButton button,
                     Shared::CShopRandomBoxInfo& state)
{
    if (button == Shared::ERandomBoxOpenButton::Ad)
        return turn.PayByAdvert(state.AdViewedCnt, state.AdViewTime,
                                {.mostPerDay = box.ADMaxCount_Open1,
                                 .pause = box.ADCoolTime_Open1,
                                 .tooMany = EErrorCode::SHOP_ALREADY_USED_MAX_COUNT_BY_AD,
                                 .tooSoon = EErrorCode::SHOP_REMAINT_AD_COOLTIME});
    const bool isOnce = button == Shared::ERandomBoxOpenButton::Once;
    const std::int32_t preferred = isOnce ? box.priorityConsumeID_Open1 : box.priorityConsumeID_Open10;
    const std::int32_t regular = isOnce ? box.consumeID_Open1 : box.consumeID_Open10;
    if (preferred > 0 && turn.Pay(preferred) == EErrorCode::SUCCESS)
        return EErrorCode::SUCCESS;
    if (regular > 0)
        return turn.Pay(regular);
    return preferred > 0 ? EErrorCode::COMMON_NOT_ENOUGH_COST : EErrorCode::SHOP_NOT_FOR_SALES;
}

// A bonus comes each time that its count of openings is full.
Items DrawBonus(Turn& turn, std::int16_t& progress, int openings, std::int32_t needed, std::int32_t rewardID)
{
    if (needed <= 0)
        return {};
    const int total = progress + openings;
    progress = static_cast<std::int16_t>(total % needed);
    return turn.Draw(rewardID, total / needed, turn.random);
}

EErrorCode OpenRandomBox(Turn& turn, const Request::COpenShopRandomBoxRequest& request,
                         Answer::COpenShopRandomBoxResponse& answer)
{
    const auto* box = turn.rows.Find<ShopRandomBoxTable>(request.RandomBoxTableID);
    answer.RandomBoxTableID = request.RandomBoxTableID;
    if (box == nullptr)
        return EErrorCode::SHOP_NOT_FOR_SALES;
    if (request.OpenButton == Shared::ERandomBoxOpenButton::None ||
        request.OpenButton > Shared::ERandomBoxOpenButton::TenTimes)
        return EErrorCode::REQUEST_PARAMETER_ERROR;

    const auto entry = [&]() -> Shared::CShopRandomBoxInfo& {
        return EntryOf(turn.player.boxes.ShopRandomBoxList, &Shared::CShopRandomBoxInfo::BoxTableID, box->ID);
    };
    Shared::CShopRandomBoxInfo state = entry();
    if (const EErrorCode code = PayForBox(turn, *box, request.OpenButton, state); code != EErrorCode::SUCCESS)
        return code;
    const int openings = request.OpenButton == Shared::ERandomBoxOpenButton::TenTimes ? 10 : 1;
    state.PurchaseCount += openings;
    Items items = turn.Draw(box->rewardID, openings, turn.random);
    std::ranges::move(DrawBonus(turn, state.CeilingProgressValue, openings, box->bonus1Count, box->rewardID_Bonus1),
                      std::back_inserter(items));
    std::ranges::move(DrawBonus(turn, state.SpecCeilingProgressValue, openings, box->bonus2Count, box->rewardID_Bonus2),
                      std::back_inserter(items));
    entry() = state;
    answer.ShopRandomBoxInfo = state;
    answer.ItemList = turn.Give(items);
    turn.Count(EConditionType::RandomBoxShop, box->ID, openings);
    return EErrorCode::SUCCESS;
}

}

std::span<const Operation> ShopOperations()
{
    static constexpr Operation operations[] = {
        On<&CheckPurchase>(),
        On<&Purchase>({GS2CPacket::NotifyMoneyInfo}),
        On<&RefreshMarket>({GS2CPacket::NotifyMoneyInfo, GS2CPacket::NotifyDailyShopRandomProductListInfo}),
        On<&OpenRandomBox>({GS2CPacket::NotifyMoneyInfo}),
    };
    return operations;
}

}
