#pragma once

#include "engine/Ref.h"
#include "engine/scene/SceneObject.h"
#include "features/events/billiards/PinBall_Ball.h"

#include <cstdint>

namespace Tarnwick::UI {

// Swings to and fro until it shoots the ball.
class PinBallLauncher : public engine::Component
{
public:
    enum class PinBallProgressType : std::uint8_t
    {
        Stop,
        Rotate,
        Shooting // until the next turn
    };

    void SetConfig(const EventBilliardsConstants& constants);
    void Reset();
    void Aim();
    void OnShot();
    PinBallProgressType CurProgressType() const { return m_CurProgressType; }
    // The ball is off the table, or lies on it.
    bool IsStop() const { return Ball->IsStop(); }

private:
    ENGINE_DESCRIBES_PRIVATE(PinBallLauncher);

    void OnUpdate() override;
    void TurnTo(float angle);

    engine::Ref<engine::Transform> launcherVisual; // the ball flies where its top points
    engine::Ref<engine::SceneObject> goGuideLine;
    engine::Ref<engine::SceneObject> goFakeBall; // in the launcher; the real one starts there
    engine::Ref<engine::SceneObject> goShotEffect;
    engine::Ref<PinBall_Ball> Ball;
    float maxRotationAngle = 45; // to either side, in degrees

    float rotationSpeed = 50; // degrees a second; its sign is the present direction
    float launchForce = 6000;
    float m_CurrentAngle = 0;
    PinBallProgressType m_CurProgressType = PinBallProgressType::Stop;
};
ENGINE_RECORD(PinBallLauncher);

}
