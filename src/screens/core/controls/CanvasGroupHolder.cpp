/*
 * Picks the opacity of a display state and either sets it at once or fades to it, handing the
 * running fade to the caller.
 */
#include "screens/core/controls/CanvasGroupHolder.h"

#include "engine/tween/Tweens.h"
#include "screens/core/controls/DisplayLook.h"
#include "screens/core/controls/HeldWidget.h"

namespace CorvexSDK::Legacy::UI {

ENGINE_DESCRIBE(CanvasGroupHolder, "CorvexSDK.Legacy.UI.CanvasGroupHolder")
{
    record.Base<StateHolder>();
    ENGINE_MEMBERS(m_normalAlpha, m_disableAlpha, m_lackAlpha, m_image);
}

engine::OpacityGroup& CanvasGroupHolder::CanvasGroup()
{
    return *HeldWidget(*this, m_image);
}

engine::Tween CanvasGroupHolder::Apply(EUIDisplayState state, float duration)
{
    const float* alpha = LookOf(state, m_normalAlpha, m_disableAlpha, m_lackAlpha);
    // A value that is no state leaves the opacity as it is. The empty tween means that nothing is
    // running.
    if (alpha == nullptr)
        return {};
    if (duration > 0)
        return engine::Tweens::Fade(CanvasGroup(), *alpha, duration).Start();
    CanvasGroup().SetAlpha(*alpha);
    return {};
}

}
