/*
 * Builds the per-kind event records by joining design rows with what the player's cache holds at
 * that moment. The constructors gather and group the data, and the TabNoti overrides and their
 * helpers only read it afterwards. Where the player has no saved record for a lucky draw or relay
 * quest event, a fresh one with the event's ID stands in, so callers need no check for absence.
 */
#include "features/events/core/EventUserInfos.h"

#include "gamedesign/tables/EventDailyQuestTable.h"
#include "gamedesign/tables/EventLuckyDrawTable.h"
#include "gamedesign/tables/EventRelayQuestTable.h"
#include "gamedesign/tables/ShopProductTable.h"
#include "user/rules/DailyUses.h"
#include "user/rules/DateTimeHelper.h"
#include "user/rules/QuestProgress.h"
#include "user/state/IUserCacheReader.h"

#include <algorithm>

namespace Tarnwick {

// Searches the pairs by their first half, the place, and returns the second half, the quest ID, of
// the first match. With the list (1, 501), (0, 502) the result is 502.
std::int32_t EachEventDailyQuestGroup::Pos0QuestID() const
{
    const auto headline = std::ranges::find(list, 0, &std::pair<std::int32_t, std::int32_t>::first);
    return headline != list.end() ? headline->second : -1;
}

EventDailyQuestUserInfo::EventDailyQuestUserInfo(const EventTable& row, const Tarnwick::UserEventData& userData,
                                                 CorvexSDK::RowList<EventDailyQuestTable> dailyQuests,
                                                 EventQuestPairGroup quests)
    : EventUserInfo(row, userData),
      questList(std::move(quests.questTable)),
      questUserDataList(std::move(quests.userDataList))
{
    for (const EventDailyQuestTable* quest : dailyQuests) {
        // Indexing creates the day's group on its first row, which fixes the order of the days.
        EachEventDailyQuestGroup& group = dayGroupList[quest->eventDate];
        // The list is empty only on a day's first row, since each row adds an entry below. Rows
        // for days 1, 1 and 2 thus make two groups, and the start time is worked out on the first
        // and third row.
        if (group.list.empty()) {
            group.day = quest->eventDate;
            group.startTime = DateTimeHelper::GetEventDailyQuestStartTime(userData.startTime, group.day);
        }
        group.list.emplace_back(quest->partPos, quest->questID);
    }
}

bool EventDailyQuestUserInfo::TabNoti() const
{
    // Only the day number is passed on; the check looks the group up again.
    return std::ranges::any_of(dayGroupList, [this](const auto& day) { return CheckAnyRewardable(day.first); });
}

bool EventDailyQuestUserInfo::CheckAnyRewardable(std::int32_t day) const
{
    // An unknown day counts as having no reward.
    const auto group = dayGroupList.find(day);
    return group != dayGroupList.end() && std::ranges::any_of(group->second.list, [this](const auto& place) {
               // A quest that is listed for the day but has no user record is skipped.
               const auto quest = questUserDataList.find(place.second);
               return quest != questUserDataList.end() && QuestProgress::FindRewardableStep(quest->second) != nullptr;
           });
}

std::vector<std::pair<std::int32_t, std::int32_t>> EventDailyQuestUserInfo::GetFirstPosQuestID() const
{
    // Days without a headline are included with quest ID -1, so callers must expect that value.
    std::vector<std::pair<std::int32_t, std::int32_t>> headlines;
    for (const auto& [day, group] : dayGroupList)
        headlines.emplace_back(day, group.Pos0QuestID());
    return headlines;
}

bool EventRelayShopUserInfo::TabNoti() const
{
    // The focus product is read before the sold-out test, so it must be set even when every step
    // has been bought.
    const EShopCostType costType = FocusShop->FocusProduct->costType;
    return !FocusShop->IsSoldOut() && (costType == EShopCostType::Free || costType == EShopCostType::AdView);
}

EventLuckyDrawUserInfo::EventLuckyDrawUserInfo(const EventTable& row, const Tarnwick::UserEventData& userData,
                                               const EventLuckyDrawTable& luckyDraw, const IUserCacheReader& player)
    : EventUserInfo(row, userData),
      eventLuckyDrawTable(luckyDraw),
      userLuckyDrawData{.eventID = row.ID},
      existRewardableItem(player.CheckPointStepRewardable(luckyDraw.pointID)),
      ticketCount(ResetCurrencyOf(player, luckyDraw.resetCurrencyID))
{
    const auto draws = player.GetEventLuckyDrawList();
    // Replaces the blank record from the initialiser list, which carries just the event ID.
    if (const auto known = draws.find(row.ID); known != draws.end())
        userLuckyDrawData = known->second;
}

EventRelayQuestUserInfo::EventRelayQuestUserInfo(const EventTable& row, const Tarnwick::UserEventData& userData,
                                                 const EventRelayQuestTable& relayQuest, const IUserCacheReader& player)
    : EventUserInfo(row, userData),
      eventRelayQuestTable(relayQuest),
      userRelayQuestData(UserEventRelayQuestData::New(row.ID))
{
    // Keeps the order of the row's quest IDs, one entry for each.
    for (const std::int32_t questID : relayQuest.questID)
        questData.push_back(player.GetUserEventQuestData(questID));
    const auto purchases = player.GetEventRelayQuestData();
    if (const auto known = purchases.find(row.ID); known != purchases.end())
        userRelayQuestData = known->second;
}

bool EventRelayQuestUserInfo::CheckAnyRewardQuest() const
{
    return QuestProgress::CheckAnyRewardable(questData);
}

bool EventRelayQuestUserInfo::CheckCanAdView() const
{
    // The stored time and count go in together, as the count belongs to the day of that time. An
    // advert needs both a use left today and a finished cool time.
    const DailyUses ads(EDay::Date, {userRelayQuestData.adViewTime, userRelayQuestData.adViewCount});
    return ads.Left(eventRelayQuestTable.adMaxCount) > 0 && ads.IsReady(eventRelayQuestTable.adCoolTime);
}

std::int32_t ResetCurrencyOf(const IUserCacheReader& player, std::int32_t currencyID)
{
    // The local keeps the currencies at hand while the iterator into them is in use. A currency
    // the player has never held counts as 0.
    const auto currencies = player.GetResetCurrency();
    const auto held = currencies->find(currencyID);
    return held != currencies->end() ? held->second->Count : 0;
}

}
