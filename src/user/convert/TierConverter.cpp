/*
 * Puts the tier number, as given, into fixed patterns for icon names and a text keyword; tier 3
 * gives icon_boss_tier_3.
 */
#include "user/convert/TierConverter.h"

#include "engine/text/Format.h"

namespace Tarnwick::TierConverter {

std::string ConvertTierIcon(std::int32_t tier)
{
    return engine::Format("icon_boss_tier_{0}", tier);
}

std::string ConvertTierBigIcon(std::int32_t tier)
{
    return engine::Format("icon_boss_tier_big_{0}", tier);
}

std::string ConvertTierNameKeyword(std::int32_t tier)
{
    return engine::Format("[UI_BOSSCHALLANGE_TIER_{0}_TEXT]", tier);
}

}
