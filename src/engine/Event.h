#pragma once

#include <algorithm>
#include <array>
#include <cstddef>
#include <cstring>
#include <functional>
#include <memory>
#include <mutex>
#include <utility>
#include <vector>

namespace engine {

// Keeps one entry of an event alive; dropping it ends the entry at once, also in a raise that is under way.
class [[nodiscard]] Subscription
{
public:
    Subscription() = default;
    explicit Subscription(std::shared_ptr<bool> active) : m_active(std::move(active)) {}
    Subscription(Subscription&&) noexcept = default;
    Subscription& operator=(Subscription&& other) noexcept
    {
        if (this != &other) {
            End();
            m_active = std::move(other.m_active);
        }
        return *this;
    }
    ~Subscription() { End(); }

    void End()
    {
        if (m_active)
            *m_active = false;
        m_active.reset();
    }

private:
    std::shared_ptr<bool> m_active;
};

// Calls its subscribers in the order of subscription, one added twice twice. Subscribing is safe from any thread. An
// exception in a subscriber leaves the raise.
template <class... Arguments>
class Event
{
public:
    Event() = default;
    Event(const Event&) = delete;
    Event& operator=(const Event&) = delete;

    Subscription Subscribe(std::function<void(Arguments...)> call)
    {
        auto active = std::make_shared<bool>(true);
        Append({std::move(call), nullptr, {}, active});
        return Subscription(std::move(active));
    }

    // For owners that outlive the event or call Remove.
    template <class Owner, class Base>
    void Add(Owner* owner, void (Base::*operation)(Arguments...))
    {
        Append(
            {[owner, operation](Arguments... arguments) { (owner->*operation)(std::forward<Arguments>(arguments)...); },
             owner, Identity(operation), std::make_shared<bool>(true)});
    }

    // Takes away the last equal entry, from the next raise on.
    template <class Owner, class Base>
    void Remove(Owner* owner, void (Base::*operation)(Arguments...))
    {
        const std::lock_guard lock(m_mutex);
        if (!m_entries)
            return;
        auto entries = std::make_shared<std::vector<Entry>>(*m_entries);
        const auto found = std::find_if(entries->rbegin(), entries->rend(), [&](const Entry& entry) {
            return entry.owner == owner && entry.operation == Identity(operation);
        });
        if (found == entries->rend())
            return;
        entries->erase(std::next(found).base());
        m_entries = std::move(entries);
    }

    void Clear()
    {
        const std::lock_guard lock(m_mutex);
        m_entries.reset();
    }

    // Works on the list it finds.
    void Raise(Arguments... arguments) const
    {
        const std::shared_ptr<const std::vector<Entry>> entries = Entries();
        if (!entries)
            return;
        for (const Entry& entry : *entries) {
            if (*entry.active)
                entry.call(arguments...);
        }
    }

    // As Raise, but an exception ends only the subscriber that threw it: failed() is called in its catch block.
    template <class Failed>
    void RaiseForEach(Failed failed, Arguments... arguments) const
    {
        const std::shared_ptr<const std::vector<Entry>> entries = Entries();
        if (!entries)
            return;
        for (const Entry& entry : *entries) {
            try {
                if (*entry.active)
                    entry.call(arguments...);
            } catch (...) {
                failed();
            }
        }
    }

    bool IsEmpty() const
    {
        const std::shared_ptr<const std::vector<Entry>> entries = Entries();
        return !entries || std::ranges::none_of(*entries, [](const Entry& entry) { return *entry.active; });
    }

private:
    using OperationIdentity = std::array<std::byte, 2 * sizeof(void*)>;

    struct Entry
    {
        std::function<void(Arguments...)> call;
        const void* owner;
        OperationIdentity operation;
        std::shared_ptr<bool> active;
    };

    template <class Operation>
    static OperationIdentity Identity(Operation operation)
    {
        OperationIdentity identity{};
        static_assert(sizeof(operation) <= sizeof(identity));
        std::memcpy(identity.data(), &operation, sizeof(operation));
        return identity;
    }

    std::shared_ptr<const std::vector<Entry>> Entries() const
    {
        const std::lock_guard lock(m_mutex);
        return m_entries;
    }

    void Append(Entry added)
    {
        const std::lock_guard lock(m_mutex);
        auto entries = std::make_shared<std::vector<Entry>>();
        if (m_entries) {
            entries->reserve(m_entries->size() + 1);
            std::ranges::copy_if(*m_entries, std::back_inserter(*entries),
                                 [](const Entry& entry) { return *entry.active; });
        }
        entries->push_back(std::move(added));
        m_entries = std::move(entries);
    }

    mutable std::mutex m_mutex;
    std::shared_ptr<const std::vector<Entry>> m_entries;
};

}
