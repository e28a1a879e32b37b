/*
 * Registers a monster's tuning, first the part it shares through ActorConstants, then its own nine
 * members.
 */
#include "gamedesign/tuning/MonsterConstants.h"

ENGINE_DESCRIBE(MonsterConstants, "MonsterConstants")
{
    record.Base<ActorConstants>();
    ENGINE_MEMBERS(useImmobility, allowImmobilizeState, defaultTargetType, PortalCheckDistance, SkillDataArray,
                   SkillSchedule, PrioritySkillSchedule, DefaultAnimationIsIdle, enemyDeadType);
}
