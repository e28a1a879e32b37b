/*
 * Compares two draw lists and gives the few rectangles of the screen in which they differ. Items
 * that are equal at the front and at the back of both lists drop out first. Of the others, each
 * that differs adds its area, which depends on its shape and is cut to its clip and to the screen,
 * and neighbouring areas are merged on the way. Areas are rather too large than too small: a
 * larger one costs some pixels, a smaller one would leave old ones standing.
 */
#include "engine/render/DrawnAreas.h"

#include <algorithm>
#include <limits>
#include <numeric>

namespace engine {

namespace {

constexpr std::size_t MostAreas = 6;
constexpr float CostOfArea = 20000; // as many pixels are drawn in the time that one more area takes

// The least area around some points.
class Extent
{
public:
    void Add(Vector2 point)
    {
        m_min = {std::min(m_min.x, point.x), std::min(m_min.y, point.y)};
        m_max = {std::max(m_max.x, point.x), std::max(m_max.y, point.y)};
    }
    void Add(Rect area)
    {
        Add(Vector2{area.x, area.y});
        Add(Vector2{area.XMax(), area.YMax()});
    }

    Rect Area() const
    {
        // Without any point the minimum still lies above the maximum; that gives an empty area,
        // not one of negative size.
        return m_min.x <= m_max.x ? Rect{m_min.x, m_min.y, m_max.x - m_min.x, m_max.y - m_min.y} : Rect();
    }

private:
    static constexpr float Far = std::numeric_limits<float>::max();

    Vector2 m_min{Far, Far};
    Vector2 m_max{-Far, -Far};
};

Rect AreaOf(const DrawQuad& quad)
{
    Extent extent;
    for (const DrawVertex& corner : quad.corners)
        extent.Add(corner.position);
    return extent.Area();
}

Rect AreaOf(const DrawText& text)
{
    if (!text.font)
        return {};
    const float margin = text.outline + text.size / 2; // letters may reach out of their line
    const float top = text.font->Ascent(text.size) + margin;
    // The top already holds one margin, so two go off to leave one below the line. With size 20,
    // ascent 15, line height 24 and no outline, the margin is 10, the top 25 and the bottom -19.
    const float bottom = top - text.font->LineHeight(text.size) - 2 * margin;
    const float end = text.font->Width(text.text, text.size, text.isBold) + margin;
    Extent extent;
    // The text may be turned or slanted, so all four corners go through its own axes.
    for (const Vector2 corner : {Vector2{-margin, bottom}, {-margin, top}, {end, top}, {end, bottom}})
        extent.Add(text.origin + text.right * corner.x + text.up * corner.y);
    return extent.Area();
}

// Calls visit with points around all that a view holds.
template <class Visit>
void ForEachCorner(const View& view, Visit visit)
{
    const auto visitBox = [&visit](const Bounds& bounds, const Placement& placement) {
        for (const float x : {-1.0f, 1.0f}) {
            for (const float y : {-1.0f, 1.0f}) {
                for (const float z : {-1.0f, 1.0f})
                    visit(placement.At(bounds.center + Scale(bounds.halfSize, {x, y, z})));
            }
        }
    };
    for (const View::Batch& batch : view.batches) {
        for (const View::Instance& instance : batch.instances)
            visitBox(batch.mesh->GetBounds(), instance.placement);
    }
    for (const View::WarningBatch& batch : view.warnings) {
        for (const View::Warning& warning : batch.instances)
            visitBox(batch.mesh->GetBounds(), {warning.right, {}, warning.forward, warning.origin});
    }
    for (const View::BandCorner& corner : view.bands)
        visit(corner.position);
}

Rect AreaOf(const View& view)
{
    // Behind a lens, positions are not those on the screen. Only the item's clip then limits the
    // area.
    if (view.lens)
        return DrawList::Everywhere;
    Extent extent;
    ForEachCorner(view, [&extent](Vector3 corner) { extent.Add(Vector2{corner.x, corner.y}); });
    return extent.Area();
}

Rect AreaOf(const DrawImage& image)
{
    // The pixels of an image that is shown in large reach out of what they show, the more so as they are smoothed.
    const Vector2 edge{2.0f / static_cast<float>(image.size.x), 2.0f / static_cast<float>(image.size.y)};
    const Rect filled = FilledShare(image.view);
    // For an image 200 pixels wide the edge is 0.01, so a share from 0.25 to 0.75 grows to one
    // from 0.24 to 0.76.
    const Rect share{filled.x - edge.x, filled.y - edge.y, filled.width + 2 * edge.x, filled.height + 2 * edge.y};
    // The corners go clockwise from the bottom left: 3 is the bottom right, 1 the top left.
    const Vector2 right = image.corners[3] - image.corners[0];
    const Vector2 up = image.corners[1] - image.corners[0];
    Extent extent;
    for (const Vector2 corner :
         {Vector2{share.x, share.y}, {share.x, share.YMax()}, {share.XMax(), share.YMax()}, {share.XMax(), share.y}})
        extent.Add(image.corners[0] + right * corner.x + up * corner.y);
    return extent.Area();
}

float SizeOf(Rect area)
{
    return area.width * area.height;
}

Rect Around(Rect one, Rect other)
{
    Extent extent;
    extent.Add(one);
    extent.Add(other);
    return extent.Area();
}

// Makes one of neighbours, where drawing them together takes no longer.
void Add(Rect area, std::vector<Rect>& areas)
{
    // Two areas of 100 by 100 with a gap of 100 between them join: 30000 pixels around both are no
    // more than 10000 + 10000 + 20000. Once the list is full, any area joins, so it never holds
    // more than MostAreas.
    const auto joins = [&area, &areas](Rect other) {
        return areas.size() >= MostAreas || SizeOf(Around(area, other)) <= SizeOf(area) + SizeOf(other) + CostOfArea;
    };
    // An area that has grown may now be worth joining with one that was passed over, so each
    // search begins at the front again.
    for (auto other = std::ranges::find_if(areas, joins); other != areas.end();
         other = std::ranges::find_if(areas, joins)) {
        area = Around(area, *other);
        areas.erase(other);
    }
    areas.push_back(area);
}

}

Rect AreaOf(const DrawItem& item)
{
    return Overlap(std::visit([](const auto& shape) { return AreaOf(shape); }, item.shape), item.clip);
}

Rect FilledShare(const View& view)
{
    constexpr Rect Whole{0, 0, 1, 1};
    if (!view.lens)
        return Whole;
    const auto& [placement, halfView, near, far] = *view.lens;
    Extent extent;
    bool isBehind = false;
    ForEachCorner(view, [&](Vector3 corner) {
        const Vector3 offset = corner - placement.origin;
        const float depth = Dot(offset, placement.forward);
        // A point before the near plane has no useful place in the picture: dividing by a depth of
        // zero or less would blow it up or mirror it. One such point makes the whole picture
        // count.
        isBehind |= depth < near;
        // Dividing by the depth and the half view gives -1 to 1 across the picture, which becomes
        // 0 to 1. A point 2 to the right at depth 4, with a half view of 1, lies at (0.5 + 1) / 2
        // = 0.75.
        extent.Add(Vector2{(Dot(offset, placement.right) / (depth * halfView.x) + 1) / 2,
                           (Dot(offset, placement.up) / (depth * halfView.y) + 1) / 2});
    });
    if (isBehind)
        return Whole;
    const Rect seen = Overlap(extent.Area(), Whole);
    return SizeOf(seen) > 0 ? seen : Rect();
}

std::vector<Rect> ChangedAreas(const DrawList& former, const DrawList& next, Vector2 screen)
{
    // What came or went in between only moves the equal items behind it.
    std::span<const DrawItem> before = former.Items();
    std::span<const DrawItem> after = next.Items();
    while (!before.empty() && !after.empty() && before.front() == after.front()) {
        before = before.subspan(1);
        after = after.subspan(1);
    }
    // Works on what the first loop left, so no item is matched twice: A B before and A B B after
    // leave just the last B.
    while (!before.empty() && !after.empty() && before.back() == after.back()) {
        before = before.first(before.size() - 1);
        after = after.first(after.size() - 1);
    }

    const Rect whole{0, 0, screen.x, screen.y};
    std::vector<Rect> areas;
    const auto add = [&](const DrawItem& item) {
        if (const Rect area = Overlap(AreaOf(item), whole); SizeOf(area) > 0)
            Add(area, areas);
    };
    // With equal counts, items are compared in pairs and equal ones in the middle are skipped.
    // Otherwise nothing tells which belong together, and all that are left count as changed.
    const bool arePairs = before.size() == after.size();
    for (std::size_t index = 0; index < std::max(before.size(), after.size()); ++index) {
        if (arePairs && before[index] == after[index])
            continue;
        // Where the item was must be drawn anew as well as where it is now.
        if (index < before.size())
            add(before[index]);
        if (index < after.size())
            add(after[index]);
        // No further item can add to the whole screen.
        if (areas.size() == 1 && areas.front() == whole)
            return areas;
    }
    const float sum = std::transform_reduce(areas.begin(), areas.end(), 0.0f, std::plus(), SizeOf);
    // Areas that overlap count twice in the sum. On a screen of 1000 by 500, more than 350000
    // pixels in all make it one area.
    return sum > SizeOf(whole) * 0.7f ? std::vector{whole} : areas;
}

}
