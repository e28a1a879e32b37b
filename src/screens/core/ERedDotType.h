#pragma once

#include <cstdint>

namespace Tarnwick {

// The look of a red dot.
enum class ERedDotType : std::int32_t
{
    Off,
    Normal,
    EquipRecommend,
    Upgrade1,
    Upgrade2
};

}
