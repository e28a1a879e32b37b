#pragma once

#include "engine/Enumeration.h"

#include <cstdint>

namespace Tarnwick {

// Where the items of a result grid come from.
ENGINE_ENUM(EResultGirdType, std::int32_t, "Tarnwick.EResultGirdType", MergeResult, Recycle, Reward, ShopProduct);

}
