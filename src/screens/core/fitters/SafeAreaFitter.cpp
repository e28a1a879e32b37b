#include "screens/core/fitters/SafeAreaFitter.h"

#include "engine/Log.h"
#include "engine/render/Screen.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/LayoutRect.h"
#include "services/device/ScreenEventChecker.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(SafeAreaFitter, "Tarnwick.UI.SafeAreaFitter")
{
    record.Base<engine::Component>();
}

void SafeAreaFitter::OnEnabled()
{
    m_screenChanged = ScreenEventChecker::Instance().OnRefreshSafeArea().Subscribe([this] { Adjust(); });
    Adjust();
}

void SafeAreaFitter::Adjust()
{
    if (engine::LayoutRect* rect = engine::LayoutRect::Of(Object()))
        Fit(*rect, engine::Screen::SafeArea());
    else
        engine::Log::Error(Object().Name() + " has no rectangle to fit to the screen");
}

}
