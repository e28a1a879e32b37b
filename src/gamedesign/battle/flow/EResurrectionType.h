#pragma once

#include <cstdint>

namespace Tarnwick::UI {

// What a revive is paid with: ResurrectionUIModel::EResurrectionType.
enum class EResurrectionType : std::int32_t
{
    None,
    Status, // granted by the player's statistics
    Gem,
    AD,
};

}
