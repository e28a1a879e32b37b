/*
 * Turns skill slots and kinds into name parts: slots through a fixed table, kinds through the
 * names of their enumeration.
 */
#include "user/convert/SkillTexts.h"

#include <array>

namespace Tarnwick::StringConvert {
namespace {

// From 1 to 4.
std::string_view SlotText(std::int32_t number)
{
    constexpr std::array<std::string_view, 4> Slots{"SkillSlot1", "SkillSlot2", "SkillSlot3", "SkillSlot4"};
    // Slot 2 reads index 1; 0, 5 and negative numbers give an empty text.
    return number >= 1 && number <= std::ssize(Slots) ? Slots[static_cast<std::size_t>(number) - 1]
                                                      : std::string_view();
}

template <class Type>
std::string_view TypeText(Type type)
{
    // A value without a name in the enumeration gives an empty text.
    return engine::EnumerationOf<Type>().NameOf(static_cast<std::int64_t>(type)).value_or("");
}

}

std::string_view ToSkillSlot(PassiveData::ESkillSlot slot)
{
    return SlotText(static_cast<std::int32_t>(slot));
}

std::string_view ToSkillSlot(ESkillSlot slot)
{
    // This enumeration counts from 0, so value 0 becomes 1 and gives "SkillSlot1"; the other
    // overload passes its value unchanged.
    return SlotText(static_cast<std::int32_t>(slot) + 1);
}

std::string_view ToSkillType(PassiveData::ESkillType type)
{
    return TypeText(type);
}

std::string_view ToSkillType(SkillInfoType type)
{
    return TypeText(type);
}

}
