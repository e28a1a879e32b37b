/*
 * Describes one level of a module: the base first, then the struct's own members in the order the
 * header declares them.
 */
#include "gamedesign/tables/ModuleTable.h"

ENGINE_DESCRIBE(ModuleTable, "ModuleTable")
{
    record.Base<CorvexSDK::GameDesignData>();
    ENGINE_MEMBERS(skillId, addPassiveID, level, moduleType, name, description, shortDescription, icon, evolveCondition,
                   evolveChangeSkill, originSkillId, cost, evolveCombination, freeSlot);
}
