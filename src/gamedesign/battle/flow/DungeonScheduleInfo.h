#pragma once

#include "engine/DateTime.h"

#include <optional>

namespace Tarnwick {

// What a battle knows of a dungeon that is open only for a time.
struct DungeonScheduleInfo
{
    std::optional<engine::DateTime> dungeonCloseTime; // by the game clock
};

}
