#include "media/Sheet.h"

#include <algorithm>
#include <numeric>

namespace media {

namespace {

using engine::Picture;

// Sprites are shown from versions of the sheet that are down to 8 times as small. A pixel of the smallest must belong
// to one sprite alone, and scaling reads one past its rim: hence the margins, which repeat that, and all places.
constexpr int Margin = 8;      // pixels
constexpr int RowWidth = 1152; // pixels: eight icons. A wider sprite has a row to itself

constexpr int WithMargins(int length)
{
    return (length + Margin - 1) / Margin * Margin + 2 * Margin;
}

// Outside the picture, the nearest of its pixels.
const std::uint8_t* PixelOf(const Picture& picture, int x, int y)
{
    const int index = std::clamp(y, 0, picture.height - 1) * picture.width + std::clamp(x, 0, picture.width - 1);
    return &picture.pixels[std::size_t{4} * index];
}

// Scaling mixes in the colour of clear pixels as well: with their neighbour's, a white shape gets no grey seam.
const std::uint8_t* ColorAt(const Picture& picture, int x, int y)
{
    for (const int down : {0, -1, 1}) {
        for (const int right : {0, -1, 1}) {
            if (const std::uint8_t* pixel = PixelOf(picture, x + right, y + down); pixel[3] > 0)
                return pixel;
        }
    }
    return PixelOf(picture, x, y);
}

}

Sheet::Sheet(std::span<const engine::Vector2Int> sizes) : m_places(sizes.size())
{
    std::vector<std::size_t> order(sizes.size());
    std::iota(order.begin(), order.end(), 0);
    std::ranges::stable_sort(order, std::greater(), [sizes](std::size_t index) { return sizes[index].y; });

    engine::Vector2Int next;
    for (const std::size_t index : order) {
        const engine::Vector2Int room{WithMargins(sizes[index].x), WithMargins(sizes[index].y)};
        if (next.x > 0 && next.x + room.x > RowWidth)
            next = {0, m_size.y};
        m_places[index] = {next.x + Margin, next.y + Margin};
        next.x += room.x;
        m_size = {std::max(m_size.x, next.x), std::max(m_size.y, next.y + room.y)};
    }
}

Picture Sheet::Compose(std::span<const Picture> sprites) const
{
    Picture sheet{m_size.x, m_size.y, std::vector<std::uint8_t>(std::size_t{4} * m_size.x * m_size.y)};
    for (std::size_t index = 0; index < sprites.size(); ++index) {
        const Picture& sprite = sprites[index];
        const engine::Vector2Int place = m_places[index];
        for (int y = -Margin; y < sprite.height + Margin; ++y) {
            for (int x = -Margin; x < sprite.width + Margin; ++x) {
                std::uint8_t* pixel = &sheet.pixels[std::size_t{4} * ((place.y + y) * sheet.width + place.x + x)];
                std::copy_n(ColorAt(sprite, x, y), 3, pixel);
                pixel[3] = PixelOf(sprite, x, y)[3];
            }
        }
    }
    return sheet;
}

}
