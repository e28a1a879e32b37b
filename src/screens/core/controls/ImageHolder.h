#pragma once

#include "engine/ui/Image.h"
#include "screens/core/controls/DisplayLook.h"
#include "screens/core/controls/StateHolder.h"

namespace CorvexSDK::Legacy::UI {

// The sprite, colour and rotation of an image for each display state.
class ImageHolder : public StateHolder
{
public:
    engine::Image& Image();

private:
    ENGINE_DESCRIBES_PRIVATE(ImageHolder);

    engine::Tween Apply(EUIDisplayState state, float duration) override;

    DisplayLookParts m_parts;
    DisplayLook m_normal;
    DisplayLook m_disable;
    DisplayLook m_lack;
    engine::Ref<engine::Image> m_image; // none: that of its object
};
ENGINE_RECORD(ImageHolder);

}
