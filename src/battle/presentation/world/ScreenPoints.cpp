/*
 * Turns an actor's virtual bones into world positions, and positions into pixels, viewport
 * fractions and rotations. The caller chains the steps: OfBone for the place in the world,
 * FromWorld for the pixels, then ToViewport where it wants fractions. Nothing is kept between
 * calls, so a moving actor has to be asked again.
 */
#include "battle/presentation/world/ScreenPoints.h"

#include "battle/actors/core/Actor.h"
#include "engine/render/Screen.h"
#include "engine/scene/Transform.h"
#include "engine/world/Camera.h"
#include "gamedesign/battle/actors/VirtualBoneInfo.h"

#include <cmath>

namespace Tarnwick::UI::ScreenPoints {

namespace {

// A model without the bone has it at its origin.
engine::Vector3 CalcWorldPositionWithActor(const VirtualBoneInfo& point, Actor& actor)
{
    const engine::Transform* bone = actor.FindBone(point.boneT);
    return point.CalcWorldPosition((bone != nullptr ? *bone : actor.GetTransform()).Position());
}

}

engine::Vector3 OfBone(Actor& actor, EBonePositionType type)
{
    const VirtualBoneInfo* bone = actor.GetVirtualBone(type);
    return bone != nullptr ? CalcWorldPositionWithActor(*bone, actor) : actor.GetTransform().Position();
}

engine::Vector3 ScaleOfBone(const Actor& actor, EBonePositionType type)
{
    const VirtualBoneInfo* bone = actor.GetVirtualBone(type);
    return bone != nullptr ? bone->offsetScale : engine::Vector3::One();
}

engine::Vector3 FromWorld(engine::Vector3 position)
{
    const engine::Camera* camera = engine::Camera::Main();
    const engine::Vector3 point = camera != nullptr ? camera->WorldToScreen(position) : engine::Vector3();
    // The depth that the camera gives is dropped, so the result can't tell how far away the point
    // is.
    return {point.x, point.y, 0};
}

engine::Vector2 ToViewport(engine::Vector3 point)
{
    const engine::Vector2 screen = engine::Screen::Size();
    return {point.x / screen.x, point.y / screen.y};
}

engine::Quaternion Towards(engine::Vector2 direction, float extraDegrees)
{
    const float degrees = std::atan2(direction.y, direction.x) * engine::RadiansToDegrees;
    // A direction of (0, 1) gives 90 degrees; with extraDegrees of -90, a picture drawn pointing
    // up then stays unturned.
    return engine::Quaternion::FromEuler({0, 0, degrees + extraDegrees});
}

}
