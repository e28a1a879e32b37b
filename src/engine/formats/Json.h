#pragma once

#include "engine/Record.h"

#include <string>
#include <string_view>

namespace engine {

// Records as JSON objects, members by exact name in declaration order, output compact.

enum class ETypeHints : std::uint8_t
{
    // Members of polymorphic types are read and written as the declared class.
    Off,
    // An object that begins with "__type__" holds exactly that and "__value__", and names the concrete class.
    On,
};

// Fills a default-constructed value: a record, or a list or map at the root. Throws Error, and then leaves the value in
// an unspecified but valid state.
void ReadJson(std::string_view text, const ValueType& type, void* value, ETypeHints hints = ETypeHints::Off);
std::string WriteJson(const ValueType& type, const void* value, ETypeHints hints = ETypeHints::Off);

template <class T>
T ReadJson(std::string_view text, ETypeHints hints = ETypeHints::Off)
{
    T value{};
    ReadJson(text, ValueTypeOf<T>(), &value, hints);
    return value;
}

template <class T>
std::string WriteJson(const T& value, ETypeHints hints = ETypeHints::Off)
{
    return WriteJson(ValueTypeOf<T>(), &value, hints);
}

}
