/*
 * Records the rig's three references by member name; CameraController::Init rejects a rig that
 * lacks one.
 */
#include "battle/flow/camera/CameraRig.h"

#include "battle/flow/camera/shake/CameraShaker.h"
#include "engine/animation/Animator.h"
#include "engine/world/Camera.h"

ENGINE_DESCRIBE(CameraRig, "CameraRig")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(MainCamera, CameraShaker, Animator);
}
