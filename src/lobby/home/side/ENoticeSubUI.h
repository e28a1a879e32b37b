#pragma once

#include "engine/Enumeration.h"

#include <cstdint>

namespace Tarnwick {

// The tabs of the notice popup.
ENGINE_ENUM(ENoticeSubUI, std::int32_t, "Tarnwick.ENoticeSubUI", None, Event, Normal);

}
