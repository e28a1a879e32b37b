/*
 * Describes a camera effect by template, attachment, offsets and scale.
 */
#include "gamedesign/battle/flow/CameraEffectData.h"

ENGINE_DESCRIBE(CameraEffectData, "CameraEffectData")
{
    ENGINE_MEMBERS(templateName, attachType, positionOffset, rotationOffset, scale);
}
