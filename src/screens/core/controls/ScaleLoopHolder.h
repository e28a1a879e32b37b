#pragma once

#include "engine/Curve.h"
#include "screens/core/controls/LoopHolder.h"

namespace CorvexSDK::Legacy::UI {

// Scales its object by a curve, which repeats as far as it is authored to.
class ScaleLoopHolder : public LoopHolder
{
private:
    ENGINE_DESCRIBES_PRIVATE(ScaleLoopHolder);

    engine::Task<> UpdateLoop() override;

    engine::Curve loopCurve; // the scale over the periods gone by
    float period = 0;        // seconds; 0 or less stands still
};
ENGINE_RECORD(ScaleLoopHolder);

}
