#pragma once

#include "engine/Enumeration.h"

#include <cstdint>

namespace Tarnwick {

// The graphics quality that the player chose.
ENGINE_ENUM(EQualityType, std::int32_t, "Tarnwick.EQualityType", High, Medium, Low, EOE);

}
