#pragma once

#include "engine/Math.h"
#include "gamedesign/battle/actors/SkillComboData.h"
#include "gamedesign/battle/combat/Hit.h"
#include "gamedesign/json/PassiveID.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

// What MonsterAI and the monsters' tuning know of their skills. The data names are those of types within MonsterAI.

ENGINE_ENUM(EMonsterTargetType, std::int32_t, "MonsterAI+ETargetType", Player = 0, Elite = 1, Boss = 2);

// A skill within a group.
struct MonsterSkillUseInfo
{
    std::string skillKey;
    std::int32_t weight = 0;                  // of a Base pick
    std::uint8_t numberOfUse = 1;             // in a row, in an ordered group; 0 counts as 1
    float holdingTime = 0;                    // seconds in which the chosen skill must be used
    EMonsterTargetType overwriteTargetType{}; // Player: the present target stays
};
ENGINE_RECORD(MonsterSkillUseInfo);

// One entry of a schedule: skills that are chosen together when all its checks pass.
struct MonsterSkillGroup
{
    ENGINE_NESTED_ENUM(ESkillUseType, std::int32_t, "MonsterAI+SkillGroup+ESkillUseType",
                       Base = 0, // one, by weight
                       InOrder = 1, RandomOrder = 2);

    std::string skillGroupID;       // key of the group's cool-down
    std::string m_memo;             // the author's
    std::uint8_t probability = 100; // percent
    bool checkHP = false;
    engine::Vector2 hpRange; // least and greatest rate, like the ranges below
    bool checkDistanceRange = false;
    engine::Vector2 distanceRange; // to the target
    bool checkCombatTime = false;
    engine::Vector2 combatTimeRange; // seconds
    bool checkPassive = false;
    PassiveID passiveID; // the monster must have it
    ESkillUseType skillUseType{};
    bool comboStopWhenReaction = false;
    float skillGroupCooltime = 0; // seconds
    std::vector<MonsterSkillUseInfo> skillUseInfos;
};
ENGINE_RECORD(MonsterSkillGroup);

struct MonsterSkillData
{
    ENGINE_NESTED_ENUM(EType, std::int32_t, "MonsterAI+SkillData+EType", Normal = 0, ChargeStraight = 1, Casting = 2,
                       ChargeHoming = 3, SimpleSkill = 4, Jump = 5);
    // Flags.
    ENGINE_NESTED_ENUM(EReflectTarget, std::int32_t, "MonsterAI+SkillData+EReflectTarget", None = 0, Actor = 1,
                       Wall = 2);

    virtual ~MonsterSkillData() = default;
    virtual EType Type() const { return EType::Normal; }

    std::string skillKey;
    std::int32_t baseDamage = 0;
    float baseValue = 1;
    float coolTime = 0; // seconds
    float range = 0;
    float rotateSpeed = 0;
    bool useCooltimeNoise = false;
    std::string actionID;
    float actionSpeed = 1;
    std::shared_ptr<const SkillComboData> skillComboData; // null: no follow-up
};
ENGINE_RECORD(MonsterSkillData);

struct MonsterNormalSkillData : MonsterSkillData
{
    bool useAttackIndicator = false;
    bool attach = false;
};
ENGINE_RECORD(MonsterNormalSkillData);

// What both kinds of charge have.
struct MonsterChargeSkillBase : MonsterSkillData
{
    // At an actor in the way.
    ENGINE_NESTED_ENUM(ChargeActorImpactType, std::int32_t, "MonsterAI+ChargeSkillData+ChargeActorImpactType", None = 0,
                       MoveStop = 1, Finish = 2, Reflect = 3);

    float duration = 0; // seconds
    float force = 0;
    float deceleration = 0;
    float factor = 0;
    float reflectForce = 0;
    float reflectDeceleration = 0;
    float reflectFactor = 0;
    float reflectHitStopDuration = 0; // seconds
    float reflectHitStopTimeScale = 0;
    ChargeActorImpactType actorImpactType{};
    EReflectTarget reflectTarget{};
};
ENGINE_RECORD(MonsterChargeSkillBase);

struct MonsterChargeSkillData : MonsterChargeSkillBase
{
    EType Type() const override { return EType::ChargeStraight; }

    bool IgnoreObstacle = false;
};
ENGINE_RECORD(MonsterChargeSkillData);

struct MonsterCastingSkillData : MonsterSkillData
{
    EType Type() const override { return EType::Casting; }

    float duration = 0; // seconds
};
ENGINE_RECORD(MonsterCastingSkillData);

struct MonsterChargeHomingSkillData : MonsterChargeSkillBase
{
    EType Type() const override { return EType::ChargeHoming; }

    float homingRotateSpeed = 0;
    bool useNavMeshPathFinding = false;
};
ENGINE_RECORD(MonsterChargeHomingSkillData);

struct MonsterSimpleSkillData : MonsterSkillData
{
    EType Type() const override { return EType::SimpleSkill; }
};
ENGINE_RECORD(MonsterSimpleSkillData);

struct MonsterJumpSkillData : MonsterSkillData
{
    EType Type() const override { return EType::Jump; }

    Hit::PushInfo pushInfo;
    float readyAnimSpeed = 0;
    bool useAttackIndicator = false;
};
ENGINE_RECORD(MonsterJumpSkillData);
