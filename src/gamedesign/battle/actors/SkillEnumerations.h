/*
 * Enumerations shared by skill and combo data. No values are written out, so the order counts from
 * 0: inserting an enumerator renumbers those after it.
 */
#pragma once

#include "engine/Enumeration.h"

#include <cstdint>

ENGINE_ENUM(PlayerSkillType, std::int32_t, "PlayerAI+SkillData+EType", None, Attack, DashAttack, Normal, Moving);
ENGINE_ENUM(PlayerTargetRule, std::int32_t, "PlayerAI+TargetRule+ERule", ClosestTarget, AttackedBefore,
            ClosestTargetInArea);
ENGINE_ENUM(SkillComboConditionType, std::int32_t, "SkillComboCondition+ConditionType", Attack, UseSkill);
ENGINE_ENUM(SkillInfoType, std::int32_t, "SkillInfo+EType", Attack, Skill);
