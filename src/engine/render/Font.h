#pragma once

#include "engine/assets/AssetKind.h"

#include <memory>
#include <string_view>

namespace engine {

// Measures text; needs no renderer. Sizes and lengths are logical pixels, and all measures grow evenly with the size.
class Font
{
public:
    virtual ~Font() = default;

    // From one baseline to the next.
    virtual float LineHeight(float size) const = 0;
    // From the baseline to the top of the line.
    virtual float Ascent(float size) const = 0;
    // Of one line; a line feed has no width.
    virtual float Width(std::string_view text, float size, bool isBold) const = 0;

    // For labels that name no font. Start-up sets it; null until then.
    static const std::shared_ptr<const Font>& Default();
    static void SetDefault(std::shared_ptr<const Font> font);
};
ENGINE_ASSET(Font);

}
