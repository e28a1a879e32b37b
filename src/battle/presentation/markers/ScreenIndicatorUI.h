#pragma once

#include "engine/Event.h"
#include "engine/Math.h"
#include "engine/Ref.h"
#include "engine/scene/Component.h"

#include <string_view>

namespace engine {
class Camera;
class Image;
class LayoutRect;
}

namespace Tarnwick::UI {

// A marker at the screen's edge for any object out of sight, which blinks the faster the nearer that is. It has a
// canvas of its own, moves after each frame on the stage's clock, and returns to its pool by itself.
class ScreenIndicatorUI : public engine::Component
{
public:
    // Just before it returns by itself.
    engine::Event<ScreenIndicatorUI&> OnDone;

    // The padding is pixels from the edge. With inactiveWhenScreenOut it ends when the target comes into sight.
    void Init(engine::Camera& mainCam, float padding, engine::Transform& targetTransform, std::string_view iconName,
              bool inactiveWhenScreenOut);
    // Returns it without OnDone.
    void CleanUp();

private:
    ENGINE_DESCRIBES_PRIVATE(ScreenIndicatorUI);

    void OnLateUpdate() override;

    void SetIcon(std::string_view iconName);
    bool IsTargetActive() const;
    void PointAt(engine::Vector3 screenPoint);
    void UpdateBlink(engine::Vector3 screenPoint, float dt);
    void ReturnToPool();

    engine::Ref<engine::LayoutRect> m_viewObj; // all that is seen
    engine::Ref<engine::Image> m_arrowObj;
    engine::Ref<engine::Image> m_iconImg;
    float m_activeCheckDelay = 3; // seconds for which it stays at least, though its target is gone

    engine::Ref<engine::Camera> m_mainCamera;
    engine::Ref<engine::Transform> m_targetTransform;
    std::uint32_t m_targetActivation = 0; // a pool uses the object again: then it is not the target any more
    engine::Vector3 m_targetPosition;     // the last that is known
    bool m_inactiveWhenScreenOut = false;
    float m_padding = 0;
    float m_startTime = 0; // of the stage's clock
    float m_lastTime = 0;  // of the stage's clock
    float m_blinkTimer = 0;
};
ENGINE_RECORD(ScreenIndicatorUI);

}
