#pragma once

#include "gamedesign/battle/actors/EEnemyDeadType.h"
#include "gamedesign/battle/actors/MonsterSkillData.h"
#include "gamedesign/tuning/ActorConstants.h"

#include <cstdint>
#include <memory>
#include <vector>

// The tuning of one kind of monster.
struct MonsterConstants : ActorConstants
{
    // Flags.
    ENGINE_NESTED_ENUM(EImmobilizeState, std::int32_t, "MonsterConstants+EImmobilizeState", NotUse = 0, Stun = 1,
                       Paralysis = 2, Petrification = 4, SnowBall = 8, Pressed = 16);

    bool useImmobility = true;
    EImmobilizeState allowImmobilizeState{};
    EMonsterTargetType defaultTargetType{};
    float PortalCheckDistance = 10; // from the portal of Defence stages at which it has arrived
    std::vector<std::shared_ptr<const MonsterSkillData>> SkillDataArray;
    std::vector<MonsterSkillGroup> SkillSchedule;
    std::vector<MonsterSkillGroup> PrioritySkillSchedule; // comes before the other
    bool DefaultAnimationIsIdle = true;                   // while it keeps its distance; else it moves
    Tarnwick::EEnemyDeadType enemyDeadType{};
};
ENGINE_RECORD(MonsterConstants);
