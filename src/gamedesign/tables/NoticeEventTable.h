#pragma once

#include "gamedesign/tables/EShortCutEx.h"
#include "gamedesign/tables/GameDesignData.h"

#include <array>
#include <cstdint>
#include <string>
#include <string_view>

namespace Tarnwick {

// An older form of EShortCutEx. The two differ from Subscription on.
ENGINE_ENUM(EShortCut, std::int32_t, "Tarnwick.EShortCut", None, Shop_Currency, Shop_RandomBox, MainLobby, StageIdle,
            EquipInventory, EquipMerge, Core, Attendance_Daily, Shop_Special, Shop_PeriodHotDeal, Shop_HotPackage,
            Character, HardMode, MainStageStarReward, SideMenu, SeasonPass, Subscription, Event, NoticeNormal,
            NoticeEvent);

}

// The banners of the notice popup.
struct NoticeEventTable : CorvexSDK::GameDesignData
{
    GAME_DESIGN_LOOKUPS(NoticeEventTable);

    std::int32_t order = 0; // ascending
    std::string startTime;  // "yyyy-MM-dd HH:mm", as endTime, which is included
    std::string endTime;
    Tarnwick::EShortCut navRoute{};
    std::string image;
    std::string text1;
    std::string text2;
    Tarnwick::EShortCutEx shortCutEx{}; // None: no button
    std::int32_t shortCutExValue = 0;

    std::array<std::string_view, 2> texts() const { return {text1, text2}; }
};
ENGINE_RECORD(NoticeEventTable);
