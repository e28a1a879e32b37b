/*
 * Answers questions about the player's subscriptions and shop offers: which buffs are running,
 * what can be extended, which deals can be bought now and whether a reward is waiting. The saved
 * records hold counts and times, so the shop checks turn them into a product through
 * ShopProductHelper before they decide. Hot deals are read from m_shopHotDealState and packages
 * from m_shopPackageState. UpdateSubscriptionInfo writes the subscriptions that the other methods
 * read, and the two GetClear methods empty the list they hand out.
 */
#include "engine/Log.h"
#include "engine/text/Format.h"
#include "gamedesign/tables/PointStepTable.h"
#include "gamedesign/tables/ShopProductTable.h"
#include "gamedesign/tables/SubscriptionTable.h"
#include "user/rules/DailyUses.h"
#include "user/rules/DateTimeHelper.h"
#include "user/rules/Design.h"
#include "user/rules/ShopProductHelper.h"
#include "user/state/UserCache.h"

#include <algorithm>
#include <array>
#include <utility>

namespace Tarnwick {
namespace {

std::shared_ptr<TargetShopProductDetail> GetProduct(const UserShopHotDealState& deal)
{
    return ShopProductHelper::GetShopDetailInfo(deal.ShopID, deal.TotalBuyCount, deal.LastAdTime);
}

// For nothing, or for an advert whose cool-down is over.
bool CostsNothingNow(const TargetShopProductDetail& product)
{
    // Reads the row without a check, so callers rule out a null product first.
    const ShopProductTable& row = *product.FocusProduct;
    return row.costType == EShopCostType::Free ||
           (row.costType == EShopCostType::AdView &&
            DailyUses(EDay::Date, {product.LastAdTime, 0}).IsReady(row.adCoolTime));
}

}

UserCache::ByID<UserSubscriptionData> UserCache::GetSubscriptions() const
{
    return m_subscriptionDatas;
}

// Adds up the buffs of all active subscriptions by type: two that give 10 and 20 of one type yield
// a single entry of 30. A type that no active subscription gives has no entry at all, and
// CheckAdSkipAccess relies on that by testing for presence instead of value.
engine::OrderedMap<EEntryBuffType, EntryBuffState> UserCache::GetEntryBuffState() const
{
    // Taken once, so that every subscription is judged at the same moment.
    const engine::DateTime now = DateTimeHelper::Now();
    engine::OrderedMap<EEntryBuffType, EntryBuffState> buffs;
    for (const auto& [subscriptionID, subscription] : m_subscriptionDatas) {
        if (!subscription.IsActivate(now))
            continue;
        const SubscriptionTable* row = nullptr;
        if (!Design().TryFindSubscriptionTable(subscriptionID, row)) {
            // A missing row costs only its own buffs; the remaining subscriptions still count.
            engine::Log::Error("존재하지않는 구독상품입니다.");
            continue;
        }
        for (const std::int32_t buffID : row->buffList) {
            const BuffBenefitTable* buff = nullptr;
            if (!Design().TryFindEntryBuffTable(buffID, buff)) {
                engine::Log::Error("존재하지 않는 버프입니다.");
                continue;
            }
            EntryBuffState& state = buffs[buff->type];
            state.Type = buff->type;
            state.Value += buff->value;
        }
    }
    return buffs;
}

std::vector<std::int32_t> UserCache::GetClearAlertShopInfo()
{
    // Leaves an empty list behind, so each alert is handed out once.
    return std::exchange(m_alertShopProductInfo, {});
}

UserCache::ByID<PureItemList> UserCache::GetClearAlertSubscriptionRewards()
{
    return std::exchange(m_alertSubscriptionRewardsByLogin, {});
}

bool UserCache::CheckAdSkipAccess() const
{
    return GetEntryBuffState().contains(EEntryBuffType::AdViewSkip);
}

// The window is open before and after the end, both limits included. With 72 hours before and 24
// after, a subscription that ends at noon on the 10th can be extended from noon on the 7th to noon
// on the 11th. One that has run out therefore still passes for a while, but one without a record
// does not.
bool UserCache::CheckExtendableSubscription(std::int32_t subscriptionID) const
{
    const auto subscription = m_subscriptionDatas.find(subscriptionID);
    if (subscription == m_subscriptionDatas.end())
        return false;
    const engine::DateTime now = DateTimeHelper::Now();
    const engine::DateTime end = subscription->second.endTime;
    return now >= end.AddHours(-GetGlobalAmount(EGlobalRuleID::EXTENSION_HOURS_BEFORE_SUBSCRIPTION_ENDTIME)) &&
           now <= end.AddHours(GetGlobalAmount(EGlobalRuleID::EXTENSION_HOURS_AFTER_SUBSCRIPTION_ENDTIME));
}

// Each subscription of the bundle has to be inside its own window, so a single one without a
// record makes this false. Rows outside the bundle are passed over.
bool UserCache::CheckExtendableBundleSubscription() const
{
    return std::ranges::all_of(SubscriptionTable::FindAll(), [this](const SubscriptionTable* row) {
        return !row->bundleIncluded || CheckExtendableSubscription(row->ID);
    });
}

bool UserCache::CheckExtendableAnySubscription() const
{
    return std::ranges::any_of(SubscriptionTable::FindAll(),
                               [this](const SubscriptionTable* row) { return CheckExtendableSubscription(row->ID); });
}

std::pair<bool, engine::TimeSpan> UserCache::CheckFastestExpiredSubscription() const
{
    const engine::DateTime now = DateTimeHelper::Now();
    // Starts at the largest span so that the first active subscription always replaces it. With 30
    // and 5 hours left the result is true and 5 hours; with none active it stays false with the
    // largest span, so look at the flag first.
    std::pair soonest(false, engine::TimeSpan::Largest());
    for (const auto& [subscriptionID, subscription] : m_subscriptionDatas) {
        if (subscription.IsActivate(now))
            soonest = {true, std::min(soonest.second, subscription.endTime - now)};
    }
    return soonest;
}

bool UserCache::CheckAbleFirstIAPReward() const
{
    return m_eternalState.IsPurchased && !m_eternalState.IsFirstRewarded;
}

HotDealInfo UserCache::CheckAnyPurchasableShopHotDeal() const
{
    HotDealInfo info;
    for (const auto& [shopID, deal] : m_shopHotDealState) {
        const ShopTable* shop = nullptr;
        // The purchase check comes first and covers end time and stock; a deal whose shop is
        // hidden or has no row is not counted either.
        if (!CheckShopHotDealPurchaseable(shopID).first || !Design().TryFindShopTable(shopID, shop) || !shop->visible)
            continue;
        info.able = true;
        ++info.ableCount;
        info.lastAbleTime = std::max(info.lastAbleTime, deal.EndTime);
        info.firstAbleTime = std::min(info.firstAbleTime, deal.EndTime);
    }
    return info;
}

// Looks for a repeating deal whose pause is over. The pause runs from EndTime, even when the deal
// was bought out earlier: with an end at 12:00 and 60 minutes, it can return once 13:00 has
// passed.
bool UserCache::CheckAnyRevivableShopRepeatHotDeal() const
{
    return std::ranges::any_of(m_shopHotDealState, [now = DateTimeHelper::Now()](const auto& entry) {
        const UserShopHotDealState& deal = entry.second;
        const auto product = GetProduct(deal);
        if (product == nullptr || product->ShopTable->shopType != EShopType::RepeatPeriodHotDeal)
            return false;
        // The bought-out pause applies only when the count equals the limit exactly; otherwise the
        // deal is taken to have run out of time.
        const std::int32_t coolTime = deal.TotalBuyCount == product->FocusProduct->buyLimitCount
                                          ? product->ShopTable->repeatCooltime_Buy
                                          : product->ShopTable->repeatCooltime_PeriodEnd;
        // A pause of 0 means that the deal does not come back.
        return coolTime != 0 && deal.EndTime.AddMinutes(coolTime) < now;
    });
}

// The time is the end of the deal and has a meaning only beside true. A deal that ends at this
// very moment still counts as running.
std::pair<bool, engine::DateTime> UserCache::CheckShopHotDealPurchaseable(std::int32_t hotDealID) const
{
    const auto deal = m_shopHotDealState.find(hotDealID);
    if (deal == m_shopHotDealState.end() || deal->second.EndTime < DateTimeHelper::Now())
        return {};
    const auto product = GetProduct(deal->second);
    return product != nullptr && !product->IsSoldOut() ? std::pair(true, deal->second.EndTime)
                                                       : std::pair(false, engine::DateTime());
}

bool UserCache::CheckHotDealPackageAnyPurchasableFreeAndAdView() const
{
    static constexpr std::array Types{EShopType::DailyHotPackage, EShopType::WeeklyHotPackage,
                                      EShopType::MonthlyHotPackage};
    return std::ranges::any_of(
        Types, [this](EShopType type) { return CheckHotDealPackageAnyPurchasableFreeAndAdViewByShopType(type); });
}

bool UserCache::CheckHotDealPackageAnyPurchasableFreeAndAdViewByShopType(EShopType shopType) const
{
    IUtilFunction::Rows<ShopTable> shops;
    if (!Design().TryFindShopTable(shopType, shops))
        engine::Log::Error(engine::Format("{0}에 대한 {1}을 찾을 수 없습니다.", shopType, "ShopTable"));
    return std::ranges::any_of(shops, [this](const ShopTable* shop) {
        // The result of the search is not needed: a shop without a record leaves a default slot,
        // which is then judged like any other.
        UserPackageShopEachState slot;
        TryFindUserPackageShopEachState(shop->ID, slot);
        // The stored count goes through GetRealCount with the limit type and the time of its last
        // update, and the product is chosen by the outcome, not by the raw number.
        const std::int32_t count =
            ShopProductHelper::GetRealCount(shop->buyLimitType, slot.UpdateTime, slot.TotalBuyCount);
        const auto product = ShopProductHelper::GetShopDetailInfo(*shop, count, slot.LastAdTime);
        // The null test has to stay in front, because CostsNothingNow and IsSoldOut both use the
        // product.
        return product != nullptr && shop->visible && CostsNothingNow(*product) && !product->IsSoldOut();
    });
}

bool UserCache::TryFindUserPackageShopEachState(std::int32_t shopID, UserPackageShopEachState& state) const
{
    const std::vector<UserPackageShopEachState>& slots = m_shopPackageState.validList;
    const auto slot = std::ranges::find(slots, shopID, &UserPackageShopEachState::ShopID);
    // Overwrites what the caller passed in even when nothing is found, so no values of an earlier
    // search remain.
    state = slot != slots.end() ? *slot : UserPackageShopEachState();
    return slot != slots.end();
}

// Climbs the steps from 0 as far as the points reach and compares that with the last rewarded
// step. If steps 1, 2 and 3 need 10, 20 and 30 points, 25 points reach step 2: true when step 1
// was the last rewarded, false when step 2 was.
bool UserCache::CheckHotDealPackageRewardableProgress() const
{
    const PointTable* point = nullptr;
    if (!Design().TryFindPoint(EPointType::HotPackage, point)) {
        engine::Log::Error(engine::Format("{0}로 {1}을 찾을 수 없습니다.", EPointType::HotPackage, "PointTable"));
        return false;
    }
    const UserPointStepData progress = GetPointStep(point->ID);
    std::int32_t reachedStep = 0;
    const PointStepTable* next = nullptr;
    while (Design().TryFindPointNextStepTable(point->ID, reachedStep, next)) {
        // Checked before the points, so a missing reward on the first step out of reach also ends
        // in false.
        if (IUtilFunction::RowList<RewardTable> rewards; !Design().TryFindRewardTable(next->rewardID, rewards)) {
            engine::Log::Error(engine::Format("{0}로 {1}을 찾을 수 없습니다.", next->rewardID, "RewardTable"));
            return false;
        }
        if (progress.NowValue < next->needPoint)
            break;
        reachedStep = next->step;
    }
    return progress.RewardedStep < reachedStep;
}

void UserCache::UpdateSubscriptionInfo(const ByID<UserSubscriptionData>& updateValue)
{
    // Merges by ID: entries that the update does not name stay as they are.
    for (const auto& [subscriptionID, subscription] : updateValue)
        m_subscriptionDatas[subscriptionID] = subscription;
}

}
