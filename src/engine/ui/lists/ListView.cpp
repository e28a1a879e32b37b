/*
 * Handles the set-up of a list, changes to its entries and the sizes of its lines. A change goes
 * through ChangeEntries, which updates ListLines, marks the holders concerned as stale, lets
 * listeners give sizes and then calls Refresh. Initialize creates the panel once, at the latest
 * with the first layout or change of entries; from then on axis and templates are fixed. While the
 * list is enabled, each settling layout calls OnLaidOut, which measures the shown lines if that is
 * due.
 */
#include "engine/ui/lists/ListView.h"

#include "engine/Error.h"
#include "engine/ui/ControlEvent.h"
#include "engine/ui/Layout.h"

#include <algorithm>
#include <limits>

namespace engine {

namespace {

// Lines without any size would all be seen at once.
constexpr float SmallestDefaultSize = 1;

}

ENGINE_DESCRIBE(ListView, "engine.ListView")
{
    record.Base<Scroller>();
    ENGINE_MEMBER_AS(m_axis, "axis");
    ENGINE_MEMBER_AS(m_cell, "cell");
    ENGINE_MEMBER_AS(m_group, "group");
    ENGINE_MEMBER_AS(m_cellsPerGroup, "cellsPerGroup");
    ENGINE_MEMBER_AS(m_padding, "padding");
    ENGINE_MEMBER_AS(m_spacing, "spacing");
    ENGINE_MEMBER_AS(m_cellSpacing, "cellSpacing");
    ENGINE_MEMBER_AS(m_defaultSize, "defaultSize");
    ENGINE_MEMBER_AS(m_snaps, "snaps");
}

void ListView::Initialize()
{
    // A screen that has just opened is not laid out yet, and the viewport may have any size.
    if (CanShow() && std::exchange(m_hasAppeared, false))
        Layout::RebuildMarked();
    if (IsInitialized())
        return;
    m_panel = SceneObject::Create("Content", &Object()).AddComponent<LayoutRect>();
    m_panel->StretchOverParent();
    // Needs the panel, since the template is measured on an instance below it.
    TakeMeasures();
}

LayoutRect& ListView::Panel()
{
    Initialize();
    return *m_panel;
}

void ListView::OnEnabled()
{
    Scroller::OnEnabled();
    m_hasAppeared = true;
    m_laidOut = Layout::Settling().Subscribe([this] { OnLaidOut(); });
    if (!IsInitialized())
        return;
    // A template measured while the list could not show may have given another size, so it is
    // measured again.
    if (!m_isTemplateSizeFinal)
        m_templateSize.reset();
    TakeMeasures();
    Refresh();
}

void ListView::OnDisabled()
{
    Scroller::OnDisabled();
    m_laidOut.End();
}

void ListView::OnLaidOut()
{
    // Cleared before Initialize, which would otherwise rebuild the layout from within this one.
    m_hasAppeared = false;
    Initialize();
    if (m_viewport != GetRect().Size())
        Refresh();
    // Lines that became smaller bring others into view, which may ask again.
    for (std::int32_t round = 0; round < m_lines.Count() && std::exchange(m_isMeasureDue, false); ++round) {
        // MeasureLines reads sizes from the layout, so that must be up to date first. The number
        // of lines bounds the rounds; a request left over then waits for the next layout.
        Layout::RebuildMarked();
        MeasureLines();
    }
    m_jumpedTo.reset();
}

// Settings.

void ListView::RequireUninitialized() const
{
    if (IsInitialized())
        throw Error("The list " + Object().Name() + " cannot change its kind any more");
}

void ListView::SetAxis(EAxis axis)
{
    RequireUninitialized();
    m_axis = axis;
}

void ListView::SetRows(std::shared_ptr<const Template> row)
{
    SetGroups(std::move(row), 0);
}

void ListView::SetGroups(std::shared_ptr<const Template> cell, std::int32_t cellsPerGroup,
                         std::shared_ptr<const Template> group)
{
    RequireUninitialized();
    m_cell.Set(std::move(cell));
    m_group.Set(std::move(group));
    m_cellsPerGroup = cellsPerGroup;
}

void ListView::SetPadding(Padding padding)
{
    m_padding = padding;
    TakeMeasures();
    Refresh();
}

void ListView::SetDefaultSize(float size)
{
    m_defaultSize = size;
    TakeMeasures();
    Refresh();
}

// Entries.

void ListView::SetCount(std::int32_t count)
{
    // Replaces all lines, so sizes set before are lost even when the count stays the same.
    ChangeEntries(EListChange::Reset, 0, m_count, count, EListEdge::Start);
}

void ListView::Insert(std::int32_t entry, std::int32_t count, EListEdge kept)
{
    ChangeEntries(EListChange::Insert, entry, 0, count, kept);
}

void ListView::Remove(std::int32_t entry, std::int32_t count, EListEdge kept)
{
    ChangeEntries(EListChange::Remove, entry, count, 0, kept);
}

void ListView::ChangeEntries(EListChange change, std::int32_t entry, std::int32_t removed, std::int32_t inserted,
                             EListEdge kept)
{
    // Compares with a difference because a sum of entry and removed could overflow. An insertion
    // at m_count, behind the last entry, is allowed.
    if (entry < 0 || removed < 0 || inserted < 0 || removed > m_count - entry)
        throw Error("A range outside the " + std::to_string(m_count) + " entries of the list " + Object().Name());
    Initialize();
    // Taken before the lines change; if the end is kept, it is added to the new farthest offset
    // below.
    const double fromEnd = OffsetFromEnd();
    m_count += inserted - removed;
    m_jumpedTo.reset();

    const std::int32_t line = entry / CellsPerGroup();
    if (IsGrid()) {
        removed = m_lines.Count() - line;
        inserted = (m_count + m_cellsPerGroup - 1) / m_cellsPerGroup - line;
    }
    m_lines.Replace(line, removed, inserted);
    TakeMeasures();
    // Entries behind the change have other numbers now, so their holders are stale too.
    MarkStale(entry, std::numeric_limits<std::int32_t>::max());

    // Listeners may call Resize for the new lines here, before the offset is worked out from the
    // sizes. The former flag is put back, so a change made within another does not end the outer
    // one's busy state.
    const bool wasBusy = std::exchange(m_isBusy, true);
    // Listeners get numbers of lines, not of entries: in a grid the groups that now stand from the
    // line on, also after a removal.
    RaiseControlEvent(*this, {}, m_sizesAsked, change, line,
                      change == EListChange::Remove && !IsGrid() ? removed : inserted);
    m_isBusy = wasBusy;
    if (kept == EListEdge::End)
        m_offset = MostOffset() + fromEnd;
    Refresh();
}

void ListView::Redraw()
{
    MarkStale(0, m_count);
    Refresh();
}

void ListView::MarkStale(std::int32_t firstEntry, std::int32_t endEntry)
{
    for (ListHolder* line : m_shown) {
        // The first entry of the line: group 2 with four cells begins at 8. A holder that shows
        // nothing stays below 0 and is never marked.
        std::int32_t entry = line->m_entry * CellsPerGroup();
        for (ListHolder& holder : IsGrid() ? std::span(line->m_cells) : std::span(line, 1)) {
            // The group is marked along with its cell, while its other cells keep their contents.
            if (entry >= firstEntry && entry < endEntry)
                holder.m_isStale = line->m_isStale = true;
            ++entry;
        }
    }
}

// Sizes.

void ListView::Resize(std::int32_t line, float size)
{
    if (line < 0 || line >= m_lines.Count())
        throw Error("The list " + Object().Name() + " has no line " + std::to_string(line));
    m_lines.SetSize(line, size);
    if (!m_isBusy)
        m_jumpedTo.reset();
    Refresh();
}

void ListView::TakeMeasures()
{
    // Instantiates the template only if no default size is set and there are entries; the result
    // is kept for later calls.
    if (m_defaultSize <= 0 && m_count > 0 && !m_templateSize)
        m_templateSize = MeasureTemplate();
    const float before = m_padding.Before(m_axis);
    const float size = m_defaultSize > 0 ? m_defaultSize : m_templateSize.value_or(0);
    // The second measure is the padding behind the lines: 20 in all with 8 before leaves 12.
    m_lines.SetMeasures({before, m_padding.Along(m_axis) - before, m_spacing, std::max(size, SmallestDefaultSize)});
}

// On an instance of its own, which no adapter gets to see.
float ListView::MeasureTemplate()
{
    const std::shared_ptr<const Template> cell = m_cell.Get();
    if (!cell)
        return 0;
    const ListHolder sample(cell->Instantiate(&m_panel->Object()));
    const float size = sample.OwnLength(m_axis);
    // OwnLength leaves the scale out, so it is applied below: a length of 80 at scale 0.5 counts
    // as 40.
    const Vector3 scale = sample.GetRect().LocalScale();
    // Size and scale must have been read by now, as the sample only refers to this object.
    sample.Root().DestroyNow();
    m_isTemplateSizeFinal = CanShow();
    return size * Along({scale.x, scale.y}, m_axis);
}

// What is seen stays in its place when a line before it changes.
void ListView::MeasureLines()
{
    // Found before any size changes, since new sizes would move the lines against the offset.
    const std::int32_t firstSeen = m_lines.LineAt(m_offset);
    for (const ListHolder* line : m_shown) {
        // The cells of a group count with the default size, so only its header and whether cells
        // are shown make a difference.
        const float size = IsGrid() ? line->MeasureGroup(m_axis, m_lines.DefaultSize()) : line->OwnLength(m_axis);
        const float growth = size - m_lines.Size(line->m_entry);
        if (growth == 0)
            continue;
        m_lines.SetSize(line->m_entry, size);
        if (line->m_entry < firstSeen)
            m_offset += growth;
    }
    Refresh();
}

}
