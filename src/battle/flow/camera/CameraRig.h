#pragma once

#include "engine/scene/Component.h"

namespace CorvexSDK::Legacy::Game {
class CameraShaker;
}
namespace engine {
class Animator;
class Camera;
}

// Names the parts of the scene object "CameraRig" for the CameraController. The shaker lies between rig and camera.
class CameraRig : public engine::Component
{
public:
    engine::Ref<engine::Camera> MainCamera;
    engine::Ref<CorvexSDK::Legacy::Game::CameraShaker> CameraShaker;
    engine::Ref<engine::Animator> Animator;
};
ENGINE_RECORD(CameraRig);
