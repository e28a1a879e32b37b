/*
 * Turns numbers whose kind is known only at run time into text and back. VisitNumber makes a typed
 * reference from the kind and the untyped pointer, and both public functions hand it a generic
 * lambda that works on that type. The conversions ignore the locale, so the decimal sign is a
 * point everywhere.
 */
#include "engine/text/NumberText.h"

#include "engine/Error.h"

#include <charconv>
#include <cmath>

namespace engine {

namespace {

// Calls visit with the value as a reference of its own type.
template <class Void, class Visit>
auto VisitNumber(EValueKind kind, Void* value, Visit visit)
{
    // The argument only carries a type. A const Void gives a const reference. The pointer must
    // really lead to a value of the type that kind names.
    const auto as = [&]<class T>(T) -> decltype(auto) {
        using Typed = std::conditional_t<std::is_const_v<Void>, const T, T>;
        return visit(*static_cast<Typed*>(value));
    };
    switch (kind) {
    case EValueKind::Int8:
        return as(std::int8_t());
    case EValueKind::Int16:
        return as(std::int16_t());
    case EValueKind::Int32:
        return as(std::int32_t());
    case EValueKind::Int64:
        return as(std::int64_t());
    case EValueKind::UInt8:
        return as(std::uint8_t());
    case EValueKind::UInt16:
        return as(std::uint16_t());
    case EValueKind::UInt32:
        return as(std::uint32_t());
    case EValueKind::Float:
        return as(float());
    case EValueKind::Double:
        return as(double());
    default:
        throw Error("not a number kind");
    }
}

}

bool ParseNumber(std::string_view text, EValueKind kind, void* value)
{
    const char* end = text.data() + text.size();
    return VisitNumber(kind, value, [&]<class T>(T& number) {
        const std::from_chars_result result = std::from_chars(text.data(), end, number);
        if constexpr (std::is_same_v<T, float>) {
            // Below the smallest float is 0, not an error.
            double small = 0;
            // Too large and too small give the same error, so a double decides: 1e-50 is below 1
            // and becomes 0, while 1e50 goes on to the refusal below.
            if (result.ec == std::errc::result_out_of_range && ParseNumber(text, EValueKind::Double, &small) &&
                std::abs(small) < 1) {
                number = static_cast<float>(small);
                return true;
            }
        }
        // The whole text must be used up: 12a fails, as does 1.5 for a whole number. Real kinds
        // need one more check because from_chars also accepts inf and nan.
        if constexpr (std::is_floating_point_v<T>)
            return result.ec == std::errc() && result.ptr == end && std::isfinite(number);
        else
            return result.ec == std::errc() && result.ptr == end;
    });
}

void AppendNumber(std::string& text, EValueKind kind, const void* value)
{
    VisitNumber(kind, value, [&]<class T>(const T& number) {
        if constexpr (std::is_floating_point_v<T>) {
            if (!std::isfinite(number))
                throw Error("a number that is not finite has no digits");
        }
        // Enough for the longest double, such as -1.7976931348623157e+308 with 24 characters.
        char digits[32];
        text.append(digits, std::to_chars(digits, std::end(digits), number).ptr);
    });
}

}
