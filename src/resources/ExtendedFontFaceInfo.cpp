/*
 * Names the line height fields for the engine's record system and looks one of them up by
 * language.
 */
#include "resources/ExtendedFontFaceInfo.h"

#include <utility>

ENGINE_DESCRIBE(ExtendedFontFaceInfo, "ExtendedFontFaceInfo")
{
    ENGINE_MEMBERS(KRLineHeightPercent, CN1LineHeightPercent, CN2LineHeightPercent, ENLineHeightPercent,
                   ESLineHeightPercent, INLineHeightPercent, JPLineHeightPercent);
}

bool ExtendedFontFaceInfo::TryGetLineHeightPercent(Tarnwick::ELaunguageType language, float& percent) const
{
    using enum Tarnwick::ELaunguageType;
    // Built from the fields on each call, so a changed height counts at once. A new language needs
    // a row here besides its field.
    const std::pair<Tarnwick::ELaunguageType, float> heights[] = {
        {KR, KRLineHeightPercent}, {CN1, CN1LineHeightPercent}, {CN2, CN2LineHeightPercent}, {EN, ENLineHeightPercent},
        {ES, ESLineHeightPercent}, {IN, INLineHeightPercent},   {JP, JPLineHeightPercent}};
    for (const auto& [owner, height] : heights) {
        if (owner == language) {
            percent = height;
            return true;
        }
    }
    // TH, for example, has no row: the caller's value is overwritten with 0, so test the result
    // before using percent.
    percent = 0;
    return false;
}
