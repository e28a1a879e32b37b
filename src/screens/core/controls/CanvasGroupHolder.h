#pragma once

#include "engine/ui/OpacityGroup.h"
#include "screens/core/controls/StateHolder.h"

namespace CorvexSDK::Legacy::UI {

// The opacity of a group of widgets for each display state.
class CanvasGroupHolder : public StateHolder
{
public:
    engine::OpacityGroup& CanvasGroup();

private:
    ENGINE_DESCRIBES_PRIVATE(CanvasGroupHolder);

    engine::Tween Apply(EUIDisplayState state, float duration) override;

    float m_normalAlpha = 0;                   // 0 to 1
    float m_disableAlpha = 0;                  // 0 to 1
    float m_lackAlpha = 0;                     // 0 to 1
    engine::Ref<engine::OpacityGroup> m_image; // none: that of its object
};
ENGINE_RECORD(CanvasGroupHolder);

}
