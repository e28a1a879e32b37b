#pragma once

#include "engine/ui/Image.h"
#include "screens/core/controls/LoopHolder.h"

namespace CorvexSDK::Legacy::UI {

// Swings the colour of an image between two. The way from one to the other takes a second whatever the period is: a
// shorter one turns back early, a longer one rests on the second colour.
class ColorLoopHolder : public LoopHolder
{
public:
    engine::Image& Image();

private:
    ENGINE_DESCRIBES_PRIVATE(ColorLoopHolder);

    engine::Task<> UpdateLoop() override;
    float WeightAt(double time) const;

    float m_period = 0; // seconds until it turns back; 0 or less stands still
    engine::Color fromColor = engine::Color::Clear();
    engine::Color toColor = engine::Color::Clear();
    engine::Ref<engine::Image> m_image; // none: that of its object
};
ENGINE_RECORD(ColorLoopHolder);

}
