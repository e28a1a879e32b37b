#pragma once

#include "engine/Enumeration.h"

#include <cstdint>

namespace Tarnwick {

// Each kind has a table of its own, but for PassPort and Subscription.
ENGINE_ENUM(EItemType, std::uint8_t, "Tarnwick.EItemType", Equip, Material, Ticket, Package, IdleReward, Point, Profile,
            Player, Currency, PassPort, Subscription, Key, Etc);

}
