#include "engine/Event.h"

#include <algorithm>
#include <mutex>

namespace engine::detail {

namespace {

// Held only while one list takes the place of another, so one serves all events.
constinit std::mutex s_exchange;

using Entries = std::shared_ptr<const std::vector<EventEntries::Entry>>;

bool IsActive(const EventEntries::Entry& entry)
{
    return *entry.active;
}

// Lets change write a new list from the present one, which ends outside the lock: what its entries hold may use events.
template <class Change>
void Replace(Entries& entries, Change change)
{
    auto changed = std::make_shared<std::vector<EventEntries::Entry>>();
    Entries former;
    const std::lock_guard lock(s_exchange);
    if (entries)
        std::ranges::copy_if(*entries, std::back_inserter(*changed), IsActive);
    change(*changed);
    former = std::exchange(entries, std::move(changed));
}

}

std::shared_ptr<const std::vector<EventEntries::Entry>> EventEntries::Get() const
{
    const std::lock_guard lock(s_exchange);
    return m_entries;
}

void EventEntries::Append(Entry added)
{
    Replace(m_entries, [&added](std::vector<Entry>& entries) { entries.push_back(std::move(added)); });
}

void EventEntries::Remove(const void* owner, const Operation& operation)
{
    Replace(m_entries, [&](std::vector<Entry>& entries) {
        const auto found = std::find_if(entries.rbegin(), entries.rend(), [&](const Entry& entry) {
            return entry.owner == owner && entry.operation == operation;
        });
        if (found != entries.rend())
            entries.erase(std::next(found).base());
    });
}

void EventEntries::Clear()
{
    Replace(m_entries, [](std::vector<Entry>& entries) { entries.clear(); });
}

bool EventEntries::IsEmpty() const
{
    const Entries entries = Get();
    return !entries || std::ranges::none_of(*entries, IsActive);
}

}
