/*
 * Enters the stage's component types and the tasks of its director graphs in one call. It keeps
 * nothing itself: the components go to the engine's register as one list of types, and three
 * functions add the tasks for start, waves and end.
 */
#include "battle/flow/StageComponents.h"

#include "battle/effects/EffectBehaviour.h"
#include "battle/flow/camera/ActionToolCameraController.h"
#include "battle/flow/camera/CameraRig.h"
#include "battle/flow/camera/shake/NamedCameraShaker.h"
#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/director/tasks/StageTasks.h"
#include "battle/flow/map/ArtEnvironment.h"
#include "battle/flow/map/Portal.h"
#include "battle/flow/map/WaveWalls.h"
#include "battle/flow/showcase/RotateMe.h"
#include "battle/flow/waves/EventWaveTrigger.h"
#include "battle/flow/waves/EventWaveTrigger_New.h"
#include "engine/scene/ComponentRegister.h"

void RegisterStageComponents()
{
    using namespace CorvexSDK::Legacy::Game;
    // Two shakers are listed. The plain CameraShaker is found through the using directive above,
    // the one from CorvexSDK::Game needs its full name.
    engine::ComponentRegister::Add<LevelDesign, ArtEnvironment, ArtEnvironment_MeshContainer, MonsterWall, Portal,
                                   PortalWall, EventWaveTrigger, EventWaveTrigger_New, RotateMe, CameraRig,
                                   ActionToolCameraController, CameraShaker, CorvexSDK::Game::CameraShaker,
                                   EffectBehaviour>();
    RegisterStageStartTasks();
    RegisterWaveTasks();
    RegisterStageEndTasks();
}
