/*
 * Compares the screen's size on each update with the last one seen and, on a change, resizes the
 * picture and then raises its events.
 */
#include "services/device/ScreenEventChecker.h"

#include "engine/render/Screen.h"
#include "services/device/DynamicApplicationSetting.h"

namespace Tarnwick {

ENGINE_DESCRIBE(ScreenEventChecker, "Tarnwick.ScreenEventChecker")
{
    record.Base<engine::Component>();
}

void ScreenEventChecker::OnCreated()
{
    m_lastSize = engine::Screen::Size();
    Object().SurviveSceneLoads();
}

void ScreenEventChecker::OnUpdate()
{
    if (m_lastSize == engine::Screen::Size())
        return;
    Refresh();
    // Read anew, because Refresh itself requests a resolution and may have changed the size.
    m_lastSize = engine::Screen::Size();
}

void ScreenEventChecker::Refresh()
{
    // Comes before the events, so that listeners run after the new size has been requested.
    DynamicApplicationSetting::ResetResolution();
    m_onRefreshRatio.Raise();
    m_onRefreshSafeArea.Raise();
    m_onRefresh.Raise();
}

}
