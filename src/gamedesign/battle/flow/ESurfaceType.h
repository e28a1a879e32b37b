#pragma once

#include "engine/Enumeration.h"

#include <cstdint>

// The navigation surfaces of a map, by the size of who walks on them: MapController::ESurfaceType.
ENGINE_ENUM(ESurfaceType, std::int32_t, "MapController+ESurfaceType", Small, Big, EOE);
