#pragma once

#include "engine/Record.h"

#include <string>
#include <string_view>

namespace engine {

// Plain digits for the number kinds from Int8 to Double: exact both ways, real numbers in their shortest form.

constexpr bool IsNumberKind(EValueKind kind)
{
    return kind >= EValueKind::Int8 && kind <= EValueKind::Double;
}

// False, and the value unspecified, when the text is no number, not whole where it must be, or out of range.
bool ParseNumber(std::string_view text, EValueKind kind, void* value);
// Throws Error for infinity and not-a-number, which have no digits.
void AppendNumber(std::string& text, EValueKind kind, const void* value);

}
