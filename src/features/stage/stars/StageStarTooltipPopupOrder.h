#pragma once

#include "gamedesign/tables/DungeonTable.h"
#include "screens/popups/TooltipPopupOrder.h"

#include <functional>

namespace engine {
class SceneObject;
}

namespace Tarnwick::UI {

// Asks for the tooltip with the star missions of a stage.
struct StageStarTooltipPopupOrder
{
    // For a main stage, with the tooltip below the object.
    static StageStarTooltipPopupOrder Below(engine::SceneObject& anchor, std::int32_t groupLv, std::int32_t stepLv);

    DungeonTable::DungeonType dungeonType{};
    std::int32_t groupLv = 0;
    std::int32_t stepLv = 0;
    std::function<CellExtraInfo()> GetCellExtra; // the middle of the tooltip, in pixels of the screen
};

}
