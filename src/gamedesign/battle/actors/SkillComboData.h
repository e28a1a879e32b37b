#pragma once

#include "gamedesign/battle/actors/SkillEnumerations.h"
#include "gamedesign/json/PassiveID.h"

#include <cstdint>
#include <memory>
#include <string>

// When a skill or attack goes over into its follow-up.
struct SkillComboCondition
{
    using ConditionType = SkillComboConditionType;

    virtual ~SkillComboCondition() = default;
    virtual ConditionType Type() const { return ConditionType::Attack; }
};
ENGINE_RECORD(SkillComboCondition);

// Its attacks have hit often enough.
struct AttackCondition : SkillComboCondition
{
    std::string attackID;         // the attack event that counts; empty: every one
    std::int32_t attackCount = 0; // 0 or less: the first hit
    bool ignoreDodge = false;     // dodged hits count too
};
ENGINE_RECORD(AttackCondition);

// It was used while the caster had a passive.
struct UseSkillCondition : SkillComboCondition
{
    ConditionType Type() const override { return ConditionType::UseSkill; }

    PassiveID passiveID; // empty: none needed
};
ENGINE_RECORD(UseSkillCondition);

// The follow-up of a skill or attack.
struct SkillComboData
{
    std::string comboSkillID;
    float comboSkillStartOffset = 0; // seconds into the follow-up's action
    float delay = 0;                 // seconds from the condition to the follow-up
    std::shared_ptr<const SkillComboCondition> condition;
};
ENGINE_RECORD(SkillComboData);
