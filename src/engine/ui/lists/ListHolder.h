#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/ui/LayoutRect.h"

#include <cstdint>
#include <span>
#include <vector>

namespace engine {

inline EAxis Across(EAxis axis)
{
    return axis == EAxis::Horizontal ? EAxis::Vertical : EAxis::Horizontal;
}
inline EEdge StartEdge(EAxis axis)
{
    return axis == EAxis::Horizontal ? EEdge::Left : EEdge::Top;
}

// One row, cell or group of a ListView: an instance of its template that shows now this entry, now another. The list
// owns it and keeps it at its address for as long as it lives itself.
class ListHolder
{
public:
    explicit ListHolder(SceneObject& root);

    // For a group its own number. Negative: it shows nothing.
    std::int32_t Entry() const { return m_entry; }
    SceneObject& Root() const { return m_rect->Object(); }
    LayoutRect& GetRect() const { return *m_rect; }

    // Of a group: all of them, also those past the last entry.
    std::span<const ListHolder> Cells() const { return m_cells; }
    // Of a group: the child "Header" of its template, null without one. While it is switched on it stands before the
    // cells.
    SceneObject* Header() const { return m_header ? &m_header->Object() : nullptr; }
    // Of a group with fewer cells switched on than it has: they stand in its middle, not in the first places.
    void SetCentered(bool centered) { m_isCentered = centered; }

private:
    friend class ListView;

    // What the template asks for along the list, without its scale.
    float OwnLength(EAxis axis) const { return LengthOf(*m_rect, axis); }
    static float LengthOf(LayoutRect& rect, EAxis axis);
    // Across the list: the preferred size if there is one.
    float Breadth(EAxis across, float room) const;

    void MakeGroup();
    // A cell length of 0 leaves each cell its own.
    void ArrangeGroup(EAxis axis, float cellSpacing, float cellLength);
    // What header and cells need together.
    float MeasureGroup(EAxis axis, float cellLength) const;
    float HeaderLength(EAxis axis) const;

    Ref<LayoutRect> m_rect;
    std::int32_t m_entry = -1;
    bool m_isStale = true; // waits to be filled
    Vector2 m_scale{1, 1}; // of a cell, as it was set up: what animates it later does not move its neighbours

    Ref<LayoutRect> m_header;
    Ref<LayoutRect> m_cellArea;
    std::vector<ListHolder> m_cells;
    bool m_isCentered = false;
};

}
