/*
 * Builds the request for a main stage's star tooltip; the getter of GuideCellAt tells its place,
 * 200 units under the anchor.
 */
#include "features/stage/stars/StageStarTooltipPopupOrder.h"

#include "screens/core/GuideCell.h"

namespace Tarnwick::UI {

StageStarTooltipPopupOrder StageStarTooltipPopupOrder::Below(engine::SceneObject& anchor, std::int32_t groupLv,
                                                             std::int32_t stepLv)
{
    constexpr engine::Vector2 Offset{0, -200};
    return {DungeonTable::DungeonType::MainStage, groupLv, stepLv, GuideCellAt(anchor, {}, Offset).GetCellExtra};
}

}
