/*
 * Builds a counter's name from a slot, type or skill text and a fixed suffix, in one shared
 * string.
 */
#include "battle/combat/hits/SubStatusKeys.h"

#include "engine/Global.h"
#include "user/convert/SkillTexts.h"

#include <string>

namespace SubStatusKeys {

namespace {

namespace StringConvert = Tarnwick::StringConvert;

engine::Global<std::string> latestKey; // kept for its memory: every hit asks

// Skill "A1" gives "A1SkillValueUp". The view points into latestKey, so a caller that needs two
// keys at once must copy the first. An empty first part leaves the string untouched.
std::string_view KeyOf(std::string_view skills, std::string_view counter)
{
    return skills.empty() ? std::string_view() : latestKey->assign(skills).append(counter);
}

}

std::string_view SkillValueUp(ESkillSlot slot)
{
    return SkillValueUp(StringConvert::ToSkillSlot(slot));
}

std::string_view SkillValueUp(PassiveData::ESkillSlot slot)
{
    return SkillValueUp(StringConvert::ToSkillSlot(slot));
}

std::string_view SkillValueUp(std::string_view skillID)
{
    return KeyOf(skillID, "SkillValueUp");
}

std::string_view ForceCritical(PassiveData::ESkillType skillType)
{
    return KeyOf(StringConvert::ToSkillType(skillType), "ForceCritical");
}

}
