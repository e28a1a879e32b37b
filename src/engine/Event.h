#pragma once

#include <array>
#include <atomic>
#include <cstddef>
#include <cstring>
#include <functional>
#include <memory>
#include <utility>
#include <vector>

namespace engine {

// Keeps one entry of an event alive; dropping it ends the entry at once, also in a raise that is under way.
class [[nodiscard]] Subscription
{
public:
    Subscription() = default;
    explicit Subscription(std::shared_ptr<std::atomic<bool>> active) : m_active(std::move(active)) {}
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
    std::shared_ptr<std::atomic<bool>> m_active; // other threads read it while they subscribe
};

namespace detail {

// What events of all arguments have in common.
class EventEntries
{
public:
    using Operation = std::array<std::byte, 2 * sizeof(void*)>; // the bytes of a pointer to a member

    struct Entry
    {
        std::shared_ptr<const void> call; // a std::function
        const void* owner = nullptr;
        Operation operation{};
        std::shared_ptr<std::atomic<bool>> active = std::make_shared<std::atomic<bool>>(true);
    };

    // Null when there are none. The list never changes: others take its place.
    std::shared_ptr<const std::vector<Entry>> Get() const;
    void Append(Entry added);
    // The last one of the owner's operation.
    void Remove(const void* owner, const Operation& operation);
    void Clear();
    bool IsEmpty() const;

private:
    std::shared_ptr<const std::vector<Entry>> m_entries;
};

}

// Calls its subscribers in the order of subscription, one added twice twice. Subscribing is safe from any thread. An
// exception in a subscriber leaves the raise.
template <class... Arguments>
class Event
{
public:
    using Call = std::function<void(Arguments...)>;

    Event() = default;
    Event(const Event&) = delete;
    Event& operator=(const Event&) = delete;

    Subscription Subscribe(Call call)
    {
        detail::EventEntries::Entry entry{std::make_shared<const Call>(std::move(call))};
        Subscription subscription(entry.active);
        m_entries.Append(std::move(entry));
        return subscription;
    }

    // For owners that outlive the event or call Remove.
    template <class Owner, class Base>
    void Add(Owner* owner, void (Base::*operation)(Arguments...))
    {
        m_entries.Append({std::make_shared<const Call>([owner, operation](Arguments... arguments) {
                              (owner->*operation)(std::forward<Arguments>(arguments)...);
                          }),
                          owner, BytesOf(operation)});
    }

    // Takes away the last equal entry, from the next raise on.
    template <class Owner, class Base>
    void Remove(Owner* owner, void (Base::*operation)(Arguments...))
    {
        m_entries.Remove(owner, BytesOf(operation));
    }

    void Clear() { m_entries.Clear(); }
    bool IsEmpty() const { return m_entries.IsEmpty(); }

    // Works on the list it finds.
    void Raise(Arguments... arguments) const
    {
        if (const auto entries = m_entries.Get()) {
            for (const detail::EventEntries::Entry& entry : *entries)
                CallEntry(entry, arguments...);
        }
    }

    // As Raise, but an exception ends only the subscriber that threw it: failed() is called in its catch block.
    template <class Failed>
    void RaiseForEach(Failed failed, Arguments... arguments) const
    {
        const auto entries = m_entries.Get();
        if (!entries)
            return;
        for (const detail::EventEntries::Entry& entry : *entries) {
            try {
                CallEntry(entry, arguments...);
            } catch (...) {
                failed();
            }
        }
    }

private:
    static void CallEntry(const detail::EventEntries::Entry& entry, Arguments&... arguments)
    {
        if (*entry.active)
            (*static_cast<const Call*>(entry.call.get()))(arguments...);
    }

    template <class Operation>
    static detail::EventEntries::Operation BytesOf(Operation operation)
    {
        detail::EventEntries::Operation bytes{};
        static_assert(sizeof(operation) <= sizeof(bytes));
        std::memcpy(bytes.data(), &operation, sizeof(operation));
        return bytes;
    }

    detail::EventEntries m_entries;
};

}
