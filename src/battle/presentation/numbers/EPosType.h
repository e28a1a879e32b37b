#pragma once

#include "engine/Enumeration.h"

#include <cstdint>

namespace Tarnwick::UI {

// The nine places to which a damage number is set off, and five of them those of its images.
ENGINE_ENUM(EPosType, std::int32_t, "Tarnwick.UI.DamageUIHandler+EPosType", Center, Up, Down, Left, LeftUp, LeftDown,
            Right, RightUp, RightDown, EOE);

}
