/*
 * Keeps just enough row or group objects to cover the viewport and hands them from lines that
 * leave to lines that come. Refresh drives it: AssignHolders pairs lines with holders, then Fill
 * places each one and raises the events that get the stale ones filled. m_shown and m_spares only
 * point into m_holders, which owns the holders. Handlers may call back into the list, so Fill
 * looks again at the count and the list's state between events, and a Refresh asked for meanwhile
 * becomes another pass.
 */
#include "engine/Error.h"
#include "engine/Log.h"
#include "engine/ui/ControlEvent.h"
#include "engine/ui/lists/ListView.h"

#include <algorithm>

namespace engine {

namespace {

// An adapter that changes the list in every fill would keep it busy for ever.
constexpr int MostPasses = 32;

}

ListHolder* ListView::HolderOf(std::int32_t entry) const
{
    if (entry < 0 || entry >= m_count || m_shown.empty())
        return nullptr;
    const std::int32_t place = entry / CellsPerGroup() - m_shown.front()->m_entry;
    if (place < 0 || place >= std::ssize(m_shown))
        return nullptr;
    ListHolder* line = m_shown[static_cast<std::size_t>(place)];
    ListHolder* holder = IsGrid() ? &line->m_cells[static_cast<std::size_t>(entry % m_cellsPerGroup)] : line;
    // The cells of a reused group keep the numbers of their former entries until they are filled,
    // and have -1 once hidden.
    return holder->m_entry == entry ? holder : nullptr;
}

std::int32_t ListView::VisibleCount() const
{
    if (m_shown.empty())
        return 0;
    const std::int32_t end = std::min((m_shown.back()->m_entry + 1) * CellsPerGroup(), m_count);
    return std::max(end - m_shown.front()->m_entry * CellsPerGroup(), 0);
}

ListHolder* ListView::Visible(std::int32_t index) const
{
    const bool exists = index >= 0 && index < VisibleCount();
    return exists ? HolderOf(m_shown.front()->m_entry * CellsPerGroup() + index) : nullptr;
}

ListHolder* ListView::NearestToMiddle() const
{
    return m_count > 0 ? HolderOf(m_lines.LineNearest(m_offset + ViewportLength() / 2) * CellsPerGroup()) : nullptr;
}

// Brings the holders in line with entries, sizes and offset. The events may change all of these; the holders themselves
// change only here, and never in a call from inside.
void ListView::Refresh()
{
    // Set before the check, so that a call from a handler leaves its mark for the loop below,
    // which then makes another pass.
    m_isRefreshDue = true;
    if (m_isBusy || !IsInitialized())
        return;
    m_isBusy = true;
    try {
        for (int pass = 0; pass < MostPasses && std::exchange(m_isRefreshDue, false) && !IsDestroyed(); ++pass) {
            m_viewport = GetRect().Size();
            // After a jump the target is worked out anew, since handlers may have changed the
            // sizes before it; otherwise the offset is just kept within the ends.
            m_offset = m_jumpedTo ? OffsetOf(*m_jumpedTo) : std::clamp(m_offset, 0.0, MostOffset());
            if (CanShow())
                AssignHolders();
            for (ListHolder* line : m_shown) {
                if (CanShow())
                    Fill(*line);
            }
            if (!CanShow())
                HideAll();
        }
    } catch (...) {
        if (!IsDestroyed())
            Log::CurrentException("The list " + Object().Name());
        m_shown.clear();
    }
    // Cleared before Scrolled is raised, so that its handlers can refresh the list at once.
    // m_toldOffset is updated by then too, which keeps such a call from telling the same offset
    // twice.
    m_isBusy = false;
    if (std::exchange(m_toldOffset, m_offset) != m_offset)
        RaiseControlEvent(*this, {}, m_scrolled, Position());
}

// A line that stays keeps its holder, and one that comes takes that of one that went, which is not switched off
// between.
void ListView::AssignHolders()
{
    const std::int32_t first = std::max(m_lines.LineAt(m_offset) - 1, 0);
    std::int32_t last = m_lines.LineAt(m_offset + ViewportLength());
    if (last < m_lines.Count() && m_lines.Start(last) < m_offset + ViewportLength())
        ++last;
    last = std::min(std::max(last, first), m_lines.Count() - 1);

    std::vector<ListHolder*> lines(static_cast<std::size_t>(last + 1 - first));
    // Holders from this index on are released in this pass. TakeSpare takes from the back, so it
    // uses those first, and only the rest of them need hiding: with 2 old spares, 3 released and 1
    // taken, indices 2 and 3.
    const std::size_t formerSpares = m_spares.size();
    // Until m_shown is set again below, handlers of Created find no visible holders.
    for (ListHolder* line : std::exchange(m_shown, {})) {
        if (line->m_entry >= first && line->m_entry <= last)
            lines[static_cast<std::size_t>(line->m_entry - first)] = line;
        else
            m_spares.push_back(line);
    }
    std::int32_t number = first;
    for (ListHolder*& line : lines) {
        if (line == nullptr) {
            line = &TakeSpare();
            line->m_entry = number;
            line->m_isStale = true;
            for (ListHolder& cell : line->m_cells)
                cell.m_isStale = true;
        }
        ++number;
    }
    m_shown = std::move(lines);
    for (std::size_t spare = formerSpares; spare < m_spares.size(); ++spare)
        Hide(*m_spares[spare]);
}

ListHolder& ListView::TakeSpare()
{
    if (m_spares.empty())
        return CreateLine();
    ListHolder& line = *m_spares.back();
    m_spares.pop_back();
    return line;
}

// An Error from here ends the refresh, which logs it and leaves no line shown. Adding to the end
// of a deque keeps the pointers in m_shown and m_spares valid.
ListHolder& ListView::CreateLine()
{
    const std::shared_ptr<const Template> cell = m_cell.Get();
    if (!cell)
        throw Error("It has no template for its entries");
    SceneObject* panel = &m_panel->Object();
    if (!IsGrid()) {
        ListHolder& row = m_holders.emplace_back(cell->Instantiate(panel));
        SetUp(row);
        return row;
    }
    const std::shared_ptr<const Template> groupTemplate = m_group.Get();
    ListHolder& group =
        m_holders.emplace_back(groupTemplate ? groupTemplate->Instantiate(panel) : SceneObject::Create("Group", panel));
    group.MakeGroup();
    for (std::int32_t place = 0; place < m_cellsPerGroup; ++place)
        group.m_cells.emplace_back(cell->Instantiate(&group.m_cellArea->Object()));
    // Created is raised once the group has all its cells, and for the cells only.
    for (ListHolder& holder : group.m_cells)
        SetUp(holder);
    return group;
}

void ListView::SetUp(ListHolder& holder)
{
    RaiseControlEvent(*this, {}, m_created, holder);
    // Read after the event, so a scale set by a handler counts.
    const Vector3 scale = holder.GetRect().LocalScale();
    holder.m_scale = {scale.x, scale.y};
}

void ListView::Place(ListHolder& line) const
{
    const EAxis across = Across(m_axis);
    // The line is centred between the paddings: with 400 units across, padding of 10 on both sides
    // and a breadth of 300, the room is 380 and the inset 10 + 40 = 50.
    const float room = Along(m_viewport, across) - m_padding.Along(across);
    const float breadth = line.Breadth(across, room);
    LayoutRect& rect = line.GetRect();
    rect.SetInset(StartEdge(across), m_padding.Before(across) + (room - breadth) / 2, breadth);
    // Subtracted in double and only then narrowed, so that lines far down a long list are still
    // placed exactly.
    rect.SetInset(StartEdge(m_axis), static_cast<float>(m_lines.Start(line.m_entry) - m_offset),
                  m_lines.Size(line.m_entry));
    if (IsGrid())
        line.ArrangeGroup(m_axis, m_cellSpacing, m_defaultSize);
}

// It is placed before, for what the adapter measures, and afterwards, for what the adapter switched on or off.
void ListView::Fill(ListHolder& line)
{
    // Asked again after events, as a handler may remove entries or switch the list off.
    const auto exists = [&] { return line.m_entry < m_lines.Count() && CanShow(); };
    if (!exists())
        return;
    Place(line);
    if (!line.m_isStale)
        return;
    if (!IsGrid())
        return FillEntry(line, line.m_entry);
    // Cleared before the events, so that a mark set again by a handler lasts until the next pass.
    line.m_isStale = false;
    line.Root().SetActive(true);
    std::int32_t entry = line.m_entry * m_cellsPerGroup;
    for (ListHolder& cell : line.m_cells) {
        if (cell.m_isStale && CanShow())
            FillEntry(cell, entry);
        ++entry;
    }
    if (exists())
        RaiseControlEvent(*this, {}, m_groupFilled, line);
    if (exists())
        Place(line);
}

void ListView::FillEntry(ListHolder& holder, std::int32_t entry)
{
    holder.m_isStale = false;
    if (entry >= m_count)
        return Hide(holder);
    holder.m_entry = entry;
    holder.Root().SetActive(true);
    RaiseControlEvent(*this, {}, m_filled, holder);
}

void ListView::Hide(ListHolder& holder)
{
    for (ListHolder& cell : holder.m_cells)
        Hide(cell);
    // The exchange makes a second call raise nothing. Groups raise nothing themselves, and
    // handlers still find the root switched on.
    if (std::exchange(holder.m_entry, -1) >= 0 && holder.m_cells.empty())
        RaiseControlEvent(*this, {}, m_hidden, holder);
    holder.Root().SetActive(false);
}

// So they are switched on one by one when the list appears, and each is ready before it is filled.
void ListView::HideAll()
{
    // AssignHolders marks these lines stale when it takes them again, so they are filled anew.
    for (ListHolder* line : std::exchange(m_shown, {})) {
        m_spares.push_back(line);
        Hide(*line);
    }
}

}
