/*
 * Describes what a hit does: damage and camera shake, each with the enabling flag of ReactionBase,
 * and ReactionInfo, which joins them with functions and passives.
 */
#include "gamedesign/battle/combat/ReactionInfo.h"

#include "gamedesign/battle/combat/FunctionData.h"

ENGINE_DESCRIBE(DealDamage, "DealDamage")
{
    record.Base<ReactionBase>();
    ENGINE_MEMBERS(skillPowerMultiplier);
}

ENGINE_DESCRIBE(ShakeCamera, "ShakeCamera")
{
    record.Base<ReactionBase>();
    ENGINE_MEMBERS(shakeDataKey);
}

ENGINE_DESCRIBE(ReactionInfo, "ReactionInfo")
{
    ENGINE_MEMBERS(UID, dealDamage, hit, shakeCamera, function, passiveID, casterFunction, casterPassiveID);
}
