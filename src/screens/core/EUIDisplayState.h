#pragma once

#include "engine/Enumeration.h"

#include <cstdint>

namespace Tarnwick {

// How a control looks. It takes clicks in every state; the screens decide what they do.
ENGINE_ENUM(EUIDisplayState, std::int32_t, "Tarnwick.EUIDisplayState", Normal, Disable,
            NonCondition); // something that it takes is lacking

}
