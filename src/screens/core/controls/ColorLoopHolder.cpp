/*
 * Recolours an image every 0.05 seconds, with a weight computed from the time since the loop
 * began.
 */
#include "screens/core/controls/ColorLoopHolder.h"

#include "screens/core/controls/HeldWidget.h"

#include <cmath>

namespace CorvexSDK::Legacy::UI {

ENGINE_DESCRIBE(ColorLoopHolder, "CorvexSDK.Legacy.UI.ColorLoopHolder")
{
    record.Base<LoopHolder>();
    ENGINE_MEMBERS(m_period, fromColor, toColor, m_image);
}

engine::Image& ColorLoopHolder::Image()
{
    return *HeldWidget(*this, m_image);
}

engine::Task<> ColorLoopHolder::UpdateLoop()
{
    constexpr double Step = 0.05; // seconds
    for (double time = 0;; time += Step) {
        Image().SetColor(engine::Lerp(fromColor, toColor, WeightAt(time)));
        co_await engine::Seconds(Step);
    }
}

float ColorLoopHolder::WeightAt(double time) const
{
    if (m_period <= 0)
        return 0;
    // A full swing lasts two periods. With a period of 3 the weight climbs to 1 in the first
    // second, stays there until second 5 and is 0 again at 6.
    const auto inSwing = static_cast<float>(std::fmod(time, 2.0 * m_period));
    return engine::Clamp01(m_period - std::abs(inSwing - m_period));
}

}
