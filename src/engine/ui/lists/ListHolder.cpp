/*
 * Measures a list's holders and places the header and cells of a group. Lengths run along the list
 * and breadths across it; for both, a preferred size in LayoutOptions goes before anything else.
 * MakeGroup prepares the header and the cell area once, ArrangeGroup sets out the cells and needs
 * at least one, and MeasureGroup tells how long the group is.
 */
#include "engine/ui/lists/ListHolder.h"

#include "engine/ui/Layout.h"
#include "engine/ui/LayoutOptions.h"

#include <algorithm>

namespace engine {

namespace {

// Negative when there is none. Also of an inactive object.
float PreferredOf(const LayoutRect& rect, EAxis axis)
{
    const auto* options = rect.GetComponent<LayoutOptions>();
    return options != nullptr ? Along(options->Preferred(), axis) : -1;
}

// Begin is where the rectangle is seen to begin at that scale.
void PlaceScaled(LayoutRect& rect, EAxis axis, float begin, float size, float scale)
{
    // Counted from the start edge, which is the top on the vertical axis, so that pivot is turned
    // round.
    const float pivot = axis == EAxis::Horizontal ? rect.Pivot().x : 1 - rect.Pivot().y;
    // Scaling shrinks towards the pivot: a size of 100 at scale 0.5 and pivot 0.5 is seen to begin
    // 25 later, so the inset is 25 less.
    rect.SetInset(StartEdge(axis), begin - pivot * size * (1 - scale), size);
}

bool IsShown(const ListHolder& cell)
{
    return cell.Root().IsActive();
}

}

ListHolder::ListHolder(SceneObject& root) : m_rect(root.GetOrAddComponent<LayoutRect>()) {}

float ListHolder::LengthOf(LayoutRect& rect, EAxis axis)
{
    if (const float preferred = PreferredOf(rect, axis); preferred >= 0)
        return preferred;
    const bool hasContents = rect.Parts().group != nullptr || rect.Parts().fitter != nullptr;
    const float needed = hasContents ? Layout::PreferredSize(rect, axis) : 0;
    return needed > 0 ? needed : Along(rect.Size(), axis);
}

float ListHolder::Breadth(EAxis across, float room) const
{
    const float preferred = PreferredOf(*m_rect, across);
    return preferred >= 0 ? preferred : room;
}

// The list places header and cells, whatever layout the template's root has.
void ListHolder::MakeGroup()
{
    if (SceneObject* header = Root().FindBelow("Header")) {
        header->GetOrAddComponent<LayoutOptions>().SetIgnored(true);
        m_header = LayoutRect::Of(*header);
    }
    auto& options = SceneObject::Create("Cells", &Root()).AddComponent<LayoutOptions>();
    options.SetIgnored(true);
    m_cellArea = options.GetRect();
    m_cellArea->StretchOverParent();
}

void ListHolder::ArrangeGroup(EAxis axis, float cellSpacing, float cellLength)
{
    const EAxis across = Across(axis);
    const float room = Along(m_rect->Size(), across);
    if (m_header) {
        m_header->SetInset(StartEdge(across), 0, room);
        m_header->SetInset(StartEdge(axis), 0, LengthOf(*m_header, axis));
    }

    const auto places = static_cast<float>(m_cells.size());
    const ListHolder& first = m_cells.front();
    // Without a preferred breadth the cells share the room between the gaps: 320 with three cells
    // and a spacing of 10 leaves 100 for each.
    const float breadth = first.Breadth(across, (room - cellSpacing * (places - 1)) / places);
    const bool isOwn = PreferredOf(first.GetRect(), across) >= 0;
    // A preferred breadth takes room as scaled, while a shared one keeps its full place whatever
    // the scale.
    const float stride = breadth * (isOwn ? Along(first.m_scale, across) : 1) + cellSpacing;
    const float taken = m_isCentered ? static_cast<float>(std::ranges::count_if(m_cells, IsShown)) : places;
    // With a room of 320 and a stride of 110, two cells take 210 and begin at 55.
    float place = (room - (stride * taken - cellSpacing)) / 2;
    for (const ListHolder& cell : m_cells) {
        const float scale = Along(cell.m_scale, across);
        PlaceScaled(cell.GetRect(), across, place + (stride - cellSpacing - breadth * scale) / 2, breadth, scale);
        PlaceScaled(cell.GetRect(), axis, HeaderLength(axis), cellLength > 0 ? cellLength : cell.OwnLength(axis),
                    Along(cell.m_scale, axis));
        // A hidden cell of a centred group is placed too but takes no room, so the next one gets
        // the same place.
        if (!m_isCentered || IsShown(cell))
            place += stride;
    }
}

float ListHolder::MeasureGroup(EAxis axis, float cellLength) const
{
    const float header = HeaderLength(axis);
    // A header alone needs only its own length; without a header the cell length stays, even if no
    // cell is shown.
    return header > 0 && std::ranges::none_of(m_cells, IsShown) ? header : header + cellLength;
}

float ListHolder::HeaderLength(EAxis axis) const
{
    return m_header && m_header->Object().IsActive() ? LengthOf(*m_header, axis) : 0;
}

}
