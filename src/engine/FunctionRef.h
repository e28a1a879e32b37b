/*
 * Passes a callable on as two pointers, without copying it or allocating: its address, and a
 * function made from a captureless lambda that knows its type, casts the address back and calls
 * it.
 */
#pragma once

#include <concepts>
#include <memory>
#include <type_traits>
#include <utility>

namespace engine {

template <class Signature>
class FunctionRef;

// A callable borrowed for the length of one call; never store it.
template <class Result, class... Arguments>
class FunctionRef<Result(Arguments...)>
{
public:
    // Without the first condition, copying a non-const FunctionRef would choose this constructor
    // and point at the other FunctionRef instead of its callable.
    template <class Callable>
        requires(!std::same_as<std::remove_cvref_t<Callable>, FunctionRef> &&
                 std::is_invocable_r_v<Result, Callable&, Arguments...>)
    FunctionRef(Callable&& callable) // NOLINT(google-explicit-constructor)
        : m_object(const_cast<void*>(static_cast<const void*>(std::addressof(callable)))),
          m_call([](void* object, Arguments... arguments) -> Result {
              return (*static_cast<std::remove_reference_t<Callable>*>(object))(std::forward<Arguments>(arguments)...);
          })
    {
    }

    Result operator()(Arguments... arguments) const { return m_call(m_object, std::forward<Arguments>(arguments)...); }

private:
    // Stored without const; the cast in m_call restores the callable's own constness.
    void* m_object;
    Result (*m_call)(void*, Arguments...);
};

}
