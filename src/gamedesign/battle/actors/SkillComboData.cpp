/*
 * Describes a follow-up and the condition that starts it; the condition is held through its base,
 * so the two concrete kinds are named there.
 */
#include "gamedesign/battle/actors/SkillComboData.h"

ENGINE_DESCRIBE(SkillComboCondition, "SkillComboCondition")
{
    record.Derived<AttackCondition, UseSkillCondition>();
}

ENGINE_DESCRIBE(AttackCondition, "AttackCondition")
{
    record.Base<SkillComboCondition>();
    ENGINE_MEMBERS(attackID, attackCount, ignoreDodge);
}

ENGINE_DESCRIBE(UseSkillCondition, "UseSkillCondition")
{
    record.Base<SkillComboCondition>();
    ENGINE_MEMBERS(passiveID);
}

ENGINE_DESCRIBE(SkillComboData, "SkillComboData")
{
    ENGINE_MEMBERS(comboSkillID, comboSkillStartOffset, delay, condition);
}
