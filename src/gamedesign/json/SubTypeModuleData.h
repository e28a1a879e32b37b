/*
 * Defines the settings of passive modules as a family of plain records under one polymorphic base.
 * The Module template ties each class to its subtype, so code that holds a Base can ask for Type
 * and then cast to the matching class. The records only carry data, with defaults that stand until
 * something sets them; they check no ranges. Similar modules keep enums of their own, so equal
 * names do not mean equal types.
 */
#pragma once

#include "engine/Curve.h"
#include "gamedesign/battle/actors/EActorStatusDataType.h"
#include "gamedesign/battle/combat/PassiveData.h"
#include "gamedesign/json/EffectSetting.h"

#include <cstdint>
#include <string>
#include <vector>

// What a passive's module does, one record for each subtype but PassiveSkill.
namespace SubTypeModuleData {

// The virtual members make the family polymorphic, which deletion through a Base pointer and
// dynamic_cast both need.
struct Base
{
    virtual ~Base() = default;
    // A plain Base answers StatusUp just as StatusUpData does, so Type alone does not prove that a
    // record is a StatusUpData.
    virtual PassiveData::ESubType Type() const { return PassiveData::ESubType::StatusUp; }
};
ENGINE_RECORD(Base);

// The subtype is part of the class and not a stored field, so data cannot make the two disagree.
// Each module has to pass its own subtype; a copied line with the old one would compile and answer
// wrongly.
template <PassiveData::ESubType Kind>
struct Module : Base
{
    PassiveData::ESubType Type() const override { return Kind; }
};

struct StatusUpData : Module<PassiveData::ESubType::StatusUp>
{
    // What `value` is a factor of; None: it is added as it stands.
    ENGINE_NESTED_ENUM(EStatusCalculationType, std::int32_t, "SubTypeModuleData+StatusUpData+EStatusCalculationType",
                       None = 0, Rate = 1, Calculate = 2, CalculateTotal = 3);
    ENGINE_NESTED_ENUM(ECalculationTarget, std::int32_t, "SubTypeModuleData+StatusUpData+ECalculationTarget", Owner = 0,
                       Caster = 1);

    // One rule for a whole list of statuses. Raising one status by a plain value and another by a
    // rate takes two entries.
    struct Status
    {
        std::vector<EActorStatusDataType> status; // those raised
        // Starts as None, the enum's zero.
        EStatusCalculationType calculationType{};
        // Starts as Owner; the caster has to be chosen explicitly.
        ECalculationTarget eCalculationTarget{};
        EActorStatusDataType baseStatus{}; // the one a calculated value comes from
        float value = 0;
    };

    std::vector<EffectSetting> effectSetting;
    std::vector<Status> status;
};
// The nested struct is registered by itself, as it has its own description.
ENGINE_RECORD(StatusUpData::Status);
ENGINE_RECORD(StatusUpData);

// Close to DealOverTimeData in its fields, but with other defaults, so neither can stand in for
// the other.
struct HealOverTimeData : Module<PassiveData::ESubType::HealOverTime>
{
    ENGINE_NESTED_ENUM(ECalculationType, std::int32_t, "SubTypeModuleData+HealOverTimeData+ECalculationType", None = 0,
                       Calculate = 1);
    ENGINE_NESTED_ENUM(ECalculationTarget, std::int32_t, "SubTypeModuleData+HealOverTimeData+ECalculationTarget",
                       Owner = 0, Caster = 1);

    std::vector<EffectSetting> effectSetting;
    float tick = 0; // seconds
    // True here and false in DealOverTimeData.
    bool includeZeroTick = true;
    // One byte, so 255 is the highest count.
    std::uint8_t activeCount = 0;
    ECalculationType calculationType{};
    ECalculationTarget calculationTarget{};
    EActorStatusDataType calculationStatus{};
    float value = 0;
    // Starts at 0, where DealOverTimeData starts at 1; a healing record that relies on a
    // multiplier has to set it.
    float valueMultiplier = 0;
    bool showHealText = true;
    bool onEvent = false;
};
ENGINE_RECORD(HealOverTimeData);

// Takes its conditions from PassiveData's enums, so a change to those reaches this record too.
struct ComboUpData : Module<PassiveData::ESubType::ComboUp>
{
    PassiveData::ESkillType skillType{};
    PassiveData::CheckAttack::EHitType hitType{};
    PassiveData::EHitTypeOperator hitTypeOperator{};
    std::uint8_t attackCount = 0;
    // Set to Each by name, while the enums above start at their zero value.
    PassiveData::ECountCheckType countCheckType = PassiveData::ECountCheckType::Each;
    std::int32_t comboCount = 0;
};
ENGINE_RECORD(ComboUpData);

// The numbers are signed and start at 0; negative ones are not turned away here.
struct AddInGameItemDropData : Module<PassiveData::ESubType::AddInGameItemDrop>
{
    std::int32_t groupID = 0;
    std::int32_t itemID = 0;
    std::int32_t gold = 0;
    std::int32_t weight = 0;
    bool showGoldText = false;
};
ENGINE_RECORD(AddInGameItemDropData);

struct DamageImmuneData : Module<PassiveData::ESubType::DamageImmune>
{
    std::string immuneTextID;
    // More than one effect is possible; an empty list names none.
    std::vector<EffectSetting> effectSettings;
};
ENGINE_RECORD(DamageImmuneData);

struct NarrowEscapeData : Module<PassiveData::ESubType::NarrowEscape>
{
    std::string fontKey; // of the damage number
};
ENGINE_RECORD(NarrowEscapeData);

// Both IDs are plain integers, so swapping them compiles without complaint.
struct ChangeIngameItemDropGroupData : Module<PassiveData::ESubType::ChangeIngameItemDropGroup>
{
    std::int32_t targetGroupID = 0;
    std::int32_t changeGroupID = 0;
};
ENGINE_RECORD(ChangeIngameItemDropGroupData);

struct InvincibleData : Module<PassiveData::ESubType::Invincible>
{
    bool useRimLight = false;
};
ENGINE_RECORD(InvincibleData);

struct SkillValueUpData : Module<PassiveData::ESubType::SkillValueUp>
{
    PassiveData::ESkillSlot checkBySkillSlot{};
    std::string checkBySkillID;
    // A fraction, where 1 corresponds to 1000 in IntValue. The float is kept as it is and
    // converted at each call.
    float value = 0;

    // Per mille.
    std::int32_t IntValue() const;
};
ENGINE_RECORD(SkillValueUpData);

struct SkillValueUpPerWeaponTypeData : Module<PassiveData::ESubType::SkillValueUpPerWeaponType>
{
    // Shares the numbers 0 to 2 with StatusUpData's enum of the same name but has no
    // CalculateTotal, so a 3 has no meaning here.
    ENGINE_NESTED_ENUM(EStatusCalculationType, std::int32_t,
                       "SubTypeModuleData+SkillValueUpPerWeaponTypeData+EStatusCalculationType", None = 0, Rate = 1,
                       Calculate = 2);
    ENGINE_NESTED_ENUM(ECalculationTarget, std::int32_t,
                       "SubTypeModuleData+SkillValueUpPerWeaponTypeData+ECalculationTarget", Owner = 0, Caster = 1);

    EStatusCalculationType calculationType{};
    ECalculationTarget calculationTarget{};
    float value = 0;
};
ENGINE_RECORD(SkillValueUpPerWeaponTypeData);

struct ForceCriticalData : Module<PassiveData::ESubType::ForceCritical>
{
    PassiveData::ESkillType checkBySkillType{};
};
ENGINE_RECORD(ForceCriticalData);

// The counterpart of StatusUpData, with the same layout but its own Status and enums. A
// calculation type added to one has to be added to the other if both are to offer it.
struct ReduceStatusData : Module<PassiveData::ESubType::ReduceStatus>
{
    ENGINE_NESTED_ENUM(StatusCalculationType, std::int32_t, "SubTypeModuleData+ReduceStatusData+StatusCalculationType",
                       None = 0, Rate = 1, Calculate = 2, CalculateTotal = 3);
    ENGINE_NESTED_ENUM(CalculationTarget, std::int32_t, "SubTypeModuleData+ReduceStatusData+CalculationTarget",
                       Owner = 0, Caster = 1);

    struct Status
    {
        std::vector<EActorStatusDataType> status; // those lowered
        // None by default, as in StatusUpData.
        StatusCalculationType calculationType{};
        CalculationTarget calculationTarget{};
        EActorStatusDataType baseStatus{};
        float value = 0;
    };

    std::vector<EffectSetting> effectSetting;
    std::vector<Status> status;
};
ENGINE_RECORD(ReduceStatusData::Status);
ENGINE_RECORD(ReduceStatusData);

struct DealOverTimeData : Module<PassiveData::ESubType::DealOverTime>
{
    // None and Calculate have the same numbers as in HealOverTimeData; the four that follow exist
    // only here.
    ENGINE_NESTED_ENUM(CalculationType, std::int32_t, "SubTypeModuleData+DealOverTimeData+CalculationType", None = 0,
                       Calculate = 1, AttackDamage = 2, HitDamage = 3, HPDamage = 4, ShieldDamage = 5);
    ENGINE_NESTED_ENUM(CalculationTarget, std::int32_t, "SubTypeModuleData+DealOverTimeData+CalculationTarget",
                       Owner = 0, Caster = 1);

    std::vector<EffectSetting> activateEffectSetting;
    float tick = 0; // seconds
    // Has to be switched on, unlike in HealOverTimeData.
    bool includeZeroTick = false;
    std::uint8_t activeCount = 0;
    CalculationType calculationType{};
    CalculationTarget calculationTarget{};
    EActorStatusDataType calculationStatus{};
    // A record that does not set this still names an effect.
    std::string hitEffectKey = "Slash";
    // A single setting and not a list; untouched, its effect key is empty and it shows none.
    EffectSetting overTimeEffectSetting;
    float value = 0;
    // Starts at 1, so as a factor it leaves the value unchanged.
    float valueMultiplier = 1;
    bool showDamageText = true;
    bool onEvent = false;
};
ENGINE_RECORD(DealOverTimeData);

// The two flags are independent and both start off.
struct DeathData : Module<PassiveData::ESubType::Death>
{
    bool onEvent = false;
    bool skipDeadAction = false;
};
ENGINE_RECORD(DeathData);

// Has the same content as ParalysisData, PetrificationData and SnowBallData. They are separate
// classes so that Type and a cast can tell them apart.
struct StunData : Module<PassiveData::ESubType::Stun>
{
    // Holds one effect at most, unlike the lists of the status modules.
    EffectSetting effectSetting;
};
ENGINE_RECORD(StunData);

struct ParalysisData : Module<PassiveData::ESubType::Paralysis>
{
    EffectSetting effectSetting;
};
ENGINE_RECORD(ParalysisData);

struct PetrificationData : Module<PassiveData::ESubType::Petrification>
{
    EffectSetting effectSetting;
};
ENGINE_RECORD(PetrificationData);

struct SnowBallData : Module<PassiveData::ESubType::SnowBall>
{
    EffectSetting effectSetting;
};
ENGINE_RECORD(SnowBallData);

// Describes two phases with separate settings, so the release need not mirror the press.
struct PressedData : Module<PassiveData::ESubType::Pressed>
{
    EffectSetting effectSetting;
    // Both times start at 0, which gives a phase no length until it is set.
    float pressTime = 0; // seconds
    engine::Curve pressCurve;
    float releaseTime = 0;
    engine::Curve releaseCurve;
};
ENGINE_RECORD(PressedData);

}
