#pragma once

#include "engine/Enumeration.h"

#include <cstdint>

namespace Tarnwick {

ENGINE_ENUM(ENotificationPermission, std::int32_t, "Tarnwick.ENotificationPermission", Pending, Granted, Denied);

}
