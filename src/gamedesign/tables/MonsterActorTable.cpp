/*
 * Describes a monster row on top of ActorTable, so only the members that MonsterActorTable itself
 * declares are listed here.
 */
#include "gamedesign/tables/MonsterActorTable.h"

ENGINE_DESCRIBE(MonsterActorTable, "MonsterActorTable")
{
    record.Base<ActorTable>();
    ENGINE_MEMBERS(monsterType, sightRange, roaming, dropTableID, hitDropTableID, deadSkillPoint, skillTokenType,
                   skillTokenRegenTime, skillTokenRegenCount, monsterAreaRadius, effectRule, materialType);
}
