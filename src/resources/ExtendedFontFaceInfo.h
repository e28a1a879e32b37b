#pragma once

#include "engine/Record.h"
#include "resources/ELaunguageType.h"

// The authored height of a line of text in each language, in percent of the font's own.
struct ExtendedFontFaceInfo
{
    float KRLineHeightPercent = 100;
    float CN1LineHeightPercent = 100;
    float CN2LineHeightPercent = 100;
    float ENLineHeightPercent = 100;
    float ESLineHeightPercent = 100;
    float INLineHeightPercent = 100;
    float JPLineHeightPercent = 100;

    bool TryGetLineHeightPercent(Tarnwick::ELaunguageType language, float& percent) const;
};
ENGINE_RECORD(ExtendedFontFaceInfo);
