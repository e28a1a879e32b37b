/*
 * Polls the mouse once per update and turns what changed since the last one into a turn or a zoom.
 * Turn rotates this object's own transform as the pivot, while Zoom shifts the main camera along
 * its line of sight. The last held mouse position is the state that links one update to the next.
 */
#include "battle/flow/camera/ActionToolCameraController.h"

#include "battle/actors/core/Actor.h"
#include "battle/flow/camera/CameraController.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "engine/Global.h"
#include "engine/render/Input.h"
#include "engine/scene/Transform.h"
#include "engine/world/Camera.h"

#include <algorithm>
#include <cmath>

using engine::Vector2;
using engine::Vector3;

namespace {

constexpr float Sensitivity = 0.1f; // of a pixel, and of a step of the wheel

engine::Global<engine::Ref<ActionToolCameraController>> instance;

std::optional<Vector2> HeldMousePosition()
{
    for (const engine::Pointer& pointer : engine::Input::Pointers()) {
        if (pointer.id == engine::MousePointer && pointer.isHeld)
            return pointer.position;
    }
    return {};
}

// Logic is asked for only after HasLogic, and its camera only after HasCameraController, so
// zooming also works without a battle.
const Actor* FollowedActor()
{
    if (!GameLogicHandler::HasLogic() || !GameLogicHandler::Logic().HasCameraController())
        return nullptr;
    return GameLogicHandler::Logic().CameraController().FollowTarget();
}

}

ENGINE_DESCRIBE(ActionToolCameraController, "ActionToolCameraController")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(rotationSpeed, zoomSpeed, rotationRange, distanceRange);
}

ActionToolCameraController* ActionToolCameraController::Instance()
{
    return instance->Get();
}

void ActionToolCameraController::OnCreated()
{
    *instance = this;
}

void ActionToolCameraController::OnUpdate()
{
    // Both the former and the new position must exist. The first update of a drag thus only
    // records where it began, and a release empties the record, so the next drag does not jump.
    const std::optional<Vector2> former = std::exchange(m_lastPosition, HeldMousePosition());
    if (former && m_lastPosition)
        Turn((*m_lastPosition - *former) * Sensitivity);
    for (const engine::InputEvent& event : engine::Input::Events()) {
        if (const auto* wheel = std::get_if<engine::WheelEvent>(&event))
            Zoom(wheel->steps.y * Sensitivity);
    }
}

void ActionToolCameraController::Turn(Vector2 movement)
{
    engine::Transform& pivot = GetTransform();
    // Only the larger movement counts, which keeps a drag on one axis; equal ones, such as no
    // movement, turn nothing.
    if (std::abs(movement.x) > std::abs(movement.y)) {
        pivot.TurnAround(pivot.Position(), Vector3::Up(), movement.x * rotationSpeed);
    } else if (std::abs(movement.y) > std::abs(movement.x)) {
        const Vector3 angles = pivot.EulerAngles();
        // The remainder brings an angle such as 350 to -10, so that it compares rightly with a
        // range that reaches below 0. With a speed of 5, a drag of 20 pixels then gives -10 - 2 *
        // 5 = -20.
        const float pitch = std::remainder(angles.x, 360.0f) - movement.y * rotationSpeed;
        pivot.SetEulerAngles({std::max(rotationRange.x, std::min(pitch, rotationRange.y)), angles.y, angles.z});
    }
}

void ActionToolCameraController::Zoom(float amount) const
{
    const engine::Camera* camera = engine::Camera::Main();
    if (camera == nullptr)
        return;
    engine::Transform& eye = camera->GetTransform();
    const Vector3 position = eye.Position() + eye.Forward() * (amount * zoomSpeed);
    const Actor* followed = FollowedActor();
    const float distance = Distance(position, (followed ? followed->GetTransform() : GetTransform()).Position());
    // A step that would end out of range is dropped whole, not shortened, so the camera may halt a
    // little before the limit.
    if (distanceRange.x <= distance && distance <= distanceRange.y)
        eye.SetPosition(position);
}
