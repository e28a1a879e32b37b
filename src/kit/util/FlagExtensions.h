#pragma once

#include <type_traits>

namespace FlagExtensions {

// Whether the value has all these flags; true for none.
template <class Flags>
    requires std::is_enum_v<Flags>
constexpr bool HasFlag(Flags value, Flags flags)
{
    using Number = std::underlying_type_t<Flags>;
    return (static_cast<Number>(flags) & ~static_cast<Number>(value)) == 0;
}

}
