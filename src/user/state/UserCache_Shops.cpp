/*
 * Holds the purchase state of each kind of shop, mostly as maps by shop ID. List updates overwrite
 * the entries they name and keep the others; the daily market and packages instead hold one state
 * with a list of slots inside. Some lookups by shop hand out a new state when none is held, and
 * the non-const ones store it too. Wish lists for random boxes are kept by box ID.
 */
#include "gamedesign/tables/EventTable.h"
#include "user/rules/Design.h"
#include "user/state/UserCache.h"

#include <algorithm>

namespace Tarnwick {
namespace {

// Works for any state with a ShopID field. The entry is replaced whole, and if an ID occurs twice
// in the list, the later one wins.
template <class State>
void Merge(UserCache::ByID<State>& states, const std::vector<State>& updates)
{
    for (const State& update : updates)
        states[update.ShopID] = update;
}

// Returns by value and stores nothing; keeping a new state is up to the caller.
UserShopCurrencyState FindOrNew(const UserCache::ByID<UserShopCurrencyState>& states, std::int32_t shopID)
{
    const auto state = states.find(shopID);
    return state != states.end() ? state->second : UserShopCurrencyState::New(shopID);
}

}

// Gathers the shop states for one reader. The relay shops are not among them and are reached
// through TryGetEventShopRelay or GetRelayShopState.
UserShopState UserCache::GetUserShop() const
{
    return {
        .boxStateList = m_shopBoxState,
        .pickRandomBoxData = m_pickRandomBox,
        .shopCurrencyData = m_shopCurrencyState,
        .shopStagePackageData = m_shopStagePackageState,
        .shopHotDealData = m_shopHotDealState,
        .shopEventDungeonData = m_shopEventDungeonShopState,
        .shopEventCurrencyData = m_eventCurrencyShopState,
        .shopBossChallengeData = m_shopBossChallengeShopState,
        .shopGuildData = m_shopGuildState,
        .shopPackageState = m_shopPackageState,
        .shopDailyMarket = m_shopDailyShopState,
    };
}

bool UserCache::TryGetEventShopRelay(std::int32_t eventID, UserShopCurrencyState& userShopData) const
{
    // Cleared before the lookups, so the caller gets a default state with a false result and not
    // leftovers of an earlier call.
    userShopData = {};
    const EventTable* event = nullptr;
    const ShopTable* shop = nullptr;
    // For a relay event, eventValue is the ID of its shop. The order of the tests matters, as
    // event may be read only after it was found.
    if (!Design().TryFindEventTable(eventID, event) || event->eventType != EEventType::RelayShop ||
        !Design().TryFindShopTable(event->eventValue, shop))
        return false;
    userShopData = FindOrNew(m_shopEventRelay, shop->ID);
    return true;
}

// Tells apart an unknown shop, which gives false and a default state, from a known one without a
// record, which gives true and a new state for that shop.
bool UserCache::TryGetEventCurrencyShopState(std::int32_t shopID, UserShopCurrencyState& userShopData) const
{
    const ShopTable* shop = nullptr;
    const bool isFound = Design().TryFindShopTable(shopID, shop);
    userShopData = isFound ? FindOrNew(m_eventCurrencyShopState, shopID) : UserShopCurrencyState();
    return isFound;
}

UserShopCurrencyState UserCache::GetRelayShopState(std::int32_t shopID)
{
    // The right side of an assignment is evaluated first, so FindOrNew looks before operator[]
    // inserts an entry. The other way round, it would find the inserted default and never make a
    // new state.
    return m_shopEventRelay[shopID] = FindOrNew(m_shopEventRelay, shopID);
}

UserShopCurrencyState UserCache::GetEventCurrencyShopState(std::int32_t shopID)
{
    // Stores a missing state in the same way, unlike TryGetEventCurrencyShopState, which leaves
    // the map unchanged.
    return m_eventCurrencyShopState[shopID] = FindOrNew(m_eventCurrencyShopState, shopID);
}

// True when the box exists and the user has no wish list for it or has left a wish open. An
// unknown box gives false.
bool UserCache::CheckLackWishList(std::int32_t shopBoxID) const
{
    const ShopRandomBoxTable* box = nullptr;
    if (!Design().TryFindShopBox(shopBoxID, box))
        return false;
    const auto wishes = m_pickRandomBox.find(shopBoxID);
    // A wish counts as open only if both its ItemID and Value are zero. A recorded list with no
    // entries at all has no open wish and gives false.
    return wishes == m_pickRandomBox.end() ||
           std::ranges::any_of(wishes->second.PickDataList,
                               [](const RandomBoxPickData& wish) { return wish.ItemID == 0 && wish.Value == 0; });
}

void UserCache::UpdateShopBoxState(const UserShopBoxState& updateShopBoxState)
{
    m_shopBoxState[updateShopBoxState.ShopRandomBoxID] = updateShopBoxState;
}

void UserCache::UpdatePickRandomBox(const ByID<UserPickRandomBox>& updatePickRandomBox)
{
    // Each named box gets its new wish list whole; the lists of other boxes stay.
    for (const auto& [boxID, wishes] : updatePickRandomBox)
        m_pickRandomBox[boxID] = wishes;
}

void UserCache::UpdateShopCurrencyState(const std::vector<UserShopCurrencyState>& updateList)
{
    Merge(m_shopCurrencyState, updateList);
}

void UserCache::UpdateShopEventRelay(const std::vector<UserShopCurrencyState>& updateList)
{
    Merge(m_shopEventRelay, updateList);
}

void UserCache::UpdateEventCurrencyShopState(const std::vector<UserShopCurrencyState>& updateList)
{
    Merge(m_eventCurrencyShopState, updateList);
}

void UserCache::UpdateShopStage(const std::vector<UserShopStagePackageState>& updateList)
{
    Merge(m_shopStagePackageState, updateList);
}

void UserCache::UpdateShopHotDeal(const std::vector<UserShopHotDealState>& updateList)
{
    Merge(m_shopHotDealState, updateList);
}

void UserCache::UpdateShopEventDungeon(const std::vector<UserShopEventDungeonState>& updateList)
{
    Merge(m_shopEventDungeonShopState, updateList);
}

void UserCache::UpdateShopBossChallenge(const std::vector<UserShopBossChallengeState>& updateList)
{
    Merge(m_shopBossChallengeShopState, updateList);
}

void UserCache::UpdateShopGuild(const std::vector<UserShopGuildState>& updateList)
{
    Merge(m_shopGuildState, updateList);
}

// The set time and reset count are always taken over, even with an empty slot list. Slots are
// matched by ShopID, and those not named in the update stay.
void UserCache::UpdateShopDailyMarket(const UserShopDailyShopState& updateValue)
{
    m_shopDailyShopState.SetTime = updateValue.SetTime;
    m_shopDailyShopState.ResetCount = updateValue.ResetCount;
    std::vector<UserShopDailyShopEachState>& slots = m_shopDailyShopState.ValidList;
    for (const UserShopDailyShopEachState& update : updateValue.ValidList) {
        const auto slot = std::ranges::find(slots, update.ShopID, &UserShopDailyShopEachState::ShopID);
        if (slot == slots.end()) {
            slots.push_back(update);
            continue;
        }
        // A held slot takes over only these three fields, while a new one is stored whole above.
        slot->LastAdTime = update.LastAdTime;
        slot->TotalBuyCount = update.TotalBuyCount;
        slot->PickShopProductID = update.PickShopProductID;
    }
}

// Takes over the three set times, then replaces or appends slots by ShopID. Slots that the update
// leaves out are kept.
void UserCache::UpdateShopPackage(const UserPackageShopState& updateValue)
{
    m_shopPackageState.SetTimeDaily = updateValue.SetTimeDaily;
    m_shopPackageState.SetTimeWeekly = updateValue.SetTimeWeekly;
    m_shopPackageState.SetTimeMonthly = updateValue.SetTimeMonthly;
    std::vector<UserPackageShopEachState>& slots = m_shopPackageState.validList;
    for (const UserPackageShopEachState& update : updateValue.validList) {
        const auto slot = std::ranges::find(slots, update.ShopID, &UserPackageShopEachState::ShopID);
        if (slot == slots.end()) {
            slots.push_back(update);
            continue;
        }
        // Has to be worked out before the assignment below, which overwrites the held time. An
        // update older than the held slot is still taken, but with its buy count set to zero; with
        // equal times the count stays as sent.
        const bool isOutdated = update.UpdateTime < slot->UpdateTime;
        *slot = update;
        if (isOutdated)
            slot->TotalBuyCount = 0;
    }
}

}
