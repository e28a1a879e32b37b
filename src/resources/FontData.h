/*
 * Defines the font table, a dictionary from language to a second dictionary, which leads from font
 * type to fonts and materials. FontUpdater searches it with the language and the font type of its
 * label.
 */
#pragma once

#include "engine/assets/AssetField.h"
#include "engine/render/Font.h"
#include "engine/ui/TextMaterial.h"
#include "kit/core/AuthoredDictionary.h"
#include "resources/ELaunguageType.h"

#include <cstdint>
#include <vector>

// The fonts of each language. Built in as "Localization/FontData".
struct FontData
{
    ENGINE_NESTED_ENUM(EFontType, std::int32_t, "FontData+EFontType", Basic, Outline_1, Outline_2, Outline_3);

    struct FontSubEntry
    {
        EFontType fontType{};
        engine::AssetField<engine::Font> fontAsset;
        engine::AssetField<engine::Font> dynamicFontAsset; // for texts that players write
        // Goes with fontAsset, as dynamicMat goes with dynamicFontAsset; FontUpdater picks font
        // and material by the same flag.
        engine::AssetField<engine::TextMaterial> fontMat;
        engine::AssetField<engine::TextMaterial> dynamicMat;
    };
    struct FontEntry
    {
        Tarnwick::ELaunguageType countryName{};
        std::vector<FontSubEntry> fontSubEntry;
    };
    using FontsByType = CorvexSDK::AuthoredDictionary<EFontType, FontSubEntry>;

    CorvexSDK::AuthoredDictionary<Tarnwick::ELaunguageType, FontsByType> fontEntries;

    // Null for a language without fonts.
    const FontsByType* GetFontsForCountry(Tarnwick::ELaunguageType language) const;
    // Null when the language has no fonts or lacks this type; there is no fallback to Basic.
    const FontSubEntry* GetFontForCountry(Tarnwick::ELaunguageType language, EFontType fontType) const;
};
ENGINE_RECORD(FontData);
ENGINE_RECORD(FontData::FontSubEntry);
ENGINE_RECORD(FontData::FontEntry);
