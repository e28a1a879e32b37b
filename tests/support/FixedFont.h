#pragma once

#include "engine/render/Font.h"

#include <algorithm>

// Every character is half as wide as the font size and fills the line, so that tests can tell measures by counting.
class FixedFont : public engine::Font
{
public:
    float LineHeight(float size) const override { return size; }
    float Ascent(float size) const override { return size * 0.75f; }
    float Width(std::string_view text, float size, bool isBold) const override
    {
        const auto count = std::ranges::count_if(text, [](char byte) { return (byte & 0xC0) != 0x80 && byte != '\n'; });
        return static_cast<float>(count) * size * (isBold ? 1.0f : 0.5f);
    }
    std::span<const engine::PlacedGlyph> Glyphs(std::string_view, bool) const override { return {}; } // not to be seen
};
