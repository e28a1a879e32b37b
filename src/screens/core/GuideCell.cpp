/*
 * Builds the cell records through which guides find an object on the screen. The records hold
 * functions instead of fixed numbers, so place and sorting order are worked out anew at each call.
 */
#include "screens/core/GuideCell.h"

#include "engine/ui/Canvas.h"
#include "engine/ui/LayoutRect.h"
#include "screens/widgets/WidgetParts.h"

namespace Tarnwick::UI {

namespace {

// A part that is placed at an edge or a corner has its position there.
engine::Vector2 MiddleOf(const engine::SceneObject& object)
{
    if (const engine::LayoutRect* rect = engine::LayoutRect::Of(object))
        return rect->WorldBounds().Center();
    const engine::Vector3 position = object.GetTransform().Position();
    return {position.x, position.y};
}

}

CellContentsData GuideCellAt(engine::SceneObject& anchor, const engine::Ref<engine::SceneObject>& mark,
                             engine::Vector2 offset)
{
    CellContentsData cell;
    // Once the anchor is gone, a default CellExtraInfo is returned. Otherwise a middle of (300,
    // 200) with offset (0, 50) gives (300, 250).
    cell.GetCellExtra = [object = engine::Ref<engine::SceneObject>(&anchor), offset] {
        if (!object)
            return CellExtraInfo{};
        const engine::Vector2 place = MiddleOf(*object);
        return CellExtraInfo{.CellPosRatioX = place.x + offset.x, .CellPosRatioY = place.y + offset.y};
    };
    // Without a mark the function stays empty, so callers must test it before the call.
    if (mark)
        cell.SwitchExperienceGuide = [mark](bool on) { SetShown(mark, on); };
    return cell;
}

CellContentsData PointerCellAt(engine::SceneObject& anchor)
{
    CellContentsData cell = GuideCellAt(anchor);
    cell.GetBelongSortingOrder = [object = engine::Ref<engine::SceneObject>(&anchor)] {
        return object ? SortingOrderOf(*object) : 0;
    };
    cell.IsFixed = true;
    return cell;
}

// Gives 0 when no canvas encloses the object, the same as for a vanished anchor in PointerCellAt.
std::int32_t SortingOrderOf(const engine::SceneObject& object)
{
    const engine::Canvas* canvas = object.GetComponentInParent<engine::Canvas>(engine::ESearch::All);
    return canvas != nullptr ? canvas->SortingOrder() : 0;
}

}
