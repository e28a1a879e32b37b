#include "battle/flow/camera/CameraRig.h"

#include "engine/animation/Animator.h"
#include "engine/world/Camera.h"
#include "kit/shake/CameraShaker.h"

ENGINE_DESCRIBE(CameraRig, "CameraRig")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(MainCamera, CameraShaker, Animator);
}
