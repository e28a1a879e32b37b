#pragma once

#include "battle/records/actors/PlayerSkillData.h"
#include "battle/records/actors/SkillEnumerations.h"
#include "battle/records/combat/PassiveData.h"

#include <string_view>

// What the names of an actor's sub-statistics begin with, as in "SkillSlot1SkillValueUp"; empty for no slot and no
// kind.
namespace Tarnwick::StringConvert {

std::string_view ToSkillSlot(PassiveData::ESkillSlot slot);
std::string_view ToSkillSlot(ESkillSlot slot);
std::string_view ToSkillType(PassiveData::ESkillType type);
std::string_view ToSkillType(SkillInfoType type);

}
