#include "user/convert/SkillTexts.h"

#include "engine/text/Format.h"

namespace Tarnwick::StringConvert {
namespace {

// From 1 to 4.
std::string SlotText(std::int32_t number)
{
    return number >= 1 && number <= 4 ? engine::Format("SkillSlot{0}", number) : "";
}

template <class Type>
std::string TypeText(Type type)
{
    return std::string(engine::EnumerationOf<Type>().NameOf(static_cast<std::int64_t>(type)).value_or(""));
}

}

std::string ToSkillSlot(PassiveData::ESkillSlot slot)
{
    return SlotText(static_cast<std::int32_t>(slot));
}

std::string ToSkillSlot(ESkillSlot slot)
{
    return SlotText(static_cast<std::int32_t>(slot) + 1);
}

std::string ToSkillType(PassiveData::ESkillType type)
{
    return TypeText(type);
}

std::string ToSkillType(SkillInfoType type)
{
    return TypeText(type);
}

}
