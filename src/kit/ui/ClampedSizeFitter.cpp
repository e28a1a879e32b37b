/*
 * Sizes a rectangle along one axis to its preferred size within limits, then copies the result to
 * the listed rectangles. The limits are stored as minimum in x and maximum in y.
 */
#include "kit/ui/ClampedSizeFitter.h"

#include "engine/ui/Layout.h"

#include <algorithm>
#include <cmath>

namespace Velmora {

ENGINE_DESCRIBE(ClampedSizeFitter, "Velmora.ClampedSizeFitter")
{
    record.Base<engine::SizeFitter>();
    ENGINE_MEMBERS(m_horizontalMinMax, m_verticalMinMax, m_overrideSizeRectList);
}

void ClampedSizeFitter::SetMinMaxSize(engine::Vector2 size)
{
    m_horizontalMinMax = {0, std::abs(size.x)};
    m_verticalMinMax = {0, std::abs(size.y)};
    MarkLayout();
}

void ClampedSizeFitter::Fit(engine::EAxis axis)
{
    if (!Fits(axis))
        return;
    const auto [minimum, maximum] = axis == engine::EAxis::Horizontal ? m_horizontalMinMax : m_verticalMinMax;
    // The minimum is applied last: limits of 80 and 50 give 80, where std::clamp would be
    // undefined.
    const float size = std::max(minimum, std::min(engine::Layout::PreferredSize(GetRect(), axis), maximum));
    GetRect().SetSizeAlong(axis, size);
    for (const engine::Ref<engine::LayoutRect>& follower : m_overrideSizeRectList) {
        if (follower)
            follower->SetSizeAlong(axis, size);
    }
}

}
