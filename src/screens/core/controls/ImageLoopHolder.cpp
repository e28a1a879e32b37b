/*
 * Steps through the authored sprites in an endless routine.
 */
#include "screens/core/controls/ImageLoopHolder.h"

#include "screens/core/controls/HeldWidget.h"

#include <algorithm>

namespace CorvexSDK::Legacy::UI {

ENGINE_DESCRIBE(ImageLoopHolder, "CorvexSDK.Legacy.UI.ImageLoopHolder")
{
    record.Base<LoopHolder>();
    ENGINE_MEMBERS(m_holdingTime, m_targets, m_image);
}

engine::Image& ImageLoopHolder::Image()
{
    return *HeldWidget(*this, m_image);
}

engine::Task<> ImageLoopHolder::UpdateLoop()
{
    // Without sprites there is nothing to index, and the remainder below would divide by zero.
    if (m_targets.empty())
        co_return;
    const float holdingTime = std::clamp(m_holdingTime, 0.05f, 10.0f);
    // Three sprites give 0, 1, 2, 0 and so on.
    for (std::size_t focusIndex = 0;; focusIndex = (focusIndex + 1) % m_targets.size()) {
        UpdateImage(focusIndex);
        co_await engine::RealSeconds(holdingTime);
    }
}

}
