#pragma once

#include "engine/Enumeration.h"

#include <array>

namespace Tarnwick {

// Equipment slots as a bit set.
ENGINE_ENUM(EEquipFilter, std::int32_t, "Tarnwick.EEquipFilter", None, Weapon = 1, Armor = 2, Glove = 4, Pants = 8,
            Amulet = 16, Boots = 32, All = 63);

// The single slots, in the order in which they are visited.
inline constexpr std::array EquipSlots{EEquipFilter::Weapon, EEquipFilter::Armor,  EEquipFilter::Glove,
                                       EEquipFilter::Pants,  EEquipFilter::Amulet, EEquipFilter::Boots};

}
