/*
 * Makes EffectSetting's fields known to the engine's record description.
 */
#include "gamedesign/json/EffectSetting.h"

ENGINE_DESCRIBE(EffectSetting, "EffectSetting")
{
    ENGINE_MEMBERS(effect, boneType, effectPoint, attachType, realBoneName);
}
