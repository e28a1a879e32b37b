#pragma once

#include "engine/Math.h"
#include "engine/render/Font.h"
#include "engine/render/Sprite.h"
#include "engine/world/View.h"

#include <array>
#include <memory>
#include <span>
#include <string>
#include <variant>
#include <vector>

namespace engine {

struct DrawVertex
{
    Vector2 position;     // on the logical screen
    Vector2 picturePoint; // 0 to 1 across the picture, origin top left

    friend bool operator==(const DrawVertex&, const DrawVertex&) = default;
};

// A parallelogram, or a triangle that repeats its last corner. The corners may turn either way.
struct DrawQuad
{
    std::array<DrawVertex, 4> corners;
    std::shared_ptr<const Picture> picture; // null: only the colour
    Color color;                            // multiplied with the picture's
    float density = 0; // the picture's pixels for each logical one: in small, a smaller version of it is shown

    friend bool operator==(const DrawQuad&, const DrawQuad&) = default;
};

// One line of text in one style.
struct DrawText
{
    std::string text;
    std::shared_ptr<const Font> font;
    float size = 0;
    bool isBold = false;
    Color color;
    Vector2 origin;      // the left end of the baseline on the logical screen
    Vector2 right{1, 0}; // where a pixel to the right and one up lead: the turn and scale of the text
    Vector2 up{0, 1};
    float outline = 0; // by how much the letters are fatter on all sides, to lie behind others; measured as the size

    friend bool operator==(const DrawText&, const DrawText&) = default;
};

// A view that is drawn into an off-screen image, which is then shown.
struct DrawImage
{
    View view;
    Vector2Int size;                // of the image at most, in pixels
    std::array<Vector2, 4> corners; // on the logical screen, clockwise from the image's bottom left
    Color color;                    // multiplied with the image's

    friend bool operator==(const DrawImage&, const DrawImage&) = default;
};

struct DrawItem
{
    std::variant<DrawQuad, DrawText, View, DrawImage> shape;
    Rect clip; // nothing outside is drawn

    friend bool operator==(const DrawItem&, const DrawItem&) = default;
};

// What both have in common; without width or height when there is nothing.
Rect Overlap(Rect one, Rect other);

// What a frame shows, the hindmost first.
class DrawList
{
public:
    static constexpr Rect Everywhere{-1e6f, -1e6f, 2e6f, 2e6f};

    void Clear();
    void Add(DrawQuad quad) { m_items.push_back({std::move(quad), m_clips.back()}); }
    void Add(DrawText text) { m_items.push_back({std::move(text), m_clips.back()}); }
    void Add(View view) { m_items.push_back({std::move(view), m_clips.back()}); }
    void Add(DrawImage image) { m_items.push_back({std::move(image), m_clips.back()}); }
    // A view without a lens at the end of the list. One that is there already goes on, so that neighbours share depth.
    View& FlatView();

    // What is added until PopClip shows only within this area and those around it.
    void PushClip(Rect area);
    void PopClip() { m_clips.pop_back(); }
    const Rect& Clip() const { return m_clips.back(); }

    std::span<const DrawItem> Items() const { return m_items; }
    friend bool operator==(const DrawList&, const DrawList&) = default;

private:
    std::vector<DrawItem> m_items;
    std::vector<Rect> m_clips{Everywhere};
};

}
