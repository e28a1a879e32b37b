#pragma once

#include "engine/Error.h"
#include "screens/core/lists/ListAdapter.h"

#include <algorithm>
#include <utility>
#include <vector>

namespace Tarnwick::UI {

// Entries of one kind, each shown by a widget: the component at the root of the list's cell template, or below it. A
// typed list overrides Show, and SetUp if its widgets have actions; its description names ListAdapter as its base.
template <class EntryType, class WidgetType>
class SlotList : public ListAdapter
{
public:
    using Entry = EntryType;
    using Widget = WidgetType;

    const std::vector<Entry>& Data() const { return m_entries; }
    std::int32_t Count() const { return static_cast<std::int32_t>(m_entries.size()); }

    // Replaces all entries; the scroll position stays.
    void UpdateModel(std::vector<Entry> entries)
    {
        m_entries = std::move(entries);
        View().SetCount(Count());
    }

    // The first entry that fits; -1 for none.
    template <class Predicate>
    std::int32_t IndexOf(Predicate fits) const
    {
        const auto found = std::ranges::find_if(m_entries, fits);
        return found == m_entries.end() ? -1 : static_cast<std::int32_t>(found - m_entries.begin());
    }

    // Null while no cell shows that entry.
    Widget* WidgetAt(std::int32_t index)
    {
        const engine::ListHolder* holder = View().HolderOf(index);
        return holder != nullptr ? &WidgetOf(*holder) : nullptr;
    }

    // Calls visit(widget, index) for the entries that have a cell.
    template <class Visit>
    void ForEachShown(Visit visit)
    {
        for (std::int32_t place = 0; const engine::ListHolder* holder = View().Visible(place); ++place)
            visit(WidgetOf(*holder), holder->Entry());
    }

protected:
    // Once for each widget, before it shows anything.
    virtual void SetUp([[maybe_unused]] Widget& widget) {}
    virtual void Show(Widget& widget, const Entry& entry, std::int32_t index) = 0;
    // Its cell has no entry any more, and is switched off.
    virtual void Hide([[maybe_unused]] Widget& widget)
    {
        if constexpr (requires { widget.SetOff(); })
            widget.SetOff();
    }

    const Entry& At(std::int32_t index) const { return m_entries.at(static_cast<std::size_t>(index)); }
    // Changes in place are not drawn by themselves: see ListView::Redraw.
    Entry& At(std::int32_t index) { return m_entries.at(static_cast<std::size_t>(index)); }

    // InsertEntries and RemoveEntries throw Error for a range outside the entries.
    void InsertEntries(std::int32_t index, std::vector<Entry> entries, engine::EListEdge kept = {})
    {
        RequireRange(index, 0);
        m_entries.insert(m_entries.begin() + index, std::move_iterator(entries.begin()),
                         std::move_iterator(entries.end()));
        View().Insert(index, static_cast<std::int32_t>(entries.size()), kept);
    }
    void RemoveEntries(std::int32_t index, std::int32_t count)
    {
        RequireRange(index, count);
        m_entries.erase(m_entries.begin() + index, m_entries.begin() + index + count);
        View().Remove(index, count);
    }

    static Widget& WidgetOf(const engine::ListHolder& holder)
    {
        Widget* widget = holder.Root().GetComponentInChildren<Widget>(engine::ESearch::All);
        if (widget == nullptr)
            throw engine::Error("The cell " + holder.Root().Name() + " lacks the widget of its list");
        return *widget;
    }

private:
    void OnHolderCreated(engine::ListHolder& holder) final { SetUp(WidgetOf(holder)); }
    void OnHolderFilled(engine::ListHolder& holder) final
    {
        Show(WidgetOf(holder), At(holder.Entry()), holder.Entry());
    }
    void OnHolderHidden(engine::ListHolder& holder) final { Hide(WidgetOf(holder)); }

    void RequireRange(std::int32_t index, std::int32_t count) const
    {
        if (index < 0 || count < 0 || count > Count() - index)
            throw engine::Error("A range outside the entries of the list " + Object().Name());
    }

    std::vector<Entry> m_entries;
};

}
