/*
 * Moves the box of a tooltip within its area, either from the figures of a cell or towards a point
 * of the screen. Both ways rebuild the layout first, since the sizes enter the sum.
 */
#include "features/stage/stars/ToolTipPositionSetter.h"

#include "engine/ui/Layout.h"
#include "screens/widgets/tooltip/TooltipPlace.h"

#include <algorithm>

namespace Tarnwick::UI {

ENGINE_DESCRIBE(ToolTipPositionSetter, "Tarnwick.UI.ToolTipPositionSetter")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_rect, m_popupMovablePos, m_margineY);
}

namespace {

float Within(float fromMiddle, float room)
{
    // An area of 1000 and a box of 400 leave a room of 300 each way, so 350 becomes 300. A box
    // larger than the area is centred, as std::clamp needs ordered limits.
    return room > 0 ? std::clamp(fromMiddle, -room, room) : 0;
}

}

void ToolTipPositionSetter::SetPositionByCellData(float ratioX, float ratioY, float cellWidth, float cellHeight,
                                                  bool useX)
{
    engine::Layout::RebuildMarked();
    const CellExtraInfo cell{ratioX, ratioY, cellWidth, cellHeight};
    m_popupMovablePos->SetAnchoredPosition(
        TooltipPlace(cell, m_rect->Size(), m_popupMovablePos->Size(), m_margineY, useX));
}

void ToolTipPositionSetter::SetPositionByCellDataNoRatio(float x, float y)
{
    engine::Layout::RebuildMarked();
    m_popupMovablePos->SetPosition({x, y, 0});
    const engine::Vector2 room = (m_rect->Size() - m_popupMovablePos->Size()) / 2;
    const engine::Vector2 place = m_popupMovablePos->AnchoredPosition();
    m_popupMovablePos->SetAnchoredPosition({Within(place.x, room.x), Within(place.y, room.y)});
}

}
