/*
 * Turns the server's shop, random box and subscription lists into player state. Products share one
 * packet type, so the design row's shop type picks both the state type and the result list for
 * each of them. The small templates at the top fill the fields that several state types have in
 * common, each building on CountedState. Box states and subscriptions become maps that throw on a
 * repeated ID, while the product lists keep the server's order and any repeats.
 */
#include "gamedesign/tables/ShopTable.h"
#include "net/orders/convert/PacketConvert.h"
#include "net/orders/convert/PacketLists.h"
#include "user/rules/Design.h"

namespace Tarnwick::PacketConvert {
namespace {

// Read row only after a true result; callers start it at null and skip the entry otherwise.
bool TryFindShop(std::int32_t shopID, const ShopTable*& row)
{
    return Design().TryFindShopTable(shopID, row);
}

// The list may have any length. Missing places become -1 and entries after the third are ignored:
// {12, 7} gives 12, 7 and -1.
template <class State>
void SetSelections(State& state, const std::vector<std::int32_t>& selected)
{
    const auto selection = [&](std::size_t index) { return index < selected.size() ? selected[index] : -1; };
    state.Select1ProductID = selection(0);
    state.Select2ProductID = selection(1);
    state.Select3ProductID = selection(2);
}

// What all states of products have.
template <class State, class Info>
State CountedState(const Info& info)
{
    // Info is a template parameter because daily shop entries have a packet type of their own.
    // Fields not set here keep whatever State's own initialisers give them.
    State state;
    state.ShopID = info.ShopTableID;
    state.TotalBuyCount = info.PurchaseCount;
    // Decided at compile time, so a State without LastAdTime still compiles. A product with no ad
    // view gets the smallest date, which compares as earlier than a real view.
    if constexpr (requires { state.LastAdTime; })
        state.LastAdTime = info.AdViewTime.value_or(engine::DateTime::Smallest());
    return state;
}

template <class State>
State TimedState(const Shared::CShopProductInfo& info)
{
    auto state = CountedState<State>(info);
    state.SetTime = info.UpdateTime;
    return state;
}

// Sets no time field. Callers that need one, such as the hot deals and packages, add it to the
// returned state.
template <class State>
State SelectableState(const Shared::CShopProductInfo& info)
{
    auto state = CountedState<State>(info);
    SetSelections(state, info.SelectedRewardGroupList);
    return state;
}

}

UserShopBoxState FromShopRandomBoxInfo(const Shared::CShopRandomBoxInfo& info)
{
    // The ad time is passed on as it is, without the smallest-date fallback that CountedState
    // uses.
    return {.ShopRandomBoxID = info.BoxTableID,
            .TotalCount = info.PurchaseCount,
            .LastAdsTime = info.AdViewTime,
            .LastAdsDayCount = info.AdViewedCnt,
            .Bonus1ChargeCount = info.CeilingProgressValue,
            .Bonus2ChargeCount = info.SpecCeilingProgressValue};
}

ByID<UserShopBoxState> FromShopRandomBoxInfoList(const std::vector<Shared::CShopRandomBoxInfo>& infos)
{
    return MapOf(infos, &UserShopBoxState::ShopRandomBoxID, FromShopRandomBoxInfo);
}

std::vector<UserPickRandomBox> FromNotifyPickRandomBox(const std::vector<Shared::CShopCosmicCubePickUpInfo>& infos)
{
    // The inner ListOf converts each box's picks, so boxes and picks both keep the server's order,
    // and repeats are not merged.
    return ListOf(infos, [](const Shared::CShopCosmicCubePickUpInfo& info) {
        return UserPickRandomBox{info.BoxTableID, ListOf(info.PickUpList, [](const Shared::CPickUpInfo& pick) {
                                     return RandomBoxPickData{pick.ItemID, pick.Value};
                                 })};
    });
}

std::vector<UserShopDailyShopEachState>
FromShopDailyShopStateList(const std::vector<Shared::CDailyShopRandomProductInfo>& infos)
{
    return ListOf(infos, [](const Shared::CDailyShopRandomProductInfo& info) {
        auto state = CountedState<UserShopDailyShopEachState>(info);
        state.PickShopProductID = info.ProductID;
        return state;
    });
}

std::vector<UserPackageShopEachState> FromShopPackageStateList(const std::vector<Shared::CShopProductInfo>& infos)
{
    return ListOf(infos, [](const Shared::CShopProductInfo& info) {
        auto state = SelectableState<UserPackageShopEachState>(info);
        state.UpdateTime = info.UpdateTime;
        return state;
    });
}

ShopConvertResult FromNotifyShopProductList(const std::vector<Shared::CShopProductInfo>& infos)
{
    ShopConvertResult result;
    for (const Shared::CShopProductInfo& info : infos) {
        const ShopTable* row = nullptr;
        // Products without a design row are skipped without a log entry, unlike quests in
        // FromQuestList.
        if (!TryFindShop(info.ShopTableID, row))
            continue;
        switch (row->shopType) {
        case EShopType::ShopCurrency:
            result.currency.push_back(TimedState<UserShopCurrencyState>(info));
            break;
        case EShopType::PeriodHotDeal:
        case EShopType::RepeatPeriodHotDeal:
            result.hotdeal.push_back(SelectableState<UserShopHotDealState>(info));
            // The end time is set on the element just pushed. A deal without an expiry gets the
            // largest date and so compares as later than other deals.
            result.hotdeal.back().EndTime = info.PeriodExpiredTime.value_or(engine::DateTime::Largest());
            break;
        case EShopType::StageHotDealPackage:
            result.stage.push_back(SelectableState<UserShopStagePackageState>(info));
            break;
        case EShopType::EventDungeonShop:
            result.eventDungeon.push_back(TimedState<UserShopEventDungeonState>(info));
            break;
        case EShopType::EventRelay:
            // Relay and event currency products reuse the currency state type but go to separate
            // lists, so only the list tells them apart.
            result.eventRelayShop.push_back(TimedState<UserShopCurrencyState>(info));
            break;
        case EShopType::EventCurrency:
            result.eventCurrencyShop.push_back(TimedState<UserShopCurrencyState>(info));
            break;
        case EShopType::BossChallangeShop:
            result.bossChallenge.push_back(TimedState<UserShopBossChallengeState>(info));
            break;
        case EShopType::GuildShop:
            result.guild.push_back(TimedState<UserShopGuildState>(info));
            break;
        default: // the other shops have notices of their own
            break;
        }
    }
    return result;
}

ShopIDConvertResult FromAlertShopProudctInfo(const std::vector<std::int32_t>& shopIDs)
{
    ShopIDConvertResult result;
    for (const std::int32_t shopID : shopIDs) {
        const ShopTable* row = nullptr;
        // Only the two hot deal types are reported, the same pair that fills hotdeal in
        // FromNotifyShopProductList; keep the two places in step. Other or unknown IDs are
        // dropped.
        if (TryFindShop(shopID, row) &&
            (row->shopType == EShopType::PeriodHotDeal || row->shopType == EShopType::RepeatPeriodHotDeal))
            result.hotdeal.push_back(shopID);
    }
    return result;
}

ByID<UserSubscriptionData> FromSubscriptions(const std::vector<Shared::CSubscriptionInfo>& infos)
{
    return MapOf(infos, &UserSubscriptionData::subscriptionId, [](const Shared::CSubscriptionInfo& info) {
        return UserSubscriptionData{.subscriptionId = info.SubscriptionID,
                                    .endTime = info.ExpireTime,
                                    .activeCount = info.PurchaseCount,
                                    .rewardedTime = info.RewardedTime};
    });
}

ByID<PureItemList> FromSubscriptionRewards(const std::vector<Shared::CSubscriptionRewardInfo>& infos)
{
    // MapOf reads the key from the converted value, but here the ID exists only in the packet
    // entry, so AddNew is called directly. Two entries for one subscription throw; their rewards
    // are not merged.
    ByID<PureItemList> rewards;
    for (const Shared::CSubscriptionRewardInfo& info : infos)
        AddNew(rewards, info.SubscriptionID, FromNotifyItemInfo(info.RewardList));
    return rewards;
}

}
