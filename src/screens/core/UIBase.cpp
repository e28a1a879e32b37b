/*
 * Keeps the view's canvas fitted to the screen's ratio while enabled, by a subscription that lasts
 * from enabling to disabling.
 */
#include "screens/core/UIBase.h"

#include "engine/ui/Canvas.h"
#include "services/device/ScreenEventChecker.h"
#include "user/convert/RatioConvert.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(UIBase, "Tarnwick.UI.UIBase")
{
    record.Base<engine::Component>();
}

void UIBase::OnEnabled()
{
    m_ratioChanged = ScreenEventChecker::Instance().OnRefreshRatio().Subscribe([this] { SetScaleModeAndResolution(); });
    // Fits the canvas now, without waiting for a first change.
    SetScaleModeAndResolution();
}

void UIBase::OnDisabled()
{
    m_ratioChanged.End();
}

void UIBase::SetScaleModeAndResolution()
{
    RatioConvert::AdjustNormalRatio(GetComponent<engine::Canvas>());
}

}
