/*
 * Describes PassiveData and its nested records to the engine, one block per record in the order of
 * the ENGINE_RECORD lines in the header. A block names the described base, if there is one, and
 * then the fields the record adds, so shared fields are listed once at the level that declares
 * them. ConditionBase also names its concrete kinds, because conditions are held through pointers
 * to that base. A field added to the header has to be added to its block here as well, or the
 * description lacks it.
 */
#include "gamedesign/battle/combat/PassiveData.h"

#include "gamedesign/battle/combat/FunctionData.h"
#include "gamedesign/json/SubTypeModuleData.h"

ENGINE_DESCRIBE(PassiveData::ConditionBase, "PassiveData+ConditionBase")
{
    // The 22 concrete kinds, one for each value of EConditionType but None. StrikeCondition,
    // HitCondition and PassiveCondition are left out because they only carry shared fields and
    // keep the kind None. A new condition class has to be entered here as well as in the enum.
    record.Derived<PassiveData::CheckAttack, PassiveData::CheckHit, PassiveData::CheckHitBeforeDamage,
                   PassiveData::CheckSkill, PassiveData::CheckDead, PassiveData::CheckKill, PassiveData::CheckHP,
                   PassiveData::CheckPassive, PassiveData::CheckAppendPassive, PassiveData::CheckHeal,
                   PassiveData::CheckReactionAttack, PassiveData::CheckReactionHit, PassiveData::CheckFunction,
                   PassiveData::CheckGroggy, PassiveData::CheckGroggyPlayer, PassiveData::CheckNoDamage,
                   PassiveData::CheckWaveClear, PassiveData::CheckSkillFinish, PassiveData::CheckWeapon,
                   PassiveData::CheckResurrection, PassiveData::CheckPlayerMove, PassiveData::CheckPlayerLevelUp>();
    ENGINE_MEMBERS(mainTargetType, subTargetType, range, exceptMainTarget, conditionCheckCooltime, probabilityValue,
                   activeCount);
}

// Stands between ConditionBase and the conditions on attacks and hits; a field listed here reaches
// CheckAttack, CheckHit and CheckHitBeforeDamage through their chain of bases.
ENGINE_DESCRIBE(PassiveData::StrikeCondition, "PassiveData+StrikeCondition")
{
    record.Base<PassiveData::ConditionBase>();
    ENGINE_MEMBERS(skillType, hitType, hitTypeOperator, checkGroggy, checkHP, checkHPRate, countCheckType,
                   checkAttackerPassive, attackerPassiveType, attackerPassiveIDs, checkVictimPassive, victimPassiveIDs,
                   checkReaction, checkRectionType, reactionTypeOperator, checkSkillID);
}

ENGINE_DESCRIBE(PassiveData::CheckAttack, "PassiveData+CheckAttack")
{
    record.Base<PassiveData::StrikeCondition>();
    // The passive subtypes and the victim's passive type are described here and not in
    // StrikeCondition. HitCondition has its own under other names, such as victimPassiveType for
    // victimEPassiveType, so code that holds a StrikeCondition can't reach either set.
    ENGINE_MEMBERS(checkShield, attackCount, attackerPassiveESubType, victimEPassiveType, victimPassiveESubType,
                   victimActorType, checkHitUpCount, hitUpCount, checkSlot, monsterType);
}

ENGINE_DESCRIBE(PassiveData::CheckSkill, "PassiveData+CheckSkill")
{
    // In C++ the direct base is ConditionOf, which adds no fields and has no description of its
    // own. The record therefore names ConditionBase, as do the other kinds made with ConditionOf.
    record.Base<PassiveData::ConditionBase>();
    ENGINE_MEMBERS(eSkillType, subCheckType, skilllSlot, checkSkillID, skillCount, countCheckType, checkDelay);
}

ENGINE_DESCRIBE(PassiveData::HitCondition, "PassiveData+HitCondition")
{
    record.Base<PassiveData::StrikeCondition>();
    // Shared by CheckHit and CheckHitBeforeDamage, which reach the strike fields through this
    // record.
    ENGINE_MEMBERS(ignoreHitCountWhenSkillUse, hitCount, attackerPassiveSubType, victimPassiveType,
                   victimPassiveSubType);
}

ENGINE_DESCRIBE(PassiveData::CheckHit, "PassiveData+CheckHit")
{
    record.Base<PassiveData::HitCondition>();
    ENGINE_MEMBERS(ignoreHitCountWhenHasShield);
}

ENGINE_DESCRIBE(PassiveData::CheckHitBeforeDamage, "PassiveData+CheckHitBeforeDamage")
{
    // No fields of its own: it differs from CheckHit in its kind and in lacking
    // ignoreHitCountWhenHasShield.
    record.Base<PassiveData::HitCondition>();
}

ENGINE_DESCRIBE(PassiveData::CheckDead, "PassiveData+CheckDead")
{
    record.Base<PassiveData::ConditionBase>();
    ENGINE_MEMBERS(deadCount);
}

ENGINE_DESCRIBE(PassiveData::CheckKill, "PassiveData+CheckKill")
{
    record.Base<PassiveData::ConditionBase>();
    ENGINE_MEMBERS(monsterType, killedByAttackType, countCheckType, killCount);
}

ENGINE_DESCRIBE(PassiveData::CheckHP, "PassiveData+CheckHP")
{
    record.Base<PassiveData::ConditionBase>();
    ENGINE_MEMBERS(eCompareMethod, hpRate);
}

ENGINE_DESCRIBE(PassiveData::PassiveCondition, "PassiveData+PassiveCondition")
{
    record.Base<PassiveData::ConditionBase>();
    // These are lists, while StrikeCondition names a single passive on each side of the strike.
    ENGINE_MEMBERS(checkPassiveType, passiveTypes, passiveSubTypes, passiveIDs, checkStack, checkStackCount);
}

ENGINE_DESCRIBE(PassiveData::CheckPassive, "PassiveData+CheckPassive")
{
    record.Base<PassiveData::PassiveCondition>();
    ENGINE_MEMBERS(checkEveryFrame);
}

ENGINE_DESCRIBE(PassiveData::CheckAppendPassive, "PassiveData+CheckAppendPassive")
{
    // Has the same fields as CheckPassive but for checkEveryFrame; the kind returned by Type tells
    // the two apart.
    record.Base<PassiveData::PassiveCondition>();
}

ENGINE_DESCRIBE(PassiveData::CheckHeal, "PassiveData+CheckHeal")
{
    record.Base<PassiveData::ConditionBase>();
    ENGINE_MEMBERS(checkType, checkAttackType, checkCritical, checkHealAmount, healAmountCheckType, value, healCount,
                   countCheckType);
}

ENGINE_DESCRIBE(PassiveData::CheckReactionAttack, "PassiveData+CheckReactionAttack")
{
    record.Base<PassiveData::ConditionBase>();
    // Matches CheckReactionHit but for the counter, which is attackCount here and hitCount there.
    ENGINE_MEMBERS(checkReaction, checkRectionType, reactionTypeOperator, attackCount, countCheckType);
}

ENGINE_DESCRIBE(PassiveData::CheckReactionHit, "PassiveData+CheckReactionHit")
{
    record.Base<PassiveData::ConditionBase>();
    ENGINE_MEMBERS(checkReaction, checkRectionType, reactionTypeOperator, hitCount, countCheckType);
}

ENGINE_DESCRIBE(PassiveData::CheckFunction, "PassiveData+CheckFunction")
{
    record.Base<PassiveData::ConditionBase>();
    // The field's type is FunctionData::EType, which the header only declares ahead with its
    // underlying type.
    ENGINE_MEMBERS(function);
}

ENGINE_DESCRIBE(PassiveData::CheckGroggy, "PassiveData+CheckGroggy")
{
    record.Base<PassiveData::ConditionBase>();
    // countCheckType is an ECompareMethod here and in CheckGroggyPlayer, while in the other
    // conditions that have a field of this name it is an ECountCheckType.
    ENGINE_MEMBERS(countCheckType, groggyCount);
}

ENGINE_DESCRIBE(PassiveData::CheckGroggyPlayer, "PassiveData+CheckGroggyPlayer")
{
    record.Base<PassiveData::ConditionBase>();
    ENGINE_MEMBERS(countCheckType, groggyCount);
}

ENGINE_DESCRIBE(PassiveData::CheckNoDamage, "PassiveData+CheckNoDamage")
{
    record.Base<PassiveData::ConditionBase>();
    ENGINE_MEMBERS(checkTime);
}

ENGINE_DESCRIBE(PassiveData::CheckWaveClear, "PassiveData+CheckWaveClear")
{
    record.Base<PassiveData::ConditionBase>();
    ENGINE_MEMBERS(waveCount);
}

ENGINE_DESCRIBE(PassiveData::CheckSkillFinish, "PassiveData+CheckSkillFinish")
{
    record.Base<PassiveData::ConditionBase>();
    ENGINE_MEMBERS(eSkillType, skillCount, countCheckType, checkDelay);
}

ENGINE_DESCRIBE(PassiveData::CheckWeapon, "PassiveData+CheckWeapon")
{
    record.Base<PassiveData::ConditionBase>();
    ENGINE_MEMBERS(equipType);
}

ENGINE_DESCRIBE(PassiveData::CheckResurrection, "PassiveData+CheckResurrection")
{
    record.Base<PassiveData::ConditionBase>();
    ENGINE_MEMBERS(checkADResurrection);
}

ENGINE_DESCRIBE(PassiveData::CheckPlayerMove, "PassiveData+CheckPlayerMove")
{
    record.Base<PassiveData::ConditionBase>();
    ENGINE_MEMBERS(durationCheckType, duration);
}

ENGINE_DESCRIBE(PassiveData::CheckPlayerLevelUp, "PassiveData+CheckPlayerLevelUp")
{
    record.Base<PassiveData::ConditionBase>();
    ENGINE_MEMBERS(value);
}

ENGINE_DESCRIBE(PassiveData::Satisfied, "PassiveData+Satisfied")
{
    // A record without a base. The target fields carry the same names as those of ConditionBase
    // but are separate, and probabilityValue is in percent here, not per mille.
    ENGINE_MEMBERS(mainTargetType, subTargetType, range, maxCount, sortType, sortOrder, sortESubType, sortPassiveID,
                   exceptMainTarget, effectSetting, probabilityValue, passiveIDs, functions);
}

ENGINE_DESCRIBE(PassiveData::Condition, "PassiveData+Condition")
{
    // Joins a condition, held by pointer to its base class, with the effects that belong to it.
    ENGINE_MEMBERS(condition, satisfied);
}

ENGINE_DESCRIBE(PassiveData, "PassiveData")
{
    // Satisfied is used by four of these lists directly, activated, overTime, deactivated and
    // timeOutPanelty, and by conditions through Condition. A change to its description therefore
    // reaches all five.
    ENGINE_MEMBERS(ID, isGroup, groupID, type, subType, overlap, stackCount, duration, activeDelay, textID,
                   keepWhenResurrection, linkCaster, checkCasterDistance, casterDistanceValue, deleteCaster,
                   linkPassive, linkEPassiveType, linkPassiveESubType, linkPassiveIDs, linkSearchRange, subTypeModule,
                   conditions, activated, overTimeTick, includeZeroTick, overTimeActiveCount, overTime,
                   terminateConditions, deactivated, timeOutPanelty);
}
