#include "kit/KitComponents.h"

#include "engine/scene/ComponentRegister.h"
#include "kit/action/animation/AnimatedMesh.h"
#include "kit/action/animation/SimplerFigure.h"
#include "kit/develop/AuthoringMarkers.h"
#include "kit/develop/GameOptionUI.h"
#include "kit/develop/RenderTest.h"
#include "kit/effects/EffectBehaviour.h"
#include "kit/scene/AnimationEventHandler.h"
#include "kit/scene/AutoEdgeCollider.h"
#include "kit/scene/DeviceSetting.h"
#include "kit/scene/LineGrid.h"
#include "kit/shake/NamedCameraShaker.h"
#include "kit/timeline/GotoEventClip.h"
#include "kit/ui/ClampedSizeFitter.h"
#include "kit/ui/UIMaterialProperty.h"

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
