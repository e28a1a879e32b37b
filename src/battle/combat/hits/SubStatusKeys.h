#pragma once

#include "gamedesign/battle/actors/PlayerSkillData.h"
#include "gamedesign/battle/combat/PassiveData.h"

#include <string_view>

// The names of the counters in an actor's status that modules write and the damage formula reads. Each lasts until the
// next one is asked for.
namespace SubStatusKeys {

// Bonuses to a skill's value, in thousandths; empty for no slot and no skill.
std::string_view SkillValueUp(ESkillSlot slot);
std::string_view SkillValueUp(PassiveData::ESkillSlot slot);
std::string_view SkillValueUp(std::string_view skillID);
// Above 0, every hit of that kind is critical. None stands for all kinds.
std::string_view ForceCritical(PassiveData::ESkillType skillType);

}
