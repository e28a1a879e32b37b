/*
 * Holds what the event dungeon screens share: a fixed table from dungeon type to help page and
 * record text, and the texts for keys, ads and time left. Both count texts go through CountText
 * and so follow the same colour rule.
 */
#include "features/stage/dungeons/EventDungeonParts.h"

#include "gamedesign/tables/DungeonTable.h"
#include "gamedesign/tables/EventDungeonModeTable.h"
#include "gamedesign/tables/ItemKeyTable.h"
#include "user/convert/StringConvert.h"
#include "user/convert/StringKey.h"
#include "user/records/UserEvents.h"

namespace Tarnwick::UI::EventDungeonParts {

namespace {

using DungeonType = DungeonTable::DungeonType;

// recordText is a key, not finished text; the caller translates it.
constexpr std::pair<DungeonType, Kind> Kinds[] = {
    {DungeonType::GoldRush, {EHelpCenter::GoldRush, "[UI_EVENTMODEDUNGEON_BEST_KILL_COUNT_TEXT]"}},
    {DungeonType::Defence, {EHelpCenter::Defence, "[UI_EVENTMODEDUNGEON_WAVECOUNT_TEXT]"}},
    {DungeonType::CandyDrop, {EHelpCenter::CandyDrop, "[DUNGEON_EVENTMODEDUNGEON_BEST_CANDY_COUNT_NAME]"}},
};

std::string CountText(std::int32_t count, std::int32_t full)
{
    // 1 of 3 gives a red 1, while 3 of 3 and also 4 of 3 stay plain.
    return engine::Format(count < full ? "<color=#E03155>{0}</color> / {1}" : "{0} / {1}", count, full);
}

}

const Kind* KindOf(const DungeonTable& dungeon)
{
    // Bound by reference on purpose: the returned pointer leads into Kinds, which lasts for the
    // whole run, and a copy would be gone after the loop.
    for (const auto& [type, kind] : Kinds) {
        if (type == dungeon.type)
            return &kind;
    }
    EventDungeonRules::ReportWrong(engine::EnumerationText(dungeon.type));
    return nullptr;
}

std::string KeysText(const EventDungeonRules::KeyState& keys)
{
    return CountText(keys.held, keys.key->resetKeyCount);
}

std::string AdsLeftText(const EventDungeonModeTable& season, const UserEventDungeonAdsData& ads)
{
    // Counts what is left, not what was watched: with a maximum of 3 and one view today it reads
    // "2 / 3" with a red 2.
    return CountText(season.adMaxCount - ads.GetTodayViewCount(), season.adMaxCount);
}

std::string TimeLeftText(engine::TimeSpan left)
{
    return StringConvert::BuildRemainTimeText(left, StringKey::Time::RemainTimeTextForm);
}

}
