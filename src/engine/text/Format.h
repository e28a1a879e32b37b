#pragma once

#include "engine/DateTime.h"
#include "engine/Enumeration.h"
#include "engine/text/Decimal.h"

#include <concepts>
#include <cstddef>
#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>

namespace engine {

// One value for a placeholder. A std::variant would cost each file that formats a text a fifth of a second to compile.
class FormatArgument
{
public:
    // A template, so that a pointer does not become a truth value; a char would show its number.
    template <std::integral T>
        requires(!std::same_as<T, char>)
    FormatArgument(T value) // NOLINT(google-explicit-constructor)
    {
        if constexpr (std::same_as<T, bool>)
            Keep(value);
        else
            Keep(static_cast<std::int64_t>(value));
    }
    FormatArgument(float value) { Keep(value); }
    FormatArgument(double value) { Keep(value); }
    FormatArgument(Decimal value) { Keep(value); }
    FormatArgument(DateTime value) { Keep(value); }
    FormatArgument(TimeSpan value) { Keep(value); }
    FormatArgument(std::string_view value) { Keep(value); }
    FormatArgument(const std::string& value) : FormatArgument(std::string_view(value)) {}
    FormatArgument(const char* value) : FormatArgument(std::string_view(value)) {}
    // By name, or by number where the enumeration has no name table.
    template <class E>
        requires std::is_enum_v<E>
    FormatArgument(E value) // NOLINT(google-explicit-constructor)
    {
        if constexpr (requires { DescribeEnumeration(TypeTag<E>{}); })
            KeepName(EnumerationOf<E>(), static_cast<std::int64_t>(value));
        else
            Keep(static_cast<std::int64_t>(value));
    }

    // False when the value does not take the format.
    bool AppendTo(std::string& text, std::string_view format) const { return m_append(m_value, text, format); }

private:
    alignas(std::int64_t) std::byte m_value[2 * sizeof(std::int64_t)];
    bool (*m_append)(const std::byte* value, std::string& text, std::string_view format);

    template <class T>
    void Keep(T value);
    void KeepName(const EnumerationType& type, std::int64_t value);
};

// The composite formatter: "{n}" and "{n:format}" take arguments, "{{" and "}}" stand for braces. Number formats: N, F,
// P and D with any digit count, and patterns of 0 # , and "." . None for a missing argument, a stray brace or an
// unknown format, so that texts from outside can be checked.
std::optional<std::string> TryFormat(std::string_view format, std::span<const FormatArgument> arguments);

// For the program's own texts: what TryFormat refuses is a programming error and throws.
std::string FormatList(std::string_view format, std::span<const FormatArgument> arguments);

template <class... Arguments>
std::string Format(std::string_view format, const Arguments&... arguments)
{
    if constexpr (sizeof...(arguments) == 0) {
        return FormatList(format, {});
    } else {
        const FormatArgument list[] = {FormatArgument(arguments)...};
        return FormatList(format, list);
    }
}

// One value in one format, as a placeholder would show it; none for an unknown format.
std::optional<std::string> TryFormatValue(const FormatArgument& value, std::string_view format);

}
