/*
 * Finds the average centre of the renderers below the object once, at the start, then turns the
 * object about that fixed world point in every update. The angles are scaled by the frame's time,
 * so the speed does not depend on the frame rate.
 */
#include "battle/flow/showcase/RotateMe.h"

#include "engine/Clock.h"
#include "engine/scene/SceneObject.h"
#include "engine/world/Renderer.h"

namespace {

constexpr float YawSpeed = 10; // degrees per second
constexpr float RollSpeed = 15;

}

ENGINE_DESCRIBE(RotateMe, "RotateMe")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(center_to_ratate);
}

void RotateMe::OnStart()
{
    const std::vector<engine::Renderer*> renderers = Object().GetComponentsInChildren<engine::Renderer>();
    engine::Vector3 sum;
    for (engine::Renderer* renderer : renderers)
        sum += renderer->GetBounds().center;
    // Without a renderer the object turns about its own position, which also avoids a division by
    // zero.
    center_to_ratate = renderers.empty() ? GetTransform().Position() : sum / static_cast<float>(renderers.size());
}

void RotateMe::OnUpdate()
{
    const auto seconds = static_cast<float>(engine::Time::Delta());
    GetTransform().TurnAround(center_to_ratate, engine::Vector3::Up(), YawSpeed * seconds);
    GetTransform().TurnAround(center_to_ratate, engine::Vector3::Forward(), RollSpeed * seconds);
}
