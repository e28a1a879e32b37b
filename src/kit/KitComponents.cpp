#include "kit/KitComponents.h"

#include "battle/flow/camera/ActionToolCameraController.h"
#include "battle/flow/camera/CameraRig.h"
#include "engine/scene/ComponentRegister.h"
#include "kit/action/animation/AnimatedMesh.h"
#include "kit/effects/EffectBehaviour.h"
#include "kit/shake/CameraShaker.h"

void RegisterKitComponents()
{
    using namespace CorvexSDK::Legacy::Game;
    engine::ComponentRegister::Add<EffectBehaviour, CorvexSDK::AnimatedMesh, CameraShaker, CameraRig,
                                   ActionToolCameraController>();
}
