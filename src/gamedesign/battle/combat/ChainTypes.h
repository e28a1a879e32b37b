#pragma once

#include "engine/Enumeration.h"

#include <cstdint>

// Whom a chain strikes next: ChainDispatcherData::EPriorityType.
ENGINE_ENUM(EChainPriorityType, std::int32_t, "ChainDispatcherData+EPriorityType", Random = 0, LowestHP = 1,
            HighestHP = 2, Closest = 3);

// How a link of a chain looks: ChainLinkData::EEffectType.
ENGINE_ENUM(EChainEffectType, std::int32_t, "ChainLinkData+EEffectType", Fly = 0, Line = 1);
