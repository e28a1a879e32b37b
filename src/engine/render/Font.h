#pragma once

#include "engine/Math.h"
#include "engine/assets/AssetKind.h"

#include <cstdint>
#include <memory>
#include <span>
#include <string_view>

namespace engine {

class FontFace;

// For a size of 1.
struct PlacedGlyph
{
    const FontFace* face;
    std::uint32_t index; // in the face
    Vector2 origin;      // from the left end of the baseline
};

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
    // What a renderer draws for one line. Valid until the next call of any member.
    virtual std::span<const PlacedGlyph> Glyphs(std::string_view text, bool isBold) const = 0;

    // For labels that name no font. Start-up sets it; null until then.
    static const std::shared_ptr<const Font>& Default();
    static void SetDefault(std::shared_ptr<const Font> font);
};
ENGINE_ASSET(Font);

}
