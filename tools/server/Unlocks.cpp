// Which contents of the lobby are open to the player.

#include "gamedesign/tables/ContentsUnlockTable.h"
#include "server/Guilds.h"
#include "server/Lists.h"
#include "server/Turn.h"

namespace LocalServer {

using namespace Tarnwick;

// Tests each unlock row's condition against the player's current state and collects the IDs of
// those that hold, in the order of the rows. Nothing is remembered between calls, so contents
// close again if their condition stops holding.
bool Turn::IsMet(EConditionType condition, std::int32_t value) const
{
    // The value is a stage ID only for the three dungeon conditions; the others ignore this
    // result.
    const auto* stage = FindIn(player.stages.StageList, &Shared::CStageInfo::StageID, value);
    switch (condition) {
    case EConditionType::AccountLevel:
        return AccountLevel() >= value;
    case EConditionType::PlayDungeonCount:
        return player.eternal.TotalPlayCnt >= value;
    case EConditionType::Attendance:
        return player.eternal.AttendanceCnt >= value;
    case EConditionType::FirstPlayDungeonID:
        return stage != nullptr && stage->PlayCount > 0;
    case EConditionType::ClearDungeonID:
        return stage != nullptr && stage->ClearCount > 0;
    case EConditionType::DefeatDungeonID:
        // Needs a play without a clear: 3 plays with 2 clears pass, 2 with 2 do not.
        return stage != nullptr && stage->ClearCount < stage->PlayCount;
    case EConditionType::GuildLevel: {
        const std::int32_t level = Guilds::OwnLevel(*this);
        // Level 0 fails even when the value is 0.
        return level > 0 && level >= value;
    }
    default: // no request changes the others
        return false;
    }
}

std::vector<std::int32_t> Turn::Unlocked() const
{
    std::vector<std::int32_t> ids;
    for (const ContentsUnlockTable* row : rows.FindAll<ContentsUnlockTable>()) {
        if (IsMet(row->conditionType, row->value))
            ids.push_back(row->ID);
    }
    return ids;
}

}
