/*
 * Describes a skill row, whose base is the GameDesignData_String variant.
 */
#include "gamedesign/tables/SkillTable.h"

ENGINE_DESCRIBE(SkillTable, "SkillTable")
{
    record.Base<CorvexSDK::GameDesignData_String>();
    // Follows the header's declaration order. A field renamed or removed there must be changed
    // here too, since the list refers to the struct's members by name.
    ENGINE_MEMBERS(key, levelMin, levelMax, type, baseDamage, baseValue, maxSkillPoint, cooltime, skillRange,
                   rotateSpeed, targetRule_SightRange, targetRule_SightHeight, targetRule_Threshold, targetRule_Rule,
                   targetRule_Angle, actionID, actionSpeed, useSkillCombo, comboSkillID, delay, skillComboConditionType,
                   conditionAttackID, conditionAttackCount, movingLoopDuration, movingMoveSpeed, groggyPoint,
                   attachSpeed, attachStartDistance, dashAttackAniStopTime, dashAttackRangeMin, dashAttackRangeMax,
                   comboSkillStartOffset, conditionPassiveID, targetRule_AutoSightRange);
}
