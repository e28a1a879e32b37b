/*
 * Turns three angles by the exact solution of a damped spring over one frame, so a steady target
 * is approached alike at different frame rates.
 */
#include "kit/shake/CameraUtilities.h"

#include "engine/Clock.h"

#include <algorithm>
#include <cmath>

namespace CorvexSDK::Legacy::Game::CameraUtilities {

using engine::Vector3;

// A critically damped spring.
Vector3 SmoothDampEuler(Vector3 current, Vector3 target, Vector3& velocity, float smoothTime)
{
    const auto dt = static_cast<float>(engine::Time::Delta());
    const float stiffness = 2 / std::max(smoothTime, 0.0001f);
    const float decay = std::exp(-stiffness * dt);
    const Vector3 apart = current - target;
    // From 350 to 10 the difference 340 becomes -20, so the angle rises towards 370 and is not
    // wrapped.
    const Vector3 offset{std::remainder(apart.x, 360.0f), std::remainder(apart.y, 360.0f),
                         std::remainder(apart.z, 360.0f)};
    const Vector3 drift = (velocity + offset * stiffness) * dt;
    velocity = (velocity - drift * stiffness) * decay;
    return current - offset + (offset + drift) * decay;
}

}
