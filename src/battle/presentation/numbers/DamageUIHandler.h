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
// Offset and curves draw from the battle's generator.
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

    // Where it takes what it shows from, and what shows already.
    struct Elements
    {
        // Both hand out one for that actor, or null.
        std::function<DamageFontUI*(const Actor&)> getFont;
        std::function<DamageImageUI*(const Actor&)> getImage;
        std::function<bool(const Actor&, const DamageFontInfo&)> isShown;
    };

    explicit DamageUIHandler(Elements elements) : m_elements(std::move(elements)) {}

    void Set(const DamageUIHandleDesc& desc);

private:
    // Both are null, with a line in the log, when what they name is missing.
    const DamageFontInfo* FindFontInfo(const DamageUIHandleDesc& desc);
    const DamageFontAnimationCurveInfo* GetAnimCurveInfo(const DamageUIHandleDesc& desc, const DamageFontInfo& style);
    void TellOnce(std::string error);

    Elements m_elements;
    std::set<std::string> m_toldErrors;
};

}
