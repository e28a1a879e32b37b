#pragma once

#include <cstdint>

namespace Tarnwick {

// What a cost button of the top bar stands for. Module points and resets are paid in battle only.
enum class ECostType : std::int32_t
{
    Stamina,
    Gem,
    Gold,
    ModulePoint,
    ModuleResetCount
};

}
