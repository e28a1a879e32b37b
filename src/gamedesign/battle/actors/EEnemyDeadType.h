#pragma once

#include "engine/Enumeration.h"

#include <cstdint>

namespace Tarnwick {

// How a monster dies.
ENGINE_ENUM(EEnemyDeadType, std::int32_t, "Tarnwick.EEnemyDeadType", Knockout = 0, Dead = 1, Dissolve = 2);

}
