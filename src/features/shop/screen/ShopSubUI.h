#pragma once

#include <cstdint>

namespace Tarnwick {

// The tabs of the shop.
enum class ShopSubUI : std::int32_t
{
    None,
    Summon,
    Special,
    Currency,
};

}
