/*
 * Lists a virtual bone's stored members for the engine's record system.
 */
#include "battle/records/actors/VirtualBoneInfo.h"

ENGINE_DESCRIBE(VirtualBoneInfo, "VirtualBoneInfo")
{
    ENGINE_MEMBERS(boneT, offsetPosition, offsetRotation, offsetScale);
}
