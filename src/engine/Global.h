#pragma once

#include <atomic>

namespace engine {

namespace detail {

class GlobalBase
{
public:
    GlobalBase(const GlobalBase&) = delete;
    GlobalBase& operator=(const GlobalBase&) = delete;

protected:
    constexpr GlobalBase(void* (*create)(), void (*destroy)(void*)) : m_create(create), m_destroy(destroy) {}

    void* Object()
    {
        void* object = m_object.load(std::memory_order_acquire);
        return object != nullptr ? object : Create();
    }
    bool IsCreated() const { return m_object.load(std::memory_order_acquire) != nullptr; }

private:
    friend void DestroyGlobals();

    void* Create();

    std::atomic<void*> m_object = nullptr;
    void* (*m_create)();
    void (*m_destroy)(void*);
};

}

// Process-wide state, and the only form of it: declare it as a static or namespace-scope object. The value is created
// at first use, exactly once also with several threads, and ends with ResetGlobals.
template <class T>
class Global : private detail::GlobalBase
{
public:
    constexpr Global()
        : GlobalBase([]() -> void* { return new T(); }, [](void* object) { delete static_cast<T*>(object); })
    {
    }

    T& Get() { return *static_cast<T*>(Object()); }
    T& operator*() { return Get(); }
    T* operator->() { return &Get(); }
    bool Exists() const { return IsCreated(); }
};

// Puts the process back to its first moment: ends all tasks, then the scene, then the globals in reverse order of
// creation. For tests, and for the end of the program.
void ResetGlobals();

}
