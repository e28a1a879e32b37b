#include "gamedesign/battle/actors/VirtualBoneInfo.h"

#include "battle/actors/core/Actor.h"
#include "engine/scene/Transform.h"

ENGINE_DESCRIBE(VirtualBoneInfo, "VirtualBoneInfo")
{
    ENGINE_MEMBERS(boneT, offsetPosition, offsetRotation, offsetScale);
}

engine::Vector3 VirtualBoneInfo::CalcWorldPosition(engine::Vector3 bonePosition) const
{
    return bonePosition + offsetRotation * Scale(offsetPosition, offsetScale);
}

engine::Vector3 VirtualBoneInfo::CalcWorldPositionWithActor(Actor& actor) const
{
    const engine::Transform* bone = actor.FindBone(boneT);
    return CalcWorldPosition((bone != nullptr ? *bone : actor.GetTransform()).Position());
}
