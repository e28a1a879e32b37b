/*
 * Holds one skill's level range, damage, targeting, combo and movement values as plain data.
 * Numbers and enums start at zero, flags at false and texts empty.
 */
#pragma once

#include "gamedesign/battle/actors/SkillEnumerations.h"
#include "gamedesign/tables/GameDesignData.h"

#include <cstdint>
#include <string>

// Player skills by weapon. Not registered as a table.
struct SkillTable : CorvexSDK::GameDesignData_String
{
    GAME_DESIGN_LOOKUPS(SkillTable);

    std::string key;
    // One byte each for levelMin and levelMax, so neither can go above 255.
    std::uint8_t levelMin = 0;
    std::uint8_t levelMax = 0;
    PlayerSkillType type{};
    std::int32_t baseDamage = 0;
    float baseValue = 0;
    std::int32_t maxSkillPoint = 0;
    float cooltime = 0;
    float skillRange = 0;
    float rotateSpeed = 0;
    float targetRule_SightRange = 0;
    float targetRule_SightHeight = 0;
    float targetRule_Threshold = 0;
    PlayerTargetRule targetRule_Rule{};
    float targetRule_Angle = 0;
    std::string actionID;
    float actionSpeed = 0;
    bool useSkillCombo = false;
    // Refers to a skill by text, as conditionAttackID and conditionPassiveID are text too; empty
    // by default.
    std::string comboSkillID;
    float delay = 0;
    SkillComboConditionType skillComboConditionType{};
    std::string conditionAttackID;
    std::int32_t conditionAttackCount = 0;
    float movingLoopDuration = 0;
    float movingMoveSpeed = 0;
    std::int32_t groggyPoint = 0;
    float attachSpeed = 0;
    float attachStartDistance = 0;
    float dashAttackAniStopTime = 0;
    float dashAttackRangeMin = 0;
    float dashAttackRangeMax = 0;
    float comboSkillStartOffset = 0;
    std::string conditionPassiveID;
    // Stands apart from the other targetRule_ members, and the list in ENGINE_MEMBERS has it last
    // as well.
    float targetRule_AutoSightRange = 0;
};
ENGINE_RECORD(SkillTable);
