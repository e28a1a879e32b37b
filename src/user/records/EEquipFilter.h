#pragma once

#include "engine/Enumeration.h"

namespace Tarnwick {

// Equipment slots as a bit set. Where slots are visited one by one, it is in the order of these values.
ENGINE_ENUM(EEquipFilter, std::int32_t, "Tarnwick.EEquipFilter", None, Weapon = 1, Armor = 2, Glove = 4, Pants = 8,
            Amulet = 16, Boots = 32, All = 63);

}
