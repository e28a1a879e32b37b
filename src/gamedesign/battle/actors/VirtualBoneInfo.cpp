/*
 * Describes a point attached to a bone and works out where it lies in the world.
 */
#include "gamedesign/battle/actors/VirtualBoneInfo.h"

ENGINE_DESCRIBE(VirtualBoneInfo, "VirtualBoneInfo")
{
    ENGINE_MEMBERS(boneT, offsetPosition, offsetRotation, offsetScale);
}

engine::Vector3 VirtualBoneInfo::CalcWorldPosition(engine::Vector3 bonePosition) const
{
    // Scale comes before rotation. An offset of (1, 0, 0) with scale (2, 1, 1) and no turn lies 2
    // along x from the bone; the bone's own rotation plays no part.
    return bonePosition + offsetRotation * Scale(offsetPosition, offsetScale);
}
