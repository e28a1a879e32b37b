/*
 * Draws a sprite, or a plain colour without one, as quads over the object's rectangle. Draw works
 * out the colour and the fill and leaves the rest to a Painter, which maps shares of the rectangle
 * to shares of the sprite. Straight fills become one quad, or up to nine for a sprite with
 * borders; turning fills become a fan of triangles around the middle. All of them pass through
 * Vertex and Add, which place the corners and hand the quad to the draw list.
 */
#include "engine/ui/Image.h"

#include "engine/render/DrawList.h"

#include <algorithm>
#include <cmath>

namespace engine {

ENGINE_DESCRIBE(Image, "engine.Image")
{
    record.Base<Graphic>();
    ENGINE_MEMBER_AS(m_sprite, "sprite");
    ENGINE_MEMBER_AS(m_fill, "fill");
    ENGINE_MEMBER_AS(m_fillAmount, "fillAmount");
}

void Image::SetSprite(std::shared_ptr<const Sprite> sprite)
{
    m_sprite.Set(std::move(sprite));
    MarkLayout();
}

void Image::SetNativeSize()
{
    if (const std::shared_ptr<const Sprite> sprite = GetSprite())
        GetRect().SetSize(sprite->NativeSize());
}

float Image::PreferredSize(EAxis axis)
{
    const std::shared_ptr<const Sprite> sprite = GetSprite();
    return sprite ? Along(sprite->NativeSize(), axis) : 0;
}

// Draws parts of the image. Points are shares of the rectangle, from (0, 0) bottom left to (1, 1) top right.
class Image::Painter
{
public:
    // The density is computed from the members before it, so m_density has to stay declared after
    // the plane, the rectangle and the sprite.
    Painter(DrawList& list, const Plane& plane, Rect rect, const Sprite* sprite, Color color)
        : m_list(list), m_plane(plane), m_rect(rect), m_sprite(sprite), m_color(color), m_density(Density())
    {
    }

    // A sprite with borders is drawn smaller, any other is cut.
    void DrawPart(Vector2 from, Vector2 to) const
    {
        // Without borders the same shares apply to rectangle and sprite, so a fill of 0.5 shows
        // half the picture at its usual scale.
        if (m_sprite == nullptr || m_sprite->border == SpriteBorder())
            return DrawPart(from, to, from, to);
        const Rect part{m_rect.x + m_rect.width * from.x, m_rect.y + m_rect.height * from.y,
                        m_rect.width * (to.x - from.x), m_rect.height * (to.y - from.y)};
        Painter(m_list, m_plane, part, m_sprite, m_color).DrawWithBorders();
    }

    // The part of the sprite between the latter points over the part of the rectangle between the former.
    void DrawPart(Vector2 from, Vector2 to, Vector2 spriteFrom, Vector2 spriteTo) const
    {
        // Drops the middle parts that vanish when borders fill the rectangle, the sides without a
        // border and a fill of 0.
        if (from.x >= to.x || from.y >= to.y)
            return;
        Add({Vertex(from, spriteFrom), Vertex({from.x, to.y}, {spriteFrom.x, spriteTo.y}), Vertex(to, spriteTo),
             Vertex({to.x, from.y}, {spriteTo.x, spriteFrom.y})});
    }

    void DrawWithBorders() const
    {
        const Vector2 whole = m_sprite->NativeSize();
        const Vector2 size{m_rect.width, m_rect.height};
        if (size.x <= 0 || size.y <= 0)
            return;
        const SpriteBorder& border = m_sprite->border;
        const Vector2 before{border.left / m_sprite->area.width, border.bottom / m_sprite->area.height};
        const Vector2 after{border.right / m_sprite->area.width, border.top / m_sprite->area.height};
        const float fit = BorderScale();
        // The scale turns a share of the sprite into one of the rectangle. For a sprite 100 wide
        // with a left border of 20 in a rectangle 400 wide, it is 100 * 1 / 400 = 0.25, so the
        // share 0.2 lands at 0.05, which is again 20 units.
        const auto columns = Cuts(before.x, after.x, whole.x * fit / size.x);
        const auto rows = Cuts(before.y, after.y, whole.y * fit / size.y);
        for (std::size_t row = 0; row < 3; ++row) {
            for (std::size_t column = 0; column < 3; ++column)
                DrawPart({columns[column].x, rows[row].x}, {columns[column + 1].x, rows[row + 1].x},
                         {columns[column].y, rows[row].y}, {columns[column + 1].y, rows[row + 1].y});
        }
    }

    // The sector that a hand from the middle to the top covers while it turns.
    void DrawSector(float amount, bool isClockwise) const
    {
        constexpr Vector2 Middle{0.5f, 0.5f};
        // The corners on the way, by the turn at which the hand points to them.
        constexpr std::array<std::pair<float, Vector2>, 6> Stops{{{0.0f, {0.5f, 1}},
                                                                  {0.125f, {1, 1}},
                                                                  {0.375f, {1, 0}},
                                                                  {0.625f, {0, 0}},
                                                                  {0.875f, {0, 1}},
                                                                  {1.0f, {0.5f, 1}}}};
        // Mirrors the place in the rectangle and in the sprite alike, so the picture itself is not
        // flipped.
        const auto point = [isClockwise](Vector2 share) { return isClockwise ? share : Vector2{1 - share.x, share.y}; };
        // For 0.5 the steps end at (1, 1), (1, 0) and the hand's own (0.5, 0), three triangles in
        // all; for 0 the loop body is not entered.
        for (std::size_t index = 1; index < Stops.size() && amount > Stops[index - 1].first; ++index) {
            const Vector2 begin = Stops[index - 1].second;
            const Vector2 end = amount >= Stops[index].first ? Stops[index].second : HandPoint(amount);
            // A repeated last corner makes a triangle of the quad.
            const DrawVertex last = Vertex(point(end), point(end));
            Add({Vertex(Middle, Middle), Vertex(point(begin), point(begin)), last, last});
        }
    }

private:
    // Borders shrink in their own shape where the rectangle is too small for them on one axis.
    float BorderScale() const
    {
        const SpriteBorder& border = m_sprite->border;
        const float unit = m_sprite->NativeSize().x / m_sprite->area.width;
        // Borders of 20 and 20 in a width of 30 give 0.75 at a unit of 1, used on both axes. An
        // axis without borders divides by zero, which for a positive size gives infinity and so
        // sets no limit.
        return std::min({1.0f, m_rect.width / ((border.left + border.right) * unit),
                         m_rect.height / ((border.bottom + border.top) * unit)});
    }

    // Of the sprite's pixels on the logical screen.
    float Density() const
    {
        if (m_sprite == nullptr)
            return 0;
        const Vector2 native = m_sprite->NativeSize();
        // A sprite with borders is measured by its borders, which keep the native size times the
        // scale while the middle stretches.
        const Vector2 shown =
            m_sprite->border == SpriteBorder() ? Vector2{m_rect.width, m_rect.height} : native * BorderScale();
        // The axis with more sprite pixels per screen unit decides: 200 pixels over 100 units give
        // 2.
        return std::max(m_sprite->area.width / (shown.x * m_plane.right.Length()),
                        m_sprite->area.height / (shown.y * m_plane.up.Length()));
    }

    // Where the hand meets the edge of the rectangle.
    static Vector2 HandPoint(float turn)
    {
        const float x = std::sin(turn * 2 * Pi);
        const float y = std::cos(turn * 2 * Pi);
        // Stretches the direction until its longer part is 0.5, the distance from middle to edge:
        // a turn of 0.25 gives (1, 0) and so the point (1, 0.5).
        const float reach = 0.5f / std::max(std::abs(x), std::abs(y));
        return {0.5f + x * reach, 0.5f + y * reach};
    }

    // The four lines between border, middle and border, each as a share of the rectangle (x) and of the sprite (y).
    static std::array<Vector2, 4> Cuts(float before, float after, float scale)
    {
        return {{{0, 0}, {before * scale, before}, {1 - after * scale, 1 - after}, {1, 1}}};
    }

    DrawVertex Vertex(Vector2 share, Vector2 spriteShare) const
    {
        DrawVertex vertex{m_plane.At(m_rect.x + m_rect.width * share.x, m_rect.y + m_rect.height * share.y), {}};
        if (m_sprite != nullptr && m_sprite->picture) {
            const Rect& area = m_sprite->area;
            // Sprite shares count upward and picture rows downward, hence 1 - y: share 1 lands on
            // area.y, the upper edge.
            vertex.picturePoint = {(area.x + area.width * spriteShare.x) / static_cast<float>(m_sprite->picture->width),
                                   (area.y + area.height * (1 - spriteShare.y)) /
                                       static_cast<float>(m_sprite->picture->height)};
        }
        return vertex;
    }

    void Add(const std::array<DrawVertex, 4>& corners) const
    {
        m_list.Add(DrawQuad{corners, m_sprite != nullptr ? m_sprite->picture : nullptr, m_color, m_density});
    }

    DrawList& m_list;
    Plane m_plane;
    Rect m_rect;
    const Sprite* m_sprite;
    Color m_color;
    float m_density;
};

void Image::Draw(DrawList& list, float alpha)
{
    const Color color = Shade(GetColor(), alpha);
    if (color.a <= 0)
        return;
    // Held for the whole drawing, as the painter keeps only a plain pointer.
    const std::shared_ptr<const Sprite> sprite = GetSprite();
    const Painter painter(list, GetPlane(), GetRect().Rect(), sprite.get(), color);
    switch (m_fill) {
    case EFill::Whole:
        return painter.DrawPart({0, 0}, {1, 1});
    case EFill::LeftToRight:
        return painter.DrawPart({0, 0}, {m_fillAmount, 1});
    case EFill::RightToLeft:
        return painter.DrawPart({1 - m_fillAmount, 0}, {1, 1});
    case EFill::BottomToTop:
        return painter.DrawPart({0, 0}, {1, m_fillAmount});
    case EFill::TopToBottom:
        return painter.DrawPart({0, 1 - m_fillAmount}, {1, 1});
    case EFill::Clockwise:
    case EFill::CounterClockwise:
        return painter.DrawSector(m_fillAmount, m_fill == EFill::Clockwise);
    }
}

}
