#pragma once

#include "engine/Enumeration.h"

#include <cstdint>

namespace Tarnwick {

// What the network's overlay shows.
ENGINE_ENUM(ENetStateType, std::int32_t, "Tarnwick.ENetStateType", None, Loading);

}
