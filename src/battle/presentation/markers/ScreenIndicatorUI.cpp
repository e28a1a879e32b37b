/*
 * Points from the screen's edge at a target in the world, and blinks by its distance from that
 * edge. Init binds a pooled marker to its target, and OnLateUpdate then follows the target,
 * decides whether it is in sight, places the view and sets the arrow's colour. The marker ends
 * through ReturnToPool, which tells its listeners, or through CleanUp, which does not. A null
 * camera marks it as not in use.
 */
#include "battle/presentation/markers/ScreenIndicatorUI.h"

#include "battle/flow/IClockHandler.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/pools/IObjectPool.h"
#include "battle/presentation/markers/EdgePoint.h"
#include "battle/presentation/world/ScreenPoints.h"
#include "engine/Log.h"
#include "engine/render/Screen.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/world/Camera.h"
#include "resources/ISpriteHandler.h"
#include "resources/ResourceHandler.h"
#include "user/convert/RatioConvert.h"

#include <algorithm>

namespace Tarnwick::UI {

ENGINE_DESCRIBE(ScreenIndicatorUI, "Tarnwick.UI.ScreenIndicatorUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_viewObj, m_arrowObj, m_iconImg, m_activeCheckDelay);
}

namespace {

constexpr float ON_SCREEN_PADDING = 35; // pixels that a target in sight is from every edge
constexpr float SlowestBlink = 0.5f;    // half pulses a second, as the next
constexpr float FastestBlink = 12;

float StageTime()
{
    return GameLogicHandler::Clock().LevelDesignClock()->ElapsedTime();
}

// Pixels to the nearest edge; below 0 outside the screen.
float DepthInScreen(engine::Vector3 point)
{
    const engine::Vector2 screen = engine::Screen::Size();
    // On a screen of 1920 by 1080 the point (100, 500) has a depth of 100, and (-40, 500) one of
    // -40.
    return std::min({point.x, screen.x - point.x, point.y, screen.y - point.y});
}

}

void ScreenIndicatorUI::Init(engine::Camera& mainCam, float padding, engine::Transform& targetTransform,
                             std::string_view iconName, bool inactiveWhenScreenOut)
{
    m_mainCamera = mainCam;
    m_padding = padding;
    m_targetTransform = targetTransform;
    // Kept to tell this use of the object from a later one, when a pool has switched it off and on
    // again.
    m_targetActivation = targetTransform.Object().ActivationCount();
    m_targetPosition = targetTransform.Position();
    m_inactiveWhenScreenOut = inactiveWhenScreenOut;
    m_startTime = m_lastTime = StageTime();
    SetIcon(iconName);
    RatioConvert::AdjustNormalRatio(GetComponent<engine::Canvas>());
    // Hidden until the first late update has placed it.
    m_viewObj->Object().SetActive(false);
}

void ScreenIndicatorUI::CleanUp()
{
    // The listeners belong to this use of the marker, and the next user of the pooled object must
    // not call them.
    OnDone.Clear();
    m_mainCamera = nullptr;
    GameLogicHandler::ObjectPool().Despawn(*this);
}

void ScreenIndicatorUI::OnLateUpdate()
{
    if (!m_mainCamera)
        return;
    const float now = StageTime();
    // Time comes from the stage's clock, so the blink stands still while that clock does.
    const float dt = now - std::exchange(m_lastTime, now);
    if (IsTargetActive())
        m_targetPosition = m_targetTransform->Position();
    else if (now - m_startTime >= m_activeCheckDelay)
        return ReturnToPool();

    const engine::Vector3 point = m_mainCamera->WorldToScreen(m_targetPosition);
    const bool isOnScreen = point.z >= 0 && DepthInScreen(point) > ON_SCREEN_PADDING;
    if (isOnScreen && m_inactiveWhenScreenOut)
        return ReturnToPool();
    m_viewObj->Object().SetActive(!isOnScreen);
    if (!isOnScreen)
        PointAt(point);
    UpdateBlink(point, dt);
}

// An empty or unknown name is logged, and the image keeps the sprite that it had.
void ScreenIndicatorUI::SetIcon(std::string_view iconName)
{
    if (iconName.empty())
        return engine::Log::Error("IconName이 비어있습니다.");
    if (auto sprite = GameLogicHandler::Resource().Sprite().GetSprite(AtlasTarget::InGameIndicatorUI, iconName))
        m_iconImg->SetSprite(std::move(sprite));
    else
        engine::Log::WarningOnce("Sprite가 없습니다. IconName: " + std::string(iconName));
}

bool ScreenIndicatorUI::IsTargetActive() const
{
    return m_targetTransform && m_targetTransform->Object().IsActiveInHierarchy() &&
           m_targetTransform->Object().ActivationCount() == m_targetActivation;
}

void ScreenIndicatorUI::PointAt(engine::Vector3 screenPoint)
{
    const engine::Vector2 center = engine::Screen::Size() / 2;
    // A point behind the camera is projected mirrored, so its direction from the centre is
    // reversed.
    const engine::Vector2 direction =
        (engine::Vector2{screenPoint.x, screenPoint.y} - center) * (screenPoint.z < 0 ? -1.0f : 1.0f);
    const engine::Vector2 edge = EdgePoint::Along(direction, center - engine::Vector2{m_padding, m_padding}).point;
    m_viewObj->SetPosition({center.x + edge.x, center.y + edge.y, 0});
    m_arrowObj->GetTransform().SetRotation(ScreenPoints::Towards(edge));
}

// Between red and a pale tint.
void ScreenIndicatorUI::UpdateBlink(engine::Vector3 screenPoint, float dt)
{
    const engine::Vector2 screen = engine::Screen::Size();
    // Nearness is 1 at the edge and 0 from half the shorter side away, inwards or outwards. At
    // 1920 by 1080, a target 270 pixels outside has 0.5, which blinks at 6.25 half pulses a
    // second.
    const float nearness =
        1 - engine::Clamp01(std::abs(DepthInScreen(screenPoint)) / (std::min(screen.x, screen.y) / 2));
    m_blinkTimer = std::fmod(m_blinkTimer + dt * engine::Lerp(SlowestBlink, FastestBlink, nearness), 2.0f);
    // The timer runs from 0 to 2 and paleness rises and falls with it: 0, plain red, at both ends
    // and highest at 1. With a nearness of 0.5 that peak is 0.75.
    const float paleness = engine::Lerp(0.5f, 1, nearness) * (1 - std::abs(m_blinkTimer - 1));
    m_arrowObj->SetColor({1, paleness, paleness, 1});
}

void ScreenIndicatorUI::ReturnToPool()
{
    m_viewObj->Object().SetActive(false);
    // Must come before CleanUp, which clears the listeners.
    OnDone.Raise(*this);
    CleanUp();
}

}
