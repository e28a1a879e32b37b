#pragma once

#include "engine/Enumeration.h"

#include <cstdint>

namespace Tarnwick {

// Where a shortcut leads. It comes with a number, an ID for most targets; -1: none.
ENGINE_ENUM(EShortCutEx, std::int32_t, "Tarnwick.EShortCutEx", None, Shop_Currency, Shop_RandomBox, MainLobby,
            StageIdle, EquipInventory, EquipMerge, Core, Attendance_Daily, Shop_Special, Shop_PeriodHotDeal,
            Shop_HotPackage, Character, HardMode, MainStageStarReward, SideMenu, SeasonPass, Event, EventGroup,
            NoticeNormal, NoticeEvent);

}
