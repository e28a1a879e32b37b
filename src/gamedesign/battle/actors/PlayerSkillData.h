#pragma once

#include "engine/Math.h"
#include "gamedesign/battle/actors/SkillComboData.h"
#include "gamedesign/battle/actors/SkillEnumerations.h"

#include <cstdint>
#include <memory>
#include <string>

// What PlayerAI and the weapons' tuning know of the player's skills. The data names are those of types within PlayerAI.

ENGINE_ENUM(ESkillSlot, std::int32_t, "PlayerAI+ESkillSlot", Skill1 = 0, Skill2 = 1, Skill3 = 2, Skill4 = 3,
            EOE = 4); // no slot

// How a skill finds its target.
struct PlayerTargeting
{
    float sightRange = 0;
    float autoSightRange = 0;
    float sightHeight = 0;
    float threshold = 0;
    PlayerTargetRule rule{};
    float angle = 0; // degrees
};
ENGINE_RECORD(PlayerTargeting);

// One skill or attack at a range of levels.
struct PlayerSkillData
{
    using EType = PlayerSkillType;

    virtual ~PlayerSkillData() = default;
    virtual EType Type() const { return EType::None; }

    std::uint8_t levelMin = 0;
    std::uint8_t levelMax = 5;
    std::int32_t baseDamage = 0;
    float baseValue = 1;
    std::int32_t maxSkillPoint = 0;
    std::int32_t groggyPoint = 0;
    float cooltime = 0; // seconds
    float skillRange = 0;
    float attachStartDistance = 0;
    float attachSpeed = 5;
    float rotateSpeed = 0;
    PlayerTargeting targetRule;
    std::string actionID;
    float actionSpeed = 1;
    std::shared_ptr<const SkillComboData> skillComboData; // null: no follow-up
};
ENGINE_RECORD(PlayerSkillData);

struct PlayerAttackSkillData : PlayerSkillData
{
    EType Type() const override { return EType::Attack; }
};
ENGINE_RECORD(PlayerAttackSkillData);

struct PlayerDashAttackSkillData : PlayerSkillData
{
    EType Type() const override { return EType::DashAttack; }

    engine::Vector2 dashAttackRange; // least and greatest distance to the target
    float aniStopTime = 0;
};
ENGINE_RECORD(PlayerDashAttackSkillData);

struct PlayerNormalSkillData : PlayerSkillData
{
    EType Type() const override { return EType::Normal; }
};
ENGINE_RECORD(PlayerNormalSkillData);

struct PlayerMovingSkillData : PlayerSkillData
{
    EType Type() const override { return EType::Moving; }

    float loopDuration = 0;
    float moveSpeed = 0;
};
ENGINE_RECORD(PlayerMovingSkillData);
