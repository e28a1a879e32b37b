/*
 * Describes the font table and looks fonts up in two steps, first by language and then by font
 * type.
 */
#include "resources/FontData.h"

ENGINE_DESCRIBE(FontData::FontSubEntry, "FontData+FontSubEntry")
{
    ENGINE_MEMBERS(fontType, fontAsset, dynamicFontAsset, fontMat, dynamicMat);
}

ENGINE_DESCRIBE(FontData::FontEntry, "FontData+FontEntry")
{
    ENGINE_MEMBERS(countryName, fontSubEntry);
}

ENGINE_DESCRIBE(FontData, "FontData")
{
    ENGINE_MEMBERS(fontEntries);
}

const FontData::FontsByType* FontData::GetFontsForCountry(Tarnwick::ELaunguageType language) const
{
    const auto found = fontEntries.find(language);
    // Points into fontEntries, so the result is good only while this FontData lives and the
    // dictionary stays unchanged.
    return found != fontEntries.end() ? &found->second : nullptr;
}

const FontData::FontSubEntry* FontData::GetFontForCountry(Tarnwick::ELaunguageType language, EFontType fontType) const
{
    const FontsByType* fonts = GetFontsForCountry(language);
    // Stops before the second lookup, which would otherwise go through a null pointer.
    if (fonts == nullptr)
        return nullptr;
    const auto found = fonts->find(fontType);
    return found != fonts->end() ? &found->second : nullptr;
}
