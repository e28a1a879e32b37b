#pragma once

#include <cstddef>
#include <cstdint>
#include <type_traits>
#include <utility>

namespace engine {

namespace detail {

// Tells whether an object still is the one that references knew; shared by the object and its references.
class Liveness
{
public:
    void Hold() { ++m_holders; }
    void Release()
    {
        if (--m_holders == 0)
            delete this;
    }
    void End() { m_alive = false; }
    bool IsAlive() const { return m_alive; }

private:
    std::uint32_t m_holders = 0;
    bool m_alive = true;
};

[[noreturn]] void FailOnNone();

}

// What Ref can point to. References belong to the main thread.
class Referable
{
public:
    Referable() = default;
    // References stay with the object that they were made for.
    Referable(const Referable&) {}
    Referable& operator=(const Referable&) { return *this; }
    ~Referable() { EndReferences(); }

    // All references to this object read as none from now on, though it stays in memory: a pool calls this when it
    // takes the object back. References made later hold again.
    void EndReferences()
    {
        if (detail::Liveness* liveness = std::exchange(m_liveness, nullptr)) {
            liveness->End();
            liveness->Release();
        }
    }

protected:
    // References made later read as none as well: for an object that has ended before its memory goes.
    void EndReferencesForGood()
    {
        EndReferences();
        m_hasEnded = true;
    }

private:
    template <class T>
    friend class Ref;

    // Null once the object has ended for good.
    detail::Liveness* GetLiveness() const
    {
        if (m_liveness == nullptr && !m_hasEnded) {
            m_liveness = new detail::Liveness();
            m_liveness->Hold();
        }
        return m_liveness;
    }

    mutable detail::Liveness* m_liveness = nullptr;
    bool m_hasEnded = false;
};

// A reference that reads as none once its target is destroyed or recycled. T may be incomplete where it is declared.
template <class T>
class Ref
{
public:
    using NodeType = T;

    Ref() = default;
    Ref(std::nullptr_t) {} // NOLINT(google-explicit-constructor)
    Ref(T* target)         // NOLINT(google-explicit-constructor)
        : m_target(target)
    {
        if (target != nullptr)
            Hold(static_cast<const Referable*>(target)->GetLiveness());
    }
    Ref(T& target) : Ref(&target) {} // NOLINT(google-explicit-constructor)
    Ref(const Ref& other) : m_target(other.m_target) { Hold(other.m_liveness); }
    Ref(Ref&& other) noexcept
        : m_target(std::exchange(other.m_target, nullptr)), m_liveness(std::exchange(other.m_liveness, nullptr))
    {
    }
    template <class Derived>
        requires(!std::is_same_v<Derived, T> && std::is_convertible_v<Derived*, T*>)
    Ref(const Ref<Derived>& other) : Ref(static_cast<T*>(other.Get())) // NOLINT(google-explicit-constructor)
    {
    }
    Ref& operator=(Ref other) noexcept
    {
        std::swap(m_target, other.m_target);
        std::swap(m_liveness, other.m_liveness);
        return *this;
    }
    ~Ref()
    {
        if (m_liveness != nullptr)
            m_liveness->Release();
    }

    // Null when there is no target or it has ended.
    T* Get() const { return m_liveness != nullptr && m_liveness->IsAlive() ? m_target : nullptr; }
    explicit operator bool() const { return Get() != nullptr; }

    // These throw Error when there is no target.
    T* operator->() const
    {
        T* target = Get();
        if (target == nullptr)
            detail::FailOnNone();
        return target;
    }
    T& operator*() const { return *operator->(); }

    friend bool operator==(const Ref& left, const Ref& right) { return left.Get() == right.Get(); }
    friend bool operator==(const Ref& left, const T* right) { return left.Get() == right; }
    friend bool operator==(const Ref& left, std::nullptr_t) { return left.Get() == nullptr; }

private:
    T* m_target = nullptr;
    detail::Liveness* m_liveness = nullptr;

    void Hold(detail::Liveness* liveness)
    {
        m_liveness = liveness;
        if (liveness != nullptr)
            liveness->Hold();
    }
};

}
