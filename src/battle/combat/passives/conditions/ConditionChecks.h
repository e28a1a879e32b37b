#pragma once

#include "gamedesign/battle/combat/PassiveData.h"

#include <optional>

class Actor;
struct SkillInfo;

// The tests that several kinds of condition make. One that needs a skill, a player or a monster fails without it.
namespace ConditionChecks {

// Nothing for what is no method.
std::optional<bool> Compare(PassiveData::ECompareMethod method, double value, double limit);

bool IsSkillOfType(PassiveData::ESkillType type, const Actor* user, const SkillInfo* skill);
bool IsSkillInSlot(PassiveData::ESkillSlot slot, const Actor& user, const SkillInfo* skill);
// The classes that have no flag pass.
bool IsMonsterOfType(PassiveData::EMonsterType types, const Actor& actor);

}
