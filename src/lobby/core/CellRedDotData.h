#pragma once

#include "engine/Enumeration.h"
#include "screens/core/ERedDotType.h"

#include <cstdint>
#include <functional>

namespace Tarnwick {

// The tabs that get a mark when something can be done there.
ENGINE_ENUM(ERedDotCase, std::int32_t, "Tarnwick.ERedDotCase", BottomShop, BottomEquip, BottomCore, BottomGuild,
            ShopSummon, ShopCurrency, ShopSpecial);

// What a view registers with the lobby for one case.
struct CellRedDotData
{
    std::function<void(ERedDotType)> SwitchRedDot; // may be empty
};

}
