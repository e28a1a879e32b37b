#pragma once

#include "engine/Math.h"

namespace CorvexSDK::Legacy::Game::CameraUtilities {

constexpr engine::Vector3 MultiplyVectors(engine::Vector3 v, engine::Vector3 w)
{
    return engine::Scale(v, w);
}

// One frame of a damped turn towards the target, each angle the short way round. Degrees; the caller keeps the
// velocity. It is nearly there after twice the smooth time, in seconds.
engine::Vector3 SmoothDampEuler(engine::Vector3 current, engine::Vector3 target, engine::Vector3& velocity,
                                float smoothTime);

}
