#pragma once

#include "gamedesign/tables/EConditionType.h"
#include "gamedesign/tables/HelpCenterTable.h"
#include "user/records/UserEvents.h"
#include "user/rules/EventDungeonRules.h"

#include <functional>
#include <memory>
#include <string_view>

namespace Tarnwick::UI {

// What the list's screen has, and hands on to each of its cards.
struct EventDungeonSlotShare
{
    std::shared_ptr<const HeldRecords<std::int32_t, UserItemKeyData>> userItemKeyData;  // live
    engine::OrderedMap<std::int32_t, UserEventDungeonAdsData> userEventDungeonAdsDatas; // as of the opening

    std::function<void(std::int32_t modeID)> OpenEventDungeonModeSelect;
    std::function<bool(EConditionType, std::int32_t value)> CheckSatisfyCondition;
    std::function<void(EHelpCenter)> TryHelpCenterOpen;
    std::function<void(std::string_view text)> PopupToast;
    // When a mode was last shown as new; the earliest time for never.
    std::function<void(std::int32_t modeID, engine::DateTime)> RegisterHighlightViewTime;
    std::function<engine::DateTime(std::int32_t modeID)> GetHighlightViewTime;
};

// One running event dungeon in the list.
struct EventDungeonSlotUIModel : EventDungeonSlotShare
{
    const EventDungeonModeTable* GetValidEventDungeonModeTable() const
    {
        return EventDungeonRules::RunningSeason(eventDungeonModeID);
    }

    std::int32_t index = 0;
    std::int32_t eventDungeonModeID = 0;
    std::function<void(std::int32_t index)> SmoothScrollToCenter;
};

}
