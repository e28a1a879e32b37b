/*
 * Hands out purchase records by ID and creates those that don't exist yet. Each getter of
 * UserShopState passes its container to one of two FindOrAdd helpers, one for maps and one for
 * slot lists, so even a mere look-up can add to the state. What comes back is a copy; changing it
 * leaves the stored record as it was. The New functions set the starting values, among them the
 * time from which a limit period is told.
 */
#include "user/records/UserShop.h"

#include "engine/Clock.h"
#include "user/rules/DailyUses.h"
#include "user/rules/DateTimeHelper.h"

#include <algorithm>

namespace Tarnwick {
namespace {

template <class State>
State FindOrAdd(UserShopState::ByID<State>& states, std::int32_t id, const State& fresh)
{
    // An existing record wins over the fresh one, which the caller builds in either case. If a
    // shop is first asked for at 10:00, its SetTime stays 10:00 when it is asked for again at
    // 11:00.
    return states.insert({id, fresh}).first->second;
}

template <class State>
State FindOrAdd(std::vector<State>& slots, std::int32_t shopID)
{
    const auto slot = std::ranges::find(slots, shopID, &State::ShopID);
    // Appending can move the slots in memory, so references into the list don't outlast this call;
    // the returned copy does.
    return slot != slots.end() ? *slot : slots.emplace_back(State{.ShopID = shopID});
}

}

std::int32_t UserShopBoxState::GetTodayAdsCount() const
{
    // Goes by the date, whereas the ads of event dungeons are counted by the game day.
    return DailyUses(EDay::Date, {LastAdsTime, LastAdsDayCount}).Today();
}

UserShopCurrencyState UserShopCurrencyState::New(std::int32_t shopID)
{
    // The default time is the earliest one, which means that no ad has been watched.
    return Real(shopID, engine::DateTime());
}

UserShopCurrencyState UserShopCurrencyState::Real(std::int32_t shopID, engine::DateTime lastAdTime)
{
    return {.ShopID = shopID, .SetTime = engine::Clock::UtcNow(), .LastAdTime = lastAdTime};
}

UserShopEventDungeonState UserShopEventDungeonState::New(std::int32_t shopID)
{
    return {.ShopID = shopID, .SetTime = DateTimeHelper::Now()};
}

UserShopBossChallengeState UserShopBossChallengeState::New(std::int32_t shopID)
{
    return {.ShopID = shopID, .SetTime = DateTimeHelper::Now()};
}

UserShopGuildState UserShopGuildState::New(std::int32_t shopID)
{
    return {.ShopID = shopID, .SetTime = DateTimeHelper::Now()};
}

UserShopBoxState UserShopState::GetBoxState(std::int32_t boxID)
{
    return FindOrAdd(boxStateList, boxID, UserShopBoxState::New(boxID));
}

UserPickRandomBox UserShopState::GetPickRandomBox(std::int32_t boxID)
{
    return FindOrAdd(pickRandomBoxData, boxID, UserPickRandomBox::New(boxID));
}

UserShopCurrencyState UserShopState::GetCurrencyState(std::int32_t shopID)
{
    // Searches only shopCurrencyData; shopEventCurrencyData holds the same type but isn't looked
    // at here.
    return FindOrAdd(shopCurrencyData, shopID, UserShopCurrencyState::New(shopID));
}

UserShopStagePackageState UserShopState::GetStageState(std::int32_t shopID)
{
    return FindOrAdd(shopStagePackageData, shopID, UserShopStagePackageState::New(shopID));
}

UserShopHotDealState UserShopState::GetHotDealState(std::int32_t shopID)
{
    // The braces have no type of their own; the template takes it from the map. EndTime keeps its
    // default, the latest time, so a fresh deal has no end.
    return FindOrAdd(shopHotDealData, shopID, {.ShopID = shopID});
}

UserShopEventDungeonState UserShopState::GetEventDungeonState(std::int32_t shopID)
{
    return FindOrAdd(shopEventDungeonData, shopID, UserShopEventDungeonState::New(shopID));
}

UserShopBossChallengeState UserShopState::GetBossChallengeState(std::int32_t shopID)
{
    return FindOrAdd(shopBossChallengeData, shopID, UserShopBossChallengeState::New(shopID));
}

UserShopGuildState UserShopState::GetGuildState(std::int32_t shopID)
{
    return FindOrAdd(shopGuildData, shopID, UserShopGuildState::New(shopID));
}

UserPackageShopEachState UserShopState::GetPackageShopState(std::int32_t shopID)
{
    return FindOrAdd(shopPackageState.validList, shopID);
}

UserShopDailyShopEachState UserShopState::GetDailyMarketState(std::int32_t shopID)
{
    // A slot added here has no product drawn yet: PickShopProductID is -1.
    return FindOrAdd(shopDailyMarket.ValidList, shopID);
}

}
