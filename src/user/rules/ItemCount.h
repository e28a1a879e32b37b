#pragma once

#include <algorithm>
#include <cstdint>
#include <limits>

namespace Tarnwick {

// Counts are 32 bits wide: sums and products of them are made in 64 bits and end at the highest count.
constexpr std::int32_t ToItemCount(std::int64_t count)
{
    return static_cast<std::int32_t>(std::clamp<std::int64_t>(count, std::numeric_limits<std::int32_t>::min(),
                                                              std::numeric_limits<std::int32_t>::max()));
}

}
