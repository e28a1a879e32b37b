#include "battle/flow/StageComponents.h"

#include "battle/flow/camera/ActionToolCameraController.h"
#include "battle/flow/camera/CameraRig.h"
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
    engine::ComponentRegister::Add<LevelDesign, ArtEnvironment, ArtEnvironment_MeshContainer, MonsterWall, Portal,
                                   PortalWall, EventWaveTrigger, EventWaveTrigger_New, RotateMe, CameraRig,
                                   ActionToolCameraController>();
    RegisterStageStartTasks();
    RegisterWaveTasks();
    RegisterStageEndTasks();
}
