/*
 * Keeps the subscribers of an event in lists that are not altered once published. A change copies
 * the entries still active into a new list and puts it in place under one mutex, while IsEmpty and
 * ForEach take a shared pointer to the present list and walk it without the lock. Subscribers may
 * therefore subscribe, remove or end entries during a raise. Ending a Subscription only clears a
 * flag; the entry itself leaves with the next change.
 */
#include "engine/Event.h"

#include <algorithm>
#include <iterator>
#include <mutex>
#include <vector>

namespace engine {

Subscription& Subscription::operator=(Subscription&& other) noexcept
{
    // Moving onto itself would otherwise end the entry it is meant to keep.
    if (this != &other) {
        End();
        m_subscriber = std::move(other.m_subscriber);
    }
    return *this;
}

void Subscription::End()
{
    // The exchange leaves nothing behind, so a second End does nothing; lock() gives null when the
    // entry is already gone.
    if (const std::shared_ptr<detail::Subscriber> subscriber = std::exchange(m_subscriber, {}).lock())
        subscriber->isActive = false;
}

namespace detail {

struct Subscribers::List : std::vector<std::shared_ptr<Subscriber>>
{
};

namespace {

// Held only while one list takes the place of another, so one serves all events.
constinit std::mutex s_exchange;

bool IsActive(const std::shared_ptr<Subscriber>& subscriber)
{
    return subscriber->isActive;
}

// Lets change write a new list from the present one, which ends outside the lock: what its entries hold may use events.
template <class List, class Change>
void Replace(std::shared_ptr<const List>& list, Change change)
{
    auto changed = std::make_shared<List>();
    // Declared before the lock, and locals end in reverse order, so the old list is released once
    // the mutex is free.
    std::shared_ptr<const List> former;
    const std::lock_guard lock(s_exchange);
    if (list)
        std::ranges::copy_if(*list, std::back_inserter(*changed), IsActive);
    change(*changed);
    former = std::exchange(list, std::move(changed));
}

}

std::weak_ptr<Subscriber> Subscribers::Append(Subscriber* added)
{
    const std::shared_ptr<Subscriber> subscriber(added);
    Replace(m_list, [&subscriber](List& list) { list.push_back(subscriber); });
    return subscriber;
}

void Subscribers::Remove(const void* owner, const Subscriber::Operation& operation)
{
    Replace(m_list, [&](List& list) {
        const auto found = std::find_if(list.rbegin(), list.rend(), [&](const std::shared_ptr<Subscriber>& subscriber) {
            return subscriber->owner == owner && subscriber->operation == operation;
        });
        // A reverse iterator's base lies one past its element: for a match at index 2,
        // found.base() is 3 and next(found).base() is 2.
        if (found != list.rend())
            list.erase(std::next(found).base());
    });
}

void Subscribers::Clear()
{
    // The entries stay active, so a raise under way still calls those of its own list.
    Replace(m_list, [](List& list) { list.clear(); });
}

bool Subscribers::IsEmpty() const
{
    const std::shared_ptr<const List> list = Get();
    // Ended entries can remain in the list, so its size would not tell.
    return !list || std::ranges::none_of(*list, IsActive);
}

void Subscribers::ForEach(FunctionRef<void(const Subscriber&)> call) const
{
    const std::shared_ptr<const List> list = Get();
    if (!list)
        return;
    for (const std::shared_ptr<Subscriber>& subscriber : *list) {
        if (IsActive(subscriber))
            call(*subscriber);
    }
}

std::shared_ptr<const Subscribers::List> Subscribers::Get() const
{
    const std::lock_guard lock(s_exchange);
    return m_list;
}

}

}
