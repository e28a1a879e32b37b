#pragma once

#include "engine/DateTime.h"
#include "engine/Enumeration.h"
#include "engine/text/Decimal.h"

#include <concepts>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>
#include <variant>

namespace engine {

// One value for a placeholder.
class FormatArgument
{
public:
    // A template, so that a pointer does not become a truth value; a char would show its number.
    template <std::integral T>
        requires(!std::same_as<T, char>)
    FormatArgument(T value) // NOLINT(google-explicit-constructor)
    {
        if constexpr (std::same_as<T, bool>)
            m_value = value;
        else
            m_value = static_cast<std::int64_t>(value);
    }
    FormatArgument(float value) : m_value(value) {}
    FormatArgument(double value) : m_value(value) {}
    FormatArgument(Decimal value) : m_value(value) {}
    FormatArgument(DateTime value) : m_value(value) {}
    FormatArgument(TimeSpan value) : m_value(value) {}
    FormatArgument(std::string_view value) : m_value(value) {}
    FormatArgument(const std::string& value) : m_value(std::string_view(value)) {}
    FormatArgument(const char* value) : m_value(std::string_view(value)) {}
    // By name, or by number where the enumeration has no name table.
    template <class E>
        requires std::is_enum_v<E>
    FormatArgument(E value) // NOLINT(google-explicit-constructor)
    {
        if constexpr (requires { DescribeEnumeration(TypeTag<E>{}); })
            m_value = EnumerationText(value);
        else
            m_value = static_cast<std::int64_t>(value);
    }

    using Value =
        std::variant<std::int64_t, bool, float, double, Decimal, DateTime, TimeSpan, std::string_view, std::string>;
    const Value& Get() const { return m_value; }

private:
    Value m_value;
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
