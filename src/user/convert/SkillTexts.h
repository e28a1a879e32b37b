#pragma once

#include "gamedesign/battle/actors/PlayerSkillData.h"
#include "gamedesign/battle/actors/SkillEnumerations.h"
#include "gamedesign/battle/combat/PassiveData.h"

#include <string_view>

// What the names of an actor's sub-statistics begin with, as in "SkillSlot1SkillValueUp"; empty for no slot and no
// kind.
namespace Tarnwick::StringConvert {

std::string_view ToSkillSlot(PassiveData::ESkillSlot slot);
std::string_view ToSkillSlot(ESkillSlot slot);
std::string_view ToSkillType(PassiveData::ESkillType type);
std::string_view ToSkillType(SkillInfoType type);

}
