/*
 * Measures and places the children of an object in a line, a stack or a grid, one axis at a time.
 * The base picks the children that take part and turns padding and alignment into a starting
 * point; line and grid groups work out sizes and steps from there, while a stack centres its
 * children by itself. A wish for height may depend on the present width, so widths have to be
 * arranged first. Setters mark the layout instead of moving anything at once.
 */
#include "engine/ui/LayoutGroup.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/Layout.h"
#include "engine/ui/LayoutOptions.h"

#include <algorithm>

namespace engine {

namespace {

// The weight by which a child shares in spare room; 0 without options.
float FlexiblePart(LayoutRect& rect, EAxis axis)
{
    const LayoutOptions* options = rect.Parts().options;
    return options != nullptr ? Along(options->Flexible(), axis) : 0;
}

}

ENGINE_DESCRIBE(Padding, "engine.Padding")
{
    ENGINE_MEMBERS(left, right, top, bottom);
}

ENGINE_DESCRIBE(LayoutGroup, "engine.LayoutGroup")
{
    record.Base<Element>();
    ENGINE_MEMBER_AS(m_padding, "padding");
    ENGINE_MEMBER_AS(m_alignment, "alignment");
}

ENGINE_DESCRIBE(LineGroup, "engine.LineGroup")
{
    record.Base<LayoutGroup>();
    ENGINE_MEMBER_AS(m_spacing, "spacing");
    ENGINE_MEMBER_AS(m_sizesWidths, "sizesWidths");
    ENGINE_MEMBER_AS(m_sizesHeights, "sizesHeights");
}

ENGINE_DESCRIBE(HorizontalGroup, "engine.HorizontalGroup")
{
    record.Base<LineGroup>();
}

ENGINE_DESCRIBE(VerticalGroup, "engine.VerticalGroup")
{
    record.Base<LineGroup>();
}

ENGINE_DESCRIBE(StackGroup, "engine.StackGroup")
{
    record.Base<LayoutGroup>();
}

ENGINE_DESCRIBE(GridGroup, "engine.GridGroup")
{
    record.Base<LayoutGroup>();
    ENGINE_MEMBER_AS(m_cellSize, "cellSize");
    ENGINE_MEMBER_AS(m_spacing, "spacing");
    ENGINE_MEMBER_AS(m_columns, "columns");
}

void LayoutGroup::SetPadding(Padding padding)
{
    m_padding = padding;
    MarkLayout();
}

void LayoutGroup::SetAlignment(EAlignment alignment)
{
    m_alignment = alignment;
    MarkLayout();
}

// Leaves out children that are inactive, have no rectangle or are to be ignored. The order is that
// of the scene, and the line and grid groups place them in it.
std::vector<LayoutRect*> LayoutGroup::Children() const
{
    std::vector<LayoutRect*> children;
    for (std::size_t index = 0; index < Object().ChildCount(); ++index) {
        const SceneObject& child = Object().Child(index);
        LayoutRect* rect = child.IsActive() ? LayoutRect::Of(child) : nullptr;
        if (rect != nullptr && (rect->Parts().options == nullptr || !rect->Parts().options->IsIgnored()))
            children.push_back(rect);
    }
    return children;
}

float LayoutGroup::Begin(EAxis axis, float size) const
{
    const Vector2 share = AlignmentShare(m_alignment);
    // Counted from the left or the top, whereas the alignment's vertical share counts from the
    // bottom and is turned round. With a room of 200, contents of 80, a padding of 10 and
    // centring, this gives 10 + 120 * 0.5 = 70. Contents larger than the room make the spare part
    // negative and stick out according to the alignment.
    const float before = axis == EAxis::Horizontal ? share.x : 1 - share.y;
    return m_padding.Before(axis) + (Room(axis) - size) * before;
}

void LayoutGroup::PlaceChild(LayoutRect& child, EAxis axis, float begin, float size)
{
    child.SetInset(axis == EAxis::Horizontal ? EEdge::Left : EEdge::Top, begin, size);
}

void LineGroup::SetSpacing(float spacing)
{
    m_spacing = spacing;
    MarkLayout();
}

void LineGroup::SetSizesChildren(EAxis axis, bool sizes)
{
    (axis == EAxis::Horizontal ? m_sizesWidths : m_sizesHeights) = sizes;
    MarkLayout();
}

float LineGroup::ChildSize(LayoutRect& child, EAxis axis) const
{
    // Where the group does not size its children, the size they have now counts, not the one they
    // would like.
    return SizesChildren(axis) ? Layout::PreferredSize(child, axis) : Along(child.Size(), axis);
}

float LineGroup::PreferredSize(EAxis axis)
{
    // Starts one spacing short, since the loop adds one for each child: three children of 50 with
    // a spacing of 10 make 170. Without children this would stay negative, so the other sum, 0, is
    // used then.
    float along = -m_spacing;
    float across = 0;
    const std::vector<LayoutRect*> children = Children();
    for (LayoutRect* child : children) {
        const float size = ChildSize(*child, axis);
        along += m_spacing + size;
        across = std::max(across, size);
    }
    return GetPadding().Along(axis) + (axis == m_direction && !children.empty() ? along : across);
}

void LineGroup::Arrange(EAxis axis)
{
    axis == m_direction ? ArrangeAlong(axis) : ArrangeAcross(axis);
}

// Expects sizes that add up to more than the room, which also keeps the divisors above zero. Given
// sizes are kept as long as they leave room: with a room of 100, a given 40 and two others of 60,
// the others are halved to 30. If the given sizes alone fill the room, all shrink alike: a given
// 120 and another 80 become 60 and 40.
void LineGroup::Squeeze(const std::vector<LayoutRect*>& children, std::vector<float>& sizes, EAxis axis, float room)
{
    float given = 0;
    float others = 0;
    for (std::size_t index = 0; index < children.size(); ++index)
        (Layout::GivenSize(*children[index], axis) ? given : others) += sizes[index];
    for (std::size_t index = 0; index < children.size(); ++index) {
        if (given >= room)
            sizes[index] *= room / (given + others);
        else if (!Layout::GivenSize(*children[index], axis))
            sizes[index] *= (room - given) / others;
    }
}

void LineGroup::ArrangeAlong(EAxis axis)
{
    const std::vector<LayoutRect*> children = Children();
    // Also keeps the count of spacings below from wrapping round at zero children.
    if (children.empty())
        return;
    std::vector<float> sizes;
    float total = 0;
    float parts = 0;
    for (LayoutRect* child : children) {
        total += sizes.emplace_back(ChildSize(*child, axis));
        parts += FlexiblePart(*child, axis);
    }
    const float spacings = m_spacing * static_cast<float>(children.size() - 1);
    const float room = std::max(Room(axis) - spacings, 0.0f);
    if (SizesChildren(axis)) {
        if (total > room) {
            Squeeze(children, sizes, axis, room);
        } else if (parts > 0) {
            // Spare room is divided by weight on top of the wishes. With a room of 300, wishes of
            // 50 and 100 and weights of 1 and 2, the spare 150 makes them 100 and 200. The total
            // must keep its old value until the loop is done.
            for (std::size_t index = 0; index < children.size(); ++index)
                sizes[index] += (room - total) * FlexiblePart(*children[index], axis) / parts;
        }
        // Squeezed or stretched children fill the room, so the alignment has nothing left to
        // shift.
        if (total > room || parts > 0)
            total = room;
    }
    float begin = Begin(axis, total + spacings);
    for (std::size_t index = 0; index < children.size(); ++index) {
        PlaceChild(*children[index], axis, begin, sizes[index]);
        begin += sizes[index] + m_spacing;
    }
}

void LineGroup::ArrangeAcross(EAxis axis)
{
    for (LayoutRect* child : Children()) {
        const std::optional<float> given = Layout::GivenSize(*child, axis);
        // Children fill the group across its direction unless they have a given size and no
        // weight. In a room of 200, a given 50 stays 50, with a weight it becomes 200, and a given
        // 300 is cut to 200.
        const float wanted = given && FlexiblePart(*child, axis) <= 0 ? std::min(*given, Room(axis)) : Room(axis);
        const float size = SizesChildren(axis) ? wanted : Along(child->Size(), axis);
        PlaceChild(*child, axis, Begin(axis, size), size);
    }
}

float StackGroup::PreferredSize(EAxis axis)
{
    float size = 0;
    for (LayoutRect* child : Children())
        size = std::max(size, Layout::PreferredSize(*child, axis));
    return GetPadding().Along(axis) + size;
}

void StackGroup::Arrange(EAxis axis)
{
    for (LayoutRect* child : Children()) {
        // Children without a given size keep the rectangle they have; the others are centred,
        // whatever the group's alignment.
        if (const std::optional<float> given = Layout::GivenSize(*child, axis))
            child->AlignAlong(axis, 0.5f, *given);
    }
}

void GridGroup::SetCellSize(Vector2 size)
{
    m_cellSize = size;
    MarkLayout();
}

void GridGroup::SetSpacing(Vector2 spacing)
{
    m_spacing = spacing;
    MarkLayout();
}

void GridGroup::SetColumns(std::int32_t columns)
{
    m_columns = columns;
    MarkLayout();
}

std::size_t GridGroup::Columns(std::size_t childCount) const
{
    // Sums of sizes carry rounding noise.
    constexpr float Tolerance = 0.001f;
    // At least 1, so that cells without size do not divide by zero.
    const float step = std::max(m_cellSize.x + m_spacing.x, 1.0f);
    // The last column needs no spacing after it, so one is added to the room: 320 with cells of
    // 100 and a spacing of 10 gives 330 / 110 = 3. Without the tolerance, noise could make that 2.
    const float fitting = (Room(EAxis::Horizontal) + m_spacing.x + Tolerance) / step;
    const std::int32_t columns = m_columns > 0 ? m_columns : std::max(static_cast<std::int32_t>(fitting), 1);
    // Zero children give zero columns, so callers check for that before they divide by the result.
    return std::min(static_cast<std::size_t>(columns), childCount);
}

float GridGroup::Length(EAxis axis, std::size_t cells) const
{
    const auto count = static_cast<float>(cells);
    // Zero cells are set apart, as the formula would give a negative spacing.
    return cells == 0 ? 0 : count * Along(m_cellSize, axis) + (count - 1) * Along(m_spacing, axis);
}

float GridGroup::PreferredSize(EAxis axis)
{
    const std::size_t count = Children().size();
    std::size_t cells = 0;
    if (count > 0 && axis == EAxis::Horizontal)
        cells = m_columns > 0 ? Columns(count) : count;
    else if (count > 0)
        cells = (count - 1) / Columns(count) + 1;
    return GetPadding().Along(axis) + Length(axis, cells);
}

void GridGroup::Arrange(EAxis axis)
{
    const std::vector<LayoutRect*> children = Children();
    if (children.empty())
        return;
    const std::size_t columns = Columns(children.size());
    const std::size_t rows = (children.size() - 1) / columns + 1;
    const float begin = Begin(axis, Length(axis, axis == EAxis::Horizontal ? columns : rows));
    const float step = Along(m_cellSize, axis) + Along(m_spacing, axis);
    for (std::size_t index = 0; index < children.size(); ++index) {
        // Fills row by row from the top left: in three columns, the child at index 4 gets column 1
        // and row 1.
        const std::size_t cell = axis == EAxis::Horizontal ? index % columns : index / columns;
        PlaceChild(*children[index], axis, begin + step * static_cast<float>(cell), Along(m_cellSize, axis));
    }
}

}
