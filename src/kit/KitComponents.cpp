#include "kit/KitComponents.h"

#include "battle/action/animation/AnimatedMesh.h"
#include "battle/action/animation/SimplerFigure.h"
#include "battle/effects/EffectBehaviour.h"
#include "battle/flow/camera/shake/NamedCameraShaker.h"
#include "engine/scene/ComponentRegister.h"
#include "kit/develop/AuthoringMarkers.h"
#include "kit/develop/GameOptionUI.h"
#include "kit/develop/RenderTest.h"
#include "kit/scene/AnimationEventHandler.h"
#include "kit/scene/AutoEdgeCollider.h"
#include "kit/scene/LineGrid.h"
#include "kit/timeline/GotoEventClip.h"
#include "kit/ui/ClampedSizeFitter.h"
#include "kit/ui/UIMaterialProperty.h"
#include "services/device/DeviceSetting.h"

void RegisterKitComponents()
{
    using namespace CorvexSDK::Legacy::Game;
    engine::ComponentRegister::Add<EffectBehaviour, CorvexSDK::AnimatedMesh, CorvexSDK::SimplerFigure, CameraShaker,
                                   CorvexSDK::Game::CameraShaker>();
    engine::ComponentRegister::Add<DeviceSetting, LineGrid, AutoEdgeCollider, AnimationEventHandler, UIMaterialProperty,
                                   Velmora::ClampedSizeFitter, CorvexSDK::GotoEventClip, CorvexSDK::TimeMachineTrack>();
    engine::ComponentRegister::Add<GameOptionUI, RenderTest, ColliderDrawer, ResizeColliderToMesh,
                                   VisualSceneToolDummyObject>();
}
