/*
 * Moves a rectangle by the pointer's movement and holds it within its bounds.
 */
#include "screens/core/controls/Dragger.h"

#include <algorithm>

namespace Tarnwick {

ENGINE_DESCRIBE(Dragger, "Tarnwick.Dragger")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_rect, m_canDragVertical, m_canDragHorizontal);
    ENGINE_MEMBERS(m_minXRatio, m_maxXRatio, m_minYRatio, m_maxYRatio, m_minX, m_maxX, m_minY, m_maxY);
}

void Dragger::OnDrag(const engine::PointerTouch& touch)
{
    // Not std::clamp: authored bounds may be the wrong way round.
    const auto within = [](float value, float least, float most) { return std::max(least, std::min(value, most)); };
    const engine::Vector2 position = m_rect->AnchoredPosition();
    // A locked axis gets no movement but is still brought within its bounds. If they are reversed,
    // say 50 and -50, the lower one wins and the position is 50.
    m_rect->SetAnchoredPosition({within(position.x + (m_canDragHorizontal ? touch.movement.x : 0), MinX(), MaxX()),
                                 within(position.y + (m_canDragVertical ? touch.movement.y : 0), MinY(), MaxY())});
}

float Dragger::Bound(float& cached, float ratio, engine::EAxis axis) const
{
    // An authored bound other than 0 overrides its ratio. Otherwise 0.5 of a width of 400 is kept
    // as 200, even if the rectangle is resized later.
    if (cached == 0)
        cached = ratio * Along(m_rect->Size(), axis);
    return cached;
}

}
