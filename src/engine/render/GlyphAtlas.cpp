/*
 * Draws each glyph once for its key and packs the pictures into pages, in rows from left to right.
 */
#include "engine/render/GlyphAtlas.h"

#include <algorithm>

namespace engine {

const GlyphAtlas::Place& GlyphAtlas::Find(const Key& key, FunctionRef<void(const Place& place)> store)
{
    constexpr std::int32_t Edge = 1; // on all sides: smooth scaling reads beside a glyph

    const auto [found, isNew] = m_places.try_emplace(key);
    Place& place = found->second;
    if (!isNew)
        return place;
    // Keys count in quarters of a pixel: a size of 50 is 12.5 pixels.
    place.picture = key.face->Draw(key.glyph, static_cast<float>(key.size) / 4, key.isBold,
                                   static_cast<float>(key.shift) / 4, static_cast<float>(key.outline) / 4);
    const std::int32_t width = place.picture.width + 2 * Edge;
    const std::int32_t height = place.picture.height + 2 * Edge;
    // Too large for any page: it stays as an empty picture and is not drawn again.
    if (width > PageSize || height > PageSize)
        place.picture = {};
    if (place.picture.coverage.empty())
        return place;

    if (m_x + width > PageSize) {
        m_x = 0;
        m_y += m_rowHeight;
        m_rowHeight = 0;
    }
    if (m_y + height > PageSize) {
        ++m_page;
        m_x = m_y = m_rowHeight = 0;
    }
    place.page = m_page;
    place.x = m_x + Edge;
    place.y = m_y + Edge;
    m_x += width;
    m_rowHeight = std::max(m_rowHeight, height);
    // Must take the coverage during the call, as it is freed right after.
    store(place);
    place.picture.coverage = {};
    return place;
}

void GlyphAtlas::Tidy()
{
    constexpr std::size_t MostPages = 8;
    // Places handed out before are gone after this.
    if (m_page >= MostPages)
        *this = {};
}

}
