/*
 * Creates markers for objects out of sight and keeps a list of those in use, so that they can be
 * hidden or returned together. A marker leaves the list through its OnDone when it ends by itself,
 * or through CleanUp here.
 */
#include "battle/presentation/markers/ScreenIndicatorUIManager.h"

#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/pools/IObjectPool.h"
#include "battle/presentation/markers/ScreenIndicatorUI.h"
#include "engine/scene/SceneObject.h"
#include "engine/world/Camera.h"

namespace Tarnwick::UI {

namespace {

constexpr std::string_view SCREEN_INDICATOR_ADDRESS = "ScreenIndicatorUI";
constexpr float Padding = 50; // pixels from the screen's edge

}

void ScreenIndicatorUIManager::CreateIndicator(engine::Transform& targetTransform, std::string_view iconName,
                                               bool inactiveWhenScreenOut)
{
    // It comes with the stage's scene, which is loaded after the screens are set up.
    engine::Camera* camera = engine::Camera::Main();
    if (camera == nullptr)
        return;
    auto* indicator = GameLogicHandler::ObjectPool().Spawn<ScreenIndicatorUI>(SCREEN_INDICATOR_ADDRESS);
    if (indicator == nullptr)
        return;
    indicator->Init(*camera, Padding, targetTransform, iconName, inactiveWhenScreenOut);
    // A pooled marker had its listeners cleared on its return, so this is added for each use.
    indicator->OnDone.Add(this, &ScreenIndicatorUIManager::IndicatorOnOnDone);
    // A marker made while the markers are hidden must start hidden too.
    indicator->Object().SetActive(m_isVisible);
    m_indicators.emplace_back(indicator);
}

void ScreenIndicatorUIManager::CleanUp()
{
    // The list is emptied before the loop. The markers' own CleanUp does not raise OnDone, so
    // nothing else would remove them.
    for (const engine::Ref<ScreenIndicatorUI>& indicator : std::exchange(m_indicators, {}))
        indicator->CleanUp();
}

void ScreenIndicatorUIManager::SetVisible(bool isVisible)
{
    m_isVisible = isVisible;
    for (const engine::Ref<ScreenIndicatorUI>& indicator : m_indicators)
        indicator->Object().SetActive(isVisible);
}

void ScreenIndicatorUIManager::IndicatorOnOnDone(ScreenIndicatorUI& indicatorUI)
{
    // Runs before the marker goes back to its pool, so that SetVisible cannot reach one that
    // already has another user.
    std::erase(m_indicators, &indicatorUI);
}

}
