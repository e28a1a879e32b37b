#pragma once

#include "engine/Enumeration.h"

#include <cstdint>

namespace Tarnwick {

// Which of the lobby's two bars are shown.
ENGINE_ENUM(ELobbySideSwitchingType, std::int32_t, "Tarnwick.ELobbySideSwitchingType", TopOn, BottomOn, BothOn,
            BothOff);

// The buttons at the sides of the stage lobby.
ENGINE_ENUM(ELobbySideUI, std::int32_t, "Tarnwick.ELobbySideUI", Inventory, Quest, Package, HotDeal, FirstPurchase,
            StageIdle, SideMenu, StarReward, Event, Subscription);

}
