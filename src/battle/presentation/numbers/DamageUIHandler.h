#pragma once

#include <cstdint>
#include <functional>
#include <set>
#include <string>
#include <string_view>

class Actor;
struct DamageFontAnimationCurveInfo;
struct DamageFontInfo;
struct PassiveData;

namespace Tarnwick::UI {

class DamageFontUI;
class DamageImageUI;

// Turns a request that EntityUI has admitted into a text and its images: finds the style, the offset and the curves.
// The last two draw from the battle's generator.
class DamageUIHandler
{
public:
    struct DamageUIHandleDesc
    {
        Actor& Target;
        std::string_view InfoKey; // the style
        std::int32_t Damage = -1;
        std::int32_t Combo = -1;
        const PassiveData* passive = nullptr; // whose text it is: passives have styles of their own
        bool IsNested = false;                // the actor has just had another
    };

    // Both hand out an element, or null.
    DamageUIHandler(std::function<DamageFontUI*()> getFont, std::function<DamageImageUI*()> getImage);

    void Set(const DamageUIHandleDesc& desc);

private:
    // Both are null, with a line in the log, when what they name is missing.
    const DamageFontInfo* FindFontInfo(const DamageUIHandleDesc& desc);
    const DamageFontAnimationCurveInfo* GetAnimCurveInfo(const DamageUIHandleDesc& desc, const DamageFontInfo& style);
    void TellOnce(std::string error);

    std::function<DamageFontUI*()> m_getFont;
    std::function<DamageImageUI*()> m_getImage;
    std::set<std::string> m_toldErrors;
};

}
