#pragma once

#include "gamedesign/battle/flow/DungeonScheduleInfo.h"

#include <optional>

namespace Tarnwick {

// What the game master holds from a stage's entry for the battle's activation.
struct Cache2InGame
{
    std::optional<DungeonScheduleInfo> dungeonScheduleInfo;

    void UpdateDungeonScheduleInfo(engine::DateTime closeTime) { dungeonScheduleInfo = DungeonScheduleInfo{closeTime}; }
    void Clear() { dungeonScheduleInfo.reset(); }
};

}
