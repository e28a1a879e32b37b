/*
 * Swings the launcher from side to side and sends the ball off in the direction that it points.
 * SetConfig comes first; then each turn goes through Reset, Aim and OnShot, and OnUpdate moves the
 * launcher only between the last two.
 */
#include "features/events/billiards/PinBallLauncher.h"

#include "engine/Clock.h"
#include "gamedesign/tuning/EventBilliardsConstants.h"

#include <cmath>

namespace Tarnwick::UI {

ENGINE_DESCRIBE(PinBallLauncher, "Tarnwick.UI.PinBallLauncher")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(launcherVisual, goGuideLine, goFakeBall, goShotEffect, Ball, maxRotationAngle);
}

void PinBallLauncher::SetConfig(const EventBilliardsConstants& constants)
{
    launchForce = constants.BulletForce;
    rotationSpeed = constants.LauncherRotateSpeed;
    Ball->SetConfig(constants);
}

// The sign of rotationSpeed is left as it is, so the next swing starts from the middle in the
// direction of the last one.
void PinBallLauncher::Reset()
{
    m_CurProgressType = PinBallProgressType::Stop;
    TurnTo(0);
    goGuideLine->SetActive(false);
    goFakeBall->SetActive(true);
    goShotEffect->SetActive(false);
    Ball->Reset();
}

void PinBallLauncher::Aim()
{
    m_CurProgressType = PinBallProgressType::Rotate;
    goGuideLine->SetActive(true);
}

void PinBallLauncher::OnShot()
{
    m_CurProgressType = PinBallProgressType::Shooting;
    const engine::Vector3 direction = launcherVisual->Up();
    Ball->OnShooting(goFakeBall->GetTransform().Position(), engine::Vector2{direction.x, direction.y} * launchForce);
    goGuideLine->SetActive(false);
    goFakeBall->SetActive(false);
    goShotEffect->SetActive(true);
}

void PinBallLauncher::OnUpdate()
{
    if (m_CurProgressType != PinBallProgressType::Rotate)
        return;
    const float angle = m_CurrentAngle + rotationSpeed * static_cast<float>(engine::Time::Delta());
    const bool isAtEnd = std::abs(angle) >= maxRotationAngle;
    // A long frame cannot carry it past the end: at 44.5 degrees, 50 degrees a second for 0.02 s
    // make 45.5, which is cut to 45 before the swing turns back.
    TurnTo(isAtEnd ? std::copysign(maxRotationAngle, angle) : angle);
    if (isAtEnd)
        rotationSpeed = -rotationSpeed;
}

void PinBallLauncher::TurnTo(float angle)
{
    m_CurrentAngle = angle;
    launcherVisual->SetLocalEulerAngles({0, 0, angle});
}

}
