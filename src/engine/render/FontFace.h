#pragma once

#include "engine/assets/AssetKind.h"
#include "engine/render/Font.h"

#include <cstdint>
#include <memory>
#include <string_view>
#include <vector>

namespace engine {

struct TextRun;

// A drawn glyph: how much of each pixel it covers, the top row first.
struct GlyphPicture
{
    std::int32_t width = 0;
    std::int32_t height = 0;
    std::int32_t left = 0; // from the pen to the left column
    std::int32_t top = 0;  // from the baseline up to the upper edge of the top row
    std::vector<std::uint8_t> coverage;
};

// What makes the letters of different files look alike. Their room stays the same.
struct FaceLook
{
    float scale = 1;
    // By how much strokes are thicker, for a size of 1.
    float bolder = 0;
    float bold = 1.0f / 24; // more, in bold texts, whose letters are that much wider; less for dense signs
};

// One font file. Lengths are for a size of 1. For the main thread.
class FontFace
{
public:
    explicit FontFace(std::shared_ptr<const Bytes> file, FaceLook look = {}); // throws Error
    ~FontFace();

    float Ascent() const { return m_ascent; }
    float LineHeight() const { return m_lineHeight; }
    bool Has(char32_t character) const;

    // Appends the glyphs of a part of the text, which is in one script, and moves the pen to its end.
    void Shape(std::string_view text, const TextRun& part, bool isBold, Vector2& pen,
               std::vector<PlacedGlyph>& glyphs) const;
    // The size, the shift to the right and the outline are in pixels. An outlined glyph is that much fatter on all
    // sides.
    GlyphPicture Draw(std::uint32_t glyph, float size, bool isBold, float shift, float outline = 0) const;

private:
    struct Handles;

    std::shared_ptr<const Bytes> m_file; // read as long as the handles live
    FaceLook m_look;
    std::unique_ptr<Handles> m_handles;
    float m_ascent;
    float m_lineHeight;
};
ENGINE_ASSET(FontFace);

}
