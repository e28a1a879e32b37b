#pragma once

#include "engine/DateTime.h"
#include "engine/OrderedMap.h"
#include "gamedesign/tables/BuffBenefitTable.h"
#include "user/records/HeldRecords.h"

#include <cstdint>
#include <optional>
#include <string_view>
#include <vector>

struct DungeonTable;
struct EventDungeonModeTable;
struct ItemKeyTable;

namespace Tarnwick {

struct EntryBuffState;
struct UserEventDungeonAdsData;
struct UserEventDungeonModeData;
struct UserItemKeyData;

// Which event dungeons run, what their entry costs, and how many coins a day may bring. A mode's ID is also that of its
// dungeon.
namespace EventDungeonRules {

// What a mode's entry costs.
struct KeyPrice
{
    const DungeonTable* dungeon = nullptr;
    const ItemKeyTable* key = nullptr;
    std::int32_t count = 0;
};

// The same, with the keys that the player has today.
struct KeyState : KeyPrice
{
    std::int32_t held = 0;

    bool IsEnough() const { return held >= count; }
};

// The log's lines for an ID without a row, and for a value that makes no sense.
void ReportMissing(std::int32_t id);
void ReportWrong(std::string_view value);

// Of all modes, in the order of their table.
std::vector<const EventDungeonModeTable*> RunningSeasons();
// Null between a mode's seasons; also, with a line in the log, for a mode that has none.
const EventDungeonModeTable* RunningSeason(std::int32_t modeID);
// The latest time for no seasons.
engine::DateTime EarliestEnd(const std::vector<const EventDungeonModeTable*>& seasons);

// These log what is missing.
const DungeonTable* FindDungeon(std::int32_t modeID);
std::optional<KeyPrice> FindKeyPrice(std::int32_t modeID);
// A player without a record has the daily amount.
std::optional<KeyState> FindKeyState(std::int32_t modeID, const HeldRecords<std::int32_t, UserItemKeyData>& keys);

// An empty record for a player who has watched none.
UserEventDungeonAdsData AdsOf(std::int32_t modeID,
                              const engine::OrderedMap<std::int32_t, UserEventDungeonAdsData>& records);

// When the next advert pays an entry.
engine::DateTime AdReadyTime(const EventDungeonModeTable& season, const UserEventDungeonAdsData& ads);

std::int32_t TodayHarvest(const UserEventDungeonModeData& coins);

struct CoinLimit
{
    std::int64_t amount = 0;
    bool isBuffed = false;
};
CoinLimit DailyCoinLimit(const engine::OrderedMap<EEntryBuffType, EntryBuffState>& buffs);

}
}
