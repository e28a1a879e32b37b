#include "battle/combat/hits/SubStatusKeys.h"

#include "engine/Global.h"

#include <array>

namespace SubStatusKeys {

namespace {

using Keys = std::array<std::string_view, 4>;

engine::Global<std::string> skillKey; // kept for its memory: every hit of a skill asks

template <class Enumeration>
std::string_view KeyOf(const Keys& keys, Enumeration value)
{
    const auto index = static_cast<std::size_t>(value);
    return index < keys.size() ? keys[index] : std::string_view();
}

}

std::string_view SkillValueUp(ESkillSlot slot)
{
    return KeyOf(
        {"SkillSlot1SkillValueUp", "SkillSlot2SkillValueUp", "SkillSlot3SkillValueUp", "SkillSlot4SkillValueUp"}, slot);
}

std::string_view SkillValueUp(std::string_view skillID)
{
    return skillKey->assign(skillID).append("SkillValueUp");
}

std::string_view ForceCritical(PassiveData::ESkillType skillType)
{
    return KeyOf({"NoneForceCritical", "AttackForceCritical", "SkillForceCritical", "EvolveForceCritical"}, skillType);
}

}
