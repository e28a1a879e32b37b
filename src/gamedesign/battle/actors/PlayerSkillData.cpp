/*
 * Describes the player's skill records: the common tuning sits in PlayerSkillData, with its
 * targeting rule as a nested record, and each kind names that base and adds its own members, if it
 * has some.
 */
#include "gamedesign/battle/actors/PlayerSkillData.h"

ENGINE_DESCRIBE(PlayerTargeting, "PlayerAI+TargetRule")
{
    ENGINE_MEMBERS(sightRange, autoSightRange, sightHeight, threshold, rule, angle);
}

ENGINE_DESCRIBE(PlayerSkillData, "PlayerAI+SkillData")
{
    // The four kinds match the values of EType apart from None, which is what the plain base
    // answers.
    record.Derived<PlayerAttackSkillData, PlayerDashAttackSkillData, PlayerNormalSkillData, PlayerMovingSkillData>();
    ENGINE_MEMBERS(levelMin, levelMax, baseDamage, baseValue, maxSkillPoint, groggyPoint, cooltime, skillRange,
                   attachStartDistance, attachSpeed, rotateSpeed, targetRule, actionID, actionSpeed, skillComboData);
}

ENGINE_DESCRIBE(PlayerAttackSkillData, "PlayerAI+AttackSkillData")
{
    record.Base<PlayerSkillData>();
}

ENGINE_DESCRIBE(PlayerDashAttackSkillData, "PlayerAI+DashAttackSkillData")
{
    record.Base<PlayerSkillData>();
    ENGINE_MEMBERS(dashAttackRange, aniStopTime);
}

ENGINE_DESCRIBE(PlayerNormalSkillData, "PlayerAI+NormalSkillData")
{
    record.Base<PlayerSkillData>();
}

ENGINE_DESCRIBE(PlayerMovingSkillData, "PlayerAI+MovingSkillData")
{
    record.Base<PlayerSkillData>();
    ENGINE_MEMBERS(loopDuration, moveSpeed);
}
