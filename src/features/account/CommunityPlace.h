#pragma once

#include "engine/Enumeration.h"

#include <cstdint>

namespace Tarnwick {

// Where the game's players meet outside it.
ENGINE_ENUM(CommunityPlace, std::int32_t, "Tarnwick.CommunityPlace", Twitter, Discord, Instagram, Facebook, Youtube,
            NaverLounge);

}
