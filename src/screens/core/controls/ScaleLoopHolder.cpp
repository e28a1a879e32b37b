#include "screens/core/controls/ScaleLoopHolder.h"

#include "engine/Clock.h"
#include "engine/scene/Transform.h"

namespace CorvexSDK::Legacy::UI {

ENGINE_DESCRIBE(ScaleLoopHolder, "CorvexSDK.Legacy.UI.ScaleLoopHolder")
{
    record.Base<LoopHolder>();
    ENGINE_MEMBERS(loopCurve, period);
}

engine::Task<> ScaleLoopHolder::UpdateLoop()
{
    for (double elapsed = 0;; elapsed += engine::Time::Delta()) {
        const float scale = loopCurve.Evaluate(period > 0 ? static_cast<float>(elapsed / period) : 0);
        GetTransform().SetLocalScale(engine::Vector3::One() * scale);
        co_await engine::NextFrame();
    }
}

}
