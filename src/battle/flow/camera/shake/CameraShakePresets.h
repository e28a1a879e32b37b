#pragma once

#include "gamedesign/tuning/ShakeCameraData.h"

// Ready-made shakes for CameraShaker::ShakeOnce.
namespace CorvexSDK::Legacy::Game::CameraShakePresets {

inline const ShakeCameraData Bump{"Bump", {0.15f, 0.15f, 0.15f}, {1, 1, 1}, 2.5f, 4, 0.1f, 0.75f};
inline const ShakeCameraData Explosion{"Explosion", {0.25f, 0.25f, 0.25f}, {4, 1, 1}, 5, 10, 0, 1.5f};
inline const ShakeCameraData Earthquake{"Earthquake", {0.25f, 0.25f, 0.25f}, {1, 1, 4}, 0.6f, 3.5f, 2, 10};
inline const ShakeCameraData BadTrip{"BadTrip", {0, 0, 0.15f}, {2, 1, 4}, 10, 0.15f, 5, 10};
inline const ShakeCameraData HandheldCamera{"HandheldCamera", {}, {1, 0.5f, 0.5f}, 1, 0.25f, 5, 10};
inline const ShakeCameraData Vibration{"Vibration", {0, 0.15f, 0}, {1.25f, 0, 4}, 0.4f, 20, 2, 2};
inline const ShakeCameraData RoughDriving{"RoughDriving", {}, {1, 1, 1}, 1, 2, 1, 1};

}

namespace CorvexSDK::Game {

namespace CameraShakePresets = Legacy::Game::CameraShakePresets;

}
