#pragma once

#include <cstdint>
#include <filesystem>
#include <memory>
#include <string_view>
#include <vector>

struct hb_font_t;

namespace media {

// A font whose glyphs are coloured pictures. As text in an SVG document they would come out black.
class GlyphPictures
{
public:
    explicit GlyphPictures(const std::filesystem::path& fontFile);

    // The text may be several characters that join. Throws Error unless they are one glyph of the font.
    std::vector<std::uint8_t> PngOf(std::string_view text) const;

private:
    std::shared_ptr<hb_font_t> m_font;
};

}
