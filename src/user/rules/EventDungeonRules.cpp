/*
 * Works out which event dungeon seasons run, what an entry costs and whether the player's keys
 * cover it, when the next advert pays, and how many coins a day may bring. The entry cost is found
 * in steps, from dungeon to consume row to key to the player's count, and the search ends at the
 * first step that fails. Nothing is kept between calls: the player's records come in as arguments
 * and the design rows from the look-ups.
 */
#include "user/rules/EventDungeonRules.h"

#include "engine/Log.h"
#include "engine/text/Format.h"
#include "gamedesign/tables/ConsumeTable.h"
#include "gamedesign/tables/EventDungeonModeTable.h"
#include "gamedesign/tables/GlobalRuleTable.h"
#include "gamedesign/tables/ItemKeyTable.h"
#include "resources/lookups/RowSearch.h"
#include "user/records/UserEvents.h"
#include "user/records/UserItems.h"
#include "user/records/UserStages.h"
#include "user/records/UserSubscriptions.h"
#include "user/rules/DailyUses.h"
#include "user/rules/DateTimeHelper.h"
#include "user/rules/Design.h"

namespace Tarnwick::EventDungeonRules {

void ReportMissing(std::int32_t id)
{
    engine::Log::Error(engine::Format("{0}가 유효하지 않습니다.", id));
}

void ReportWrong(std::string_view value)
{
    engine::Log::Error(engine::Format("{0}이 올바르지 않습니다.", value));
}

std::vector<const EventDungeonModeTable*> RunningSeasons()
{
    // The time is read once, so that all seasons are judged at the same moment.
    const engine::DateTime now = DateTimeHelper::Now();
    std::vector<const EventDungeonModeTable*> running;
    for (const auto seasons : EventDungeonModeTable::FindGroupAll()) {
        for (const EventDungeonModeTable* season : seasons) {
            if (IsRunning(*season, &EventDungeonModeTable::startTime, &EventDungeonModeTable::endTime, now))
                running.push_back(season);
        }
    }
    return running;
}

const EventDungeonModeTable* RunningSeason(std::int32_t modeID)
{
    IUtilFunction::RowList<EventDungeonModeTable> seasons;
    const EventDungeonModeTable* season = nullptr;
    // The list serves only to tell a mode without seasons, which is logged, from one that is
    // merely between two of them, which is not.
    if (Design().TryFindEventDungeon(modeID, seasons))
        Design().TryFindEventDungeonModeNow(modeID, season);
    else
        engine::Log::Error(engine::Format("{0}가 올바르지 않습니다.", modeID));
    return season;
}

engine::DateTime EarliestEnd(const std::vector<const EventDungeonModeTable*>& seasons)
{
    // Starting from the latest time lets the first season's end replace it, and leaves it as the
    // answer for an empty list.
    engine::DateTime end = engine::DateTime::Largest();
    for (const EventDungeonModeTable* season : seasons)
        end = std::min(end, DungeonScheduleData::New(*season).closeTime);
    return end;
}

const DungeonTable* FindDungeon(std::int32_t modeID)
{
    const DungeonTable* dungeon = nullptr;
    if (!Design().TryFindDungeon(modeID, dungeon))
        ReportMissing(modeID);
    return dungeon;
}

std::optional<KeyPrice> FindKeyPrice(std::int32_t modeID)
{
    KeyPrice price{.dungeon = FindDungeon(modeID)};
    // FindDungeon has already logged the missing row, so no second line is written here.
    if (price.dungeon == nullptr)
        return std::nullopt;
    IUtilFunction::RowList<ConsumeTable> costs;
    if (!Design().TryFindConsume(price.dungeon->consumeID, costs)) {
        ReportMissing(price.dungeon->consumeID);
        return std::nullopt;
    }
    // Only the first consume row counts: its value_1 is the key's ID and its count the price of
    // one entry.
    if (!Design().TryFindKey(costs.front()->value_1, price.key)) {
        ReportMissing(costs.front()->value_1);
        return std::nullopt;
    }
    price.count = costs.front()->count;
    return price;
}

std::optional<KeyState> FindKeyState(std::int32_t modeID, const HeldRecords<std::int32_t, UserItemKeyData>& keys)
{
    const std::optional<KeyPrice> price = FindKeyPrice(modeID);
    if (!price)
        return std::nullopt;
    const auto found = keys.find(price->key->ID);
    const UserItemKeyData* record = found != keys.end() ? found->second.get() : nullptr;
    // A record is read as today's count only for a key with a daily reset; another reset type is
    // logged and gives no state. Without a record the reset type is not looked at.
    if (record != nullptr && price->key->keyResetType != EResetPeriodType::Daily) {
        ReportWrong(engine::EnumerationText(price->key->keyResetType));
        return std::nullopt;
    }
    return KeyState{*price, UserItemKeyData::GetTodayCount(record, *price->key)};
}

UserEventDungeonAdsData AdsOf(std::int32_t modeID,
                              const engine::OrderedMap<std::int32_t, UserEventDungeonAdsData>& records)
{
    const auto found = records.find(modeID);
    // The fallback still carries the mode's ID, so the caller can use it like a stored record.
    return found != records.end() ? found->second : UserEventDungeonAdsData{.stageID = modeID};
}

engine::DateTime AdReadyTime(const EventDungeonModeTable& season, const UserEventDungeonAdsData& ads)
{
    // Adverts are counted by game day, which turns at the reset hour and not at midnight.
    return DailyUses(EDay::GameDay, {ads.adViewTime, ads.adViewCount}).ReadyTime(season.adCoolTime);
}

std::int32_t TodayHarvest(const UserEventDungeonModeData& coins)
{
    return DailyUses(EDay::GameDay, {coins.updateTime, coins.harvestAmount}).Today();
}

CoinLimit DailyCoinLimit(const engine::OrderedMap<EEntryBuffType, EntryBuffState>& buffs)
{
    const std::int64_t plain = Design().GetGlobalRuleValue(EGlobalRuleID::EVENTDUNGEONCOIN_DAILY_LIMIT_COUNT);
    const auto buff = buffs.find(EEntryBuffType::AddEventModePointLimit);
    // The buff adds to the plain limit and does not replace it: a limit of 1000 with a buff of 200
    // gives 1200, marked as buffed.
    return buff != buffs.end() ? CoinLimit{plain + buff->second.Value, true} : CoinLimit{plain, false};
}

}
