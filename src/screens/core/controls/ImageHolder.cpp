/*
 * Turns a display state into a look and has ApplyLook put it on the held image.
 */
#include "screens/core/controls/ImageHolder.h"

#include "screens/core/controls/HeldWidget.h"

namespace CorvexSDK::Legacy::UI {

ENGINE_DESCRIBE(ImageHolder, "CorvexSDK.Legacy.UI.ImageHolder")
{
    record.Base<StateHolder>();
    ENGINE_MEMBERS(m_parts, m_normal, m_disable, m_lack, m_image);
}

engine::Image& ImageHolder::Image()
{
    return *HeldWidget(*this, m_image);
}

engine::Tween ImageHolder::Apply(EUIDisplayState state, float duration)
{
    DisplayLook* look = LookOf(state, m_normal, m_disable, m_lack);
    // For a value that is no state, the image is neither fetched nor changed.
    return look != nullptr ? ApplyLook(*look, m_parts, Image(), duration) : engine::Tween();
}

}
