/*
 * Keeps the user's progress in events and battle passes and answers whether an event dungeon can
 * be entered now. Updates by ID are merged: the given entries overwrite their counterparts and the
 * others stay. An event that starts anew first has its old quest or stage progress dropped by
 * ForgetEvent. A repeated lucky draw record waits for a second call to bring its remaining count,
 * and roulette records are merged on two levels, by event type and by the spin counts inside.
 */
#include "engine/Log.h"
#include "engine/text/Format.h"
#include "gamedesign/tables/BattlePassTable.h"
#include "gamedesign/tables/DungeonTable.h"
#include "gamedesign/tables/EventDungeonModeTable.h"
#include "gamedesign/tables/EventStageTable.h"
#include "gamedesign/tables/EventTable.h"
#include "resources/lookups/RowSearch.h"
#include "user/rules/DateTimeHelper.h"
#include "user/rules/Design.h"
#include "user/rules/EventDungeonRules.h"
#include "user/state/UserCache.h"

namespace Tarnwick {
namespace {

template <class Key, class Record>
void Replace(engine::OrderedMap<Key, Record>& held, const engine::OrderedMap<Key, Record>& updates)
{
    for (const auto& [key, update] : updates)
        held[key] = update;
}

bool CanEnterByAd(const EventDungeonModeTable& season, const UserEventDungeonAdsData& views)
{
    // The ready time must lie strictly in the past and today's views must be below the maximum.
    // With adMaxCount at 3, views of 0 to 2 allow entry and 3 does not.
    return EventDungeonRules::AdReadyTime(season, views) < DateTimeHelper::Now() &&
           views.GetTodayViewCount() < season.adMaxCount;
}

}

UserCache::ByID<UserBattlePassData> UserCache::GetBattlePassList() const
{
    // Works on a copy, so m_battlePass itself stays unchanged. emplace does not touch an existing
    // key, so stored passes win and only table rows without a record get an initial one.
    ByID<UserBattlePassData> passes = m_battlePass;
    for (const BattlePassTable* row : BattlePassTable::FindAll())
        passes.emplace(row->ID, UserBattlePassData::VirtualInitData(row->ID));
    return passes;
}

UserCache::ByID<UserEventData> UserCache::GetEventList() const
{
    return m_event;
}

UserEventDungeonModeData UserCache::GetEventDungeonModeData() const
{
    return m_eventDungeonMode;
}

UserCache::ByID<UserEventDungeonAdsData> UserCache::GetEventDungeonAdsData() const
{
    return m_eventDungeonAdsDatas;
}

UserCache::ByID<UserEventRelayQuestData> UserCache::GetEventRelayQuestData() const
{
    return m_eventRelayQuest;
}

UserCache::ByID<UserEventLuckyDrawData> UserCache::GetEventLuckyDrawList() const
{
    return m_eventLuckyDraw;
}

std::optional<UserRouletteInfoData> UserCache::GetRouletteInfo(EEventType eventType) const
{
    const auto roulette = m_RouletteInfo.find(eventType);
    return roulette != m_RouletteInfo.end() ? std::optional(roulette->second) : std::nullopt;
}

void UserCache::ResetRouletteInfo(EEventType eventType)
{
    // An event type without a record stays absent; operator[] would create one here.
    if (auto roulette = m_RouletteInfo.find(eventType); roulette != m_RouletteInfo.end())
        roulette.value().Reset();
}

UserCache::ByID<std::int32_t> UserCache::GetItemETCInfo() const
{
    return m_ItemETCInfoData;
}

bool UserCache::CheckCanEnterEventDungeon() const
{
    for (const EventDungeonModeTable* season : EventDungeonRules::RunningSeasons()) {
        if (!CheckSatisfyCondition(season->conditionType, season->conditionValue))
            continue;
        const std::optional<EventDungeonRules::KeyPrice> price = EventDungeonRules::FindKeyPrice(season->ID);
        if (!price)
            return false;
        const auto keys = m_keyList.find(price->key->ID);
        const UserItemKeyData* held = keys != m_keyList.end() ? keys->second.get() : nullptr;
        // Either enough keys for today or an available ad entry is sufficient, and the ad rule is
        // looked at only when the keys fall short. held is null for a key without a record, so
        // GetTodayCount has only the key's row to go by.
        if (UserItemKeyData::GetTodayCount(held, *price->key) >= price->count ||
            CanEnterByAd(*season, EventDungeonRules::AdsOf(season->ID, m_eventDungeonAdsDatas)))
            return true;
    }
    return false;
}

void UserCache::UpdateBattlePassInfo(const ByID<UserBattlePassData>& updateValue)
{
    Replace(m_battlePass, updateValue);
}

void UserCache::UpdateEventInfo(const ByID<UserEventData>& updateValue)
{
    for (const auto& [eventID, update] : updateValue) {
        const auto held = m_event.find(eventID);
        // A start after the held end marks a new run of the same event. If the held run ends on
        // day 10, an update starting on day 12 clears the old progress, while one starting on day
        // 5 only changes the record. This has to happen before Replace, which overwrites the end
        // time being compared.
        if (held != m_event.end() && update.startTime > held->second.endTime)
            ForgetEvent(eventID);
    }
    Replace(m_event, updateValue);
}

void UserCache::ForgetEvent(std::int32_t eventID)
{
    const EventTable* row = nullptr;
    if (!Design().TryFindEventTable(eventID, row))
        return;
    if (row->eventType == EEventType::DailyQuest || row->eventType == EEventType::ActiveDailyQuest) {
        // The quests are reached through the row's eventValue and only their IDs are erased, so
        // other entries of m_eventQuest keep their progress.
        for (const auto& [questID, quest] : GetUserEventQuest(row->eventValue).questTable)
            m_eventQuest.erase(questID);
    }
    // Stays null for other event types, which makes the method return below without touching the
    // stage states.
    const EventStageTable* chapter =
        row->eventType == EEventType::EventStage ? EventStageTable::Find(row->eventValue) : nullptr;
    IUtilFunction::Rows<DungeonTable> stages;
    if (chapter == nullptr || !Design().TryFindDungeons(DungeonTable::DungeonType::EventStage, stages))
        return;
    for (const DungeonTable* stage : stages) {
        // States are keyed by group and step level. The stage list covers all event stages, so
        // without this test the progress of other chapters' groups would be lost too.
        if (stage->groupLevel == chapter->groupLevel)
            m_eventDungeonStates.erase({stage->groupLevel, stage->stepLevel});
    }
}

void UserCache::UpdateEventRelayQuest(const UserEventRelayQuestData& updateValue)
{
    m_eventRelayQuest[updateValue.eventID] = updateValue;
}

void UserCache::UpdateEventRelayQuestInfo(const ByID<UserEventRelayQuestData>& updateValue)
{
    Replace(m_eventRelayQuest, updateValue);
}

void UserCache::UpdateEventDungeonMode(const UserEventDungeonModeData& updateValue)
{
    m_eventDungeonMode = updateValue;
}

void UserCache::UpdateEventDungeonAds(const ByID<UserEventDungeonAdsData>& updateValue)
{
    Replace(m_eventDungeonAdsDatas, updateValue);
}

void UserCache::UpdateEventLuckyDraw(const ByID<UserEventLuckyDrawData>& updateValue)
{
    for (const auto& [eventID, update] : updateValue) {
        // A first record keeps the remaining count it came with. A repeated one is set to 0 until
        // UpdateEventLuckyDrawRemainCount supplies the number, so that call has to come after this
        // one or its value is lost.
        auto [draw, isNew] = m_eventLuckyDraw.insert_or_assign(eventID, update);
        if (!isNew)
            draw.value().remainCount = 0; // the answer to a draw brings it afterwards
    }
}

void UserCache::UpdateEventLuckyDrawRemainCount(std::int32_t eventID, std::int32_t remainCount)
{
    auto draw = m_eventLuckyDraw.find(eventID);
    // A count for an unknown draw is logged and dropped; no record is created for it.
    if (draw == m_eventLuckyDraw.end())
        return engine::Log::Error("Event lucky draw remain count not found");
    draw.value().remainCount = remainCount;
}

void UserCache::UpdateItemETCInfoData(const ByID<std::int32_t>& updateValue)
{
    Replace(m_ItemETCInfoData, updateValue);
}

void UserCache::UpdateRouletteInfoData(const engine::OrderedMap<EEventType, UserRouletteInfoData>& updateValue)
{
    for (const auto& [eventType, update] : updateValue) {
        UserRouletteInfoData& held = m_RouletteInfo[eventType];
        UserRouletteInfoData merged = update;
        // The held spin counts are moved over and then overwritten key by key, while the other
        // fields come from the update. Held counts {1: 3, 2: 5} with an update of {2: 6} end as
        // {1: 3, 2: 6}.
        merged.LimitSpinCount = std::move(held.LimitSpinCount);
        Replace(merged.LimitSpinCount, update.LimitSpinCount);
        held = std::move(merged);
    }
}

}
