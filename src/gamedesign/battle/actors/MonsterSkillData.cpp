/*
 * Gives each monster skill record its data name and lists the members that belong to it. The
 * descriptions follow the C++ inheritance: a skill kind names its parent and lists only what it
 * adds, so a charge is put together from three levels. A group's skillUseInfos name skills by key,
 * while the tuning of each skill stands in its own record.
 */
#include "gamedesign/battle/actors/MonsterSkillData.h"

ENGINE_DESCRIBE(MonsterSkillUseInfo, "MonsterAI+SkillUseInfo")
{
    ENGINE_MEMBERS(skillKey, weight, numberOfUse, holdingTime, overwriteTargetType);
}

ENGINE_DESCRIBE(MonsterSkillGroup, "MonsterAI+SkillGroup")
{
    ENGINE_MEMBERS(skillGroupID, m_memo, probability, checkHP, hpRange, checkDistanceRange, distanceRange,
                   checkCombatTime, combatTimeRange, checkPassive, passiveID, skillUseType, comboStopWhenReaction,
                   skillGroupCooltime, skillUseInfos);
}

ENGINE_DESCRIBE(MonsterSkillData, "MonsterAI+SkillData")
{
    // One concrete kind for each of the six values of EType. MonsterChargeSkillBase is left out
    // because it is only a shared layer: it has no Type() of its own and would answer Normal.
    record.Derived<MonsterNormalSkillData, MonsterChargeSkillData, MonsterChargeHomingSkillData,
                   MonsterCastingSkillData, MonsterSimpleSkillData, MonsterJumpSkillData>();
    ENGINE_MEMBERS(skillKey, baseDamage, baseValue, coolTime, range, rotateSpeed, useCooltimeNoise, actionID,
                   actionSpeed, skillComboData);
}

ENGINE_DESCRIBE(MonsterNormalSkillData, "MonsterAI+NormalSkillData")
{
    record.Base<MonsterSkillData>();
    ENGINE_MEMBERS(useAttackIndicator, attach);
}

ENGINE_DESCRIBE(MonsterChargeSkillBase, "MonsterAI+ChargeSkillBase")
{
    record.Base<MonsterSkillData>();
    // Listed once for both charges. The data name of actorImpactType's enumeration belongs to
    // ChargeSkillData, though homing charges use it too.
    ENGINE_MEMBERS(duration, force, deceleration, factor, reflectForce, reflectDeceleration, reflectFactor,
                   reflectHitStopDuration, reflectHitStopTimeScale, actorImpactType, reflectTarget);
}

ENGINE_DESCRIBE(MonsterChargeSkillData, "MonsterAI+ChargeSkillData")
{
    record.Base<MonsterChargeSkillBase>();
    ENGINE_MEMBERS(IgnoreObstacle);
}

ENGINE_DESCRIBE(MonsterCastingSkillData, "MonsterAI+CastingSkillData")
{
    record.Base<MonsterSkillData>();
    ENGINE_MEMBERS(duration);
}

ENGINE_DESCRIBE(MonsterChargeHomingSkillData, "MonsterAI+ChargeHomingSkillData")
{
    record.Base<MonsterChargeSkillBase>();
    ENGINE_MEMBERS(homingRotateSpeed, useNavMeshPathFinding);
}

ENGINE_DESCRIBE(MonsterSimpleSkillData, "MonsterAI+SimpleSkillData")
{
    record.Base<MonsterSkillData>();
}

ENGINE_DESCRIBE(MonsterJumpSkillData, "MonsterAI+JumpSkillData")
{
    record.Base<MonsterSkillData>();
    ENGINE_MEMBERS(pushInfo, readyAnimSpeed, useAttackIndicator);
}
