#pragma once

#include "engine/Enumeration.h"

// DungeonTable names it as its own member type.
ENGINE_ENUM(DungeonType, std::int32_t, "DungeonTable+DungeonType", MainStage = 0, TempType1, BossChallenge, Defence,
            TempType2, HardStage, GoldRush, EventStage, CandyDrop);
