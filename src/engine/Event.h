#pragma once

#include "engine/FunctionRef.h"

#include <atomic>
#include <cstdint>
#include <cstring>
#include <functional>
#include <memory>
#include <utility>

namespace engine {

namespace detail {

struct Subscriber
{
    struct Operation // a pointer to a member of whatever class
    {
        std::uintptr_t words[2]{};

        bool operator==(const Operation&) const = default;
    };

    const void* owner = nullptr;
    Operation operation{};
    std::atomic<bool> isActive = true; // other threads read it while they subscribe

    virtual ~Subscriber() = default;
};

}

// Keeps one entry of an event alive; dropping it ends the entry at once, also in a raise that is under way.
class [[nodiscard]] Subscription
{
public:
    Subscription() = default;
    explicit Subscription(std::weak_ptr<detail::Subscriber> subscriber) : m_subscriber(std::move(subscriber)) {}
    Subscription(Subscription&&) noexcept = default;
    Subscription& operator=(Subscription&& other) noexcept;
    ~Subscription() { End(); }

    void End();

private:
    std::weak_ptr<detail::Subscriber> m_subscriber;
};

namespace detail {

// What events of all arguments have in common.
class Subscribers
{
public:
    std::weak_ptr<Subscriber> Append(Subscriber* added); // becomes its owner
    // The last one of the owner's operation.
    void Remove(const void* owner, const Subscriber::Operation& operation);
    void Clear();
    bool IsEmpty() const;
    // Walks the list it finds, without those that have ended when their turn comes.
    void ForEach(FunctionRef<void(const Subscriber&)> call) const;

private:
    struct List;

    std::shared_ptr<const List> Get() const;

    std::shared_ptr<const List> m_list; // none when it is empty; it never changes: others take its place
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

    Subscription Subscribe(Call call) { return Subscription(m_subscribers.Append(new Caller(std::move(call)))); }

    // For owners that outlive the event or call Remove.
    template <class Owner, class Base>
    void Add(Owner* owner, void (Base::*operation)(Arguments...))
    {
        auto* added = new Caller(
            [owner, operation](Arguments... arguments) { (owner->*operation)(std::forward<Arguments>(arguments)...); });
        added->owner = owner;
        added->operation = BytesOf(operation);
        m_subscribers.Append(added);
    }

    // Takes away the last equal entry, from the next raise on.
    template <class Owner, class Base>
    void Remove(Owner* owner, void (Base::*operation)(Arguments...))
    {
        m_subscribers.Remove(owner, BytesOf(operation));
    }

    void Clear() { m_subscribers.Clear(); }
    bool IsEmpty() const { return m_subscribers.IsEmpty(); }

    // Works on the list it finds.
    void Raise(Arguments... arguments) const
    {
        m_subscribers.ForEach([&](const detail::Subscriber& subscriber) { CallOf(subscriber)(arguments...); });
    }

    // As Raise, but an exception ends only the subscriber that threw it: failed() is called in its catch block.
    template <class Failed>
    void RaiseForEach(Failed failed, Arguments... arguments) const
    {
        m_subscribers.ForEach([&](const detail::Subscriber& subscriber) {
            try {
                CallOf(subscriber)(arguments...);
            } catch (...) {
                failed();
            }
        });
    }

private:
    struct Caller final : detail::Subscriber
    {
        Call call;

        explicit Caller(Call function) : call(std::move(function)) {}
    };

    static const Call& CallOf(const detail::Subscriber& subscriber)
    {
        return static_cast<const Caller&>(subscriber).call;
    }

    template <class Operation>
    static detail::Subscriber::Operation BytesOf(Operation operation)
    {
        detail::Subscriber::Operation bytes;
        static_assert(sizeof(operation) <= sizeof(bytes));
        std::memcpy(&bytes, &operation, sizeof(operation));
        return bytes;
    }

    detail::Subscribers m_subscribers;
};

}
