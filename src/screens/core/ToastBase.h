#pragma once

#include "engine/Ref.h"
#include "engine/ui/OpacityGroup.h"
#include "screens/core/UIBase.h"

namespace Tarnwick::UI {

ENGINE_ENUM(EToastEase, std::int32_t, "Tarnwick.UI.EToastEase", Linear, OutQuad, OutBack, OutBounce, OutElastic);

// A short message that pops up, stays for a moment and fades away. Opened again it starts anew.
class ToastBase : public UIBase
{
protected:
    // The panel before it pops up: without height, and as wide as it is shown. Panels are authored in twice their size.
    static constexpr engine::Vector3 HiddenScale{0.5f, 0, 1};

    void Show();
    void FadeAway()
    {
        StartRoutine([this] { return Hide(); });
    }

private:
    ENGINE_DESCRIBES_PRIVATE(ToastBase);

    virtual engine::Vector3 ShownScale(float appearSize) const = 0;
    virtual void OnFaded() = 0;

    engine::Task<> Appear();
    engine::Task<> Hide();

    engine::Ref<engine::OpacityGroup> m_canvasGroup;
    engine::Ref<engine::Transform> m_popup;
    EToastEase m_appearEase = EToastEase::OutElastic;
    float m_appearSize = 0.5f;     // scale of the panel
    float m_appearDuration = 0.3f; // seconds
    float m_fadeDelay = 1;         // seconds
    float m_fadeDuration = 0.3f;   // seconds
};
ENGINE_RECORD(ToastBase);

}
