#pragma once

#include "engine/Math.h"
#include "engine/render/Picture.h"

#include <span>
#include <vector>

namespace media {

// Where the sprites of an atlas lie in its one picture: in rows, the tallest first, with a margin round each.
class Sheet
{
public:
    explicit Sheet(std::span<const engine::Vector2Int> sizes);

    // In pixels from the top left.
    engine::Vector2Int PlaceOf(std::size_t sprite) const { return m_places[sprite]; }
    // The sprites have the sizes and the order that the constructor got.
    engine::Picture Compose(std::span<const engine::Picture> sprites) const;

private:
    engine::Vector2Int m_size{1, 1};
    std::vector<engine::Vector2Int> m_places;
};

}
