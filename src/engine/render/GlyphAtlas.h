#pragma once

#include "engine/FunctionRef.h"
#include "engine/render/FontFace.h"

#include <cstdint>
#include <map>

namespace engine {

// Where drawn glyphs lie on the square pages that a renderer keeps as textures. Each glyph is drawn once for each size.
class GlyphAtlas
{
public:
    static constexpr std::int32_t PageSize = 1024;

    struct Key
    {
        const FontFace* face;
        std::uint32_t glyph;
        std::int32_t size;    // in quarters of a pixel
        std::int32_t shift;   // to the right, in quarters of a pixel
        std::int32_t outline; // in quarters of a pixel
        bool isBold;

        friend auto operator<=>(const Key&, const Key&) = default;
    };

    struct Place
    {
        std::size_t page = 0;
        std::int32_t x = 0;
        std::int32_t y = 0;
        GlyphPicture picture; // without its pixels
    };

    // Hands over what was drawn anew. A glyph that shows nothing has a width of 0.
    const Place& Find(const Key& key, FunctionRef<void(const Place& place)> store);
    // Forgets everything when many pages are full. Places found before are no longer valid then.
    void Tidy();

private:
    std::map<Key, Place> m_places;
    // The last page fills row by row.
    std::size_t m_page = 0;
    std::int32_t m_x = 0;
    std::int32_t m_y = 0;
    std::int32_t m_rowHeight = 0;
};

}
