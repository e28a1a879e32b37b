/*
 * Tells the engine which fields each module record has and how the records are related. Base lists
 * its derived classes and each of them names Base in turn, so both directions have to be kept in
 * step. The two Status structs stand outside that family and are described on their own, as
 * elements of their modules' lists. The only calculation is the conversion of a skill value to per
 * mille.
 */
#include "gamedesign/json/SubTypeModuleData.h"

#include "engine/Math.h"

namespace SubTypeModuleData {

// A new module class has to be added to this list as well as getting a description of its own, or
// Base does not know of it.
ENGINE_DESCRIBE(Base, "SubTypeModuleData+Base")
{
    record.Derived<StatusUpData, HealOverTimeData, ComboUpData, AddInGameItemDropData, DamageImmuneData,
                   NarrowEscapeData, ChangeIngameItemDropGroupData, InvincibleData, SkillValueUpData,
                   SkillValueUpPerWeaponTypeData, ForceCriticalData, ReduceStatusData, DealOverTimeData, DeathData,
                   StunData, ParalysisData, PetrificationData, SnowBallData, PressedData>();
}

// Has no Base, since it is an element of StatusUpData's list and not a module.
ENGINE_DESCRIBE(StatusUpData::Status, "SubTypeModuleData+StatusUpData+Status")
{
    // The target is spelled eCalculationTarget here but calculationTarget in
    // ReduceStatusData::Status, so the two lists cannot be copied from one to the other.
    ENGINE_MEMBERS(status, calculationType, eCalculationTarget, baseStatus, value);
}

ENGINE_DESCRIBE(StatusUpData, "SubTypeModuleData+StatusUpData")
{
    // Names Base directly and passes over the Module template between them, which adds no fields.
    record.Base<Base>();
    ENGINE_MEMBERS(effectSetting, status);
}

ENGINE_DESCRIBE(HealOverTimeData, "SubTypeModuleData+HealOverTimeData")
{
    record.Base<Base>();
    ENGINE_MEMBERS(effectSetting, tick, includeZeroTick, activeCount, calculationType, calculationTarget,
                   calculationStatus, value, valueMultiplier, showHealText, onEvent);
}

ENGINE_DESCRIBE(ComboUpData, "SubTypeModuleData+ComboUpData")
{
    record.Base<Base>();
    ENGINE_MEMBERS(skillType, hitType, hitTypeOperator, attackCount, countCheckType, comboCount);
}

ENGINE_DESCRIBE(AddInGameItemDropData, "SubTypeModuleData+AddInGameItemDropData")
{
    record.Base<Base>();
    ENGINE_MEMBERS(groupID, itemID, gold, weight, showGoldText);
}

ENGINE_DESCRIBE(DamageImmuneData, "SubTypeModuleData+DamageImmuneData")
{
    record.Base<Base>();
    // A list with a plural name, where the other modules with a list say effectSetting.
    ENGINE_MEMBERS(immuneTextID, effectSettings);
}

ENGINE_DESCRIBE(NarrowEscapeData, "SubTypeModuleData+NarrowEscapeData")
{
    record.Base<Base>();
    ENGINE_MEMBERS(fontKey);
}

ENGINE_DESCRIBE(ChangeIngameItemDropGroupData, "SubTypeModuleData+ChangeIngameItemDropGroupData")
{
    record.Base<Base>();
    ENGINE_MEMBERS(targetGroupID, changeGroupID);
}

ENGINE_DESCRIBE(InvincibleData, "SubTypeModuleData+InvincibleData")
{
    record.Base<Base>();
    ENGINE_MEMBERS(useRimLight);
}

ENGINE_DESCRIBE(SkillValueUpData, "SubTypeModuleData+SkillValueUpData")
{
    record.Base<Base>();
    ENGINE_MEMBERS(checkBySkillSlot, checkBySkillID, value);
}

ENGINE_DESCRIBE(SkillValueUpPerWeaponTypeData, "SubTypeModuleData+SkillValueUpPerWeaponTypeData")
{
    record.Base<Base>();
    ENGINE_MEMBERS(calculationType, calculationTarget, value);
}

ENGINE_DESCRIBE(ForceCriticalData, "SubTypeModuleData+ForceCriticalData")
{
    record.Base<Base>();
    ENGINE_MEMBERS(checkBySkillType);
}

// Separate from StatusUpData::Status despite the similar fields; a field added to one does not
// appear in the other.
ENGINE_DESCRIBE(ReduceStatusData::Status, "SubTypeModuleData+ReduceStatusData+Status")
{
    ENGINE_MEMBERS(status, calculationType, calculationTarget, baseStatus, value);
}

ENGINE_DESCRIBE(ReduceStatusData, "SubTypeModuleData+ReduceStatusData")
{
    record.Base<Base>();
    ENGINE_MEMBERS(effectSetting, status);
}

ENGINE_DESCRIBE(DealOverTimeData, "SubTypeModuleData+DealOverTimeData")
{
    record.Base<Base>();
    // Two different effects: a list for the activation and a single one for the time after it.
    ENGINE_MEMBERS(activateEffectSetting, tick, includeZeroTick, activeCount, calculationType, calculationTarget,
                   calculationStatus, hitEffectKey, overTimeEffectSetting, value, valueMultiplier, showDamageText,
                   onEvent);
}

ENGINE_DESCRIBE(DeathData, "SubTypeModuleData+DeathData")
{
    record.Base<Base>();
    ENGINE_MEMBERS(onEvent, skipDeadAction);
}

ENGINE_DESCRIBE(StunData, "SubTypeModuleData+StunData")
{
    record.Base<Base>();
    ENGINE_MEMBERS(effectSetting);
}

ENGINE_DESCRIBE(ParalysisData, "SubTypeModuleData+ParalysisData")
{
    record.Base<Base>();
    ENGINE_MEMBERS(effectSetting);
}

ENGINE_DESCRIBE(PetrificationData, "SubTypeModuleData+PetrificationData")
{
    record.Base<Base>();
    ENGINE_MEMBERS(effectSetting);
}

ENGINE_DESCRIBE(SnowBallData, "SubTypeModuleData+SnowBallData")
{
    record.Base<Base>();
    ENGINE_MEMBERS(effectSetting);
}

ENGINE_DESCRIBE(PressedData, "SubTypeModuleData+PressedData")
{
    record.Base<Base>();
    // Press and release each bring their own time and curve.
    ENGINE_MEMBERS(effectSetting, pressTime, pressCurve, releaseTime, releaseCurve);
}

// A value of 0.25 gives 250 and 1.5 gives 1500. Products beyond the 32-bit range stop at its
// limit: 3000000 would be 3000000000 and becomes 2147483647.
std::int32_t SkillValueUpData::IntValue() const
{
    return engine::SaturateToInt32(value * 1000);
}

}
