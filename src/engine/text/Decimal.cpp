/*
 * Calculates with decimal numbers held as 64-bit units and a count of decimals. Parse and
 * multiplication first build their result in 128 bits, then let Shorten give up decimals until it
 * fits the stored form. A whole part that is still too large is refused by Parse and limited by
 * multiplication. Conversions from float and to double go through text, so they follow the decimal
 * digits and not the binary value.
 */
#include "engine/text/Decimal.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <limits>

namespace engine {

namespace {

using Wide = __int128;

constexpr std::int64_t SmallestUnits = std::numeric_limits<std::int64_t>::min();
constexpr std::int64_t LargestUnits = std::numeric_limits<std::int64_t>::max();
constexpr int LargestScale = 18;
constexpr int WideDigits = 37; // any number of so many digits fits, with room for rounding

Wide PowerOfTen(int exponent)
{
    Wide power = 1;
    for (; exponent > 0; --exponent)
        power *= 10;
    return power;
}

bool Fits(Wide units)
{
    return units >= SmallestUnits && units <= LargestUnits;
}

struct ScaledUnits
{
    Wide units;
    int scale;
};

// Gives up decimals, rounding halves away from zero, until the number fits. A whole part that is too large stays.
ScaledUnits Shorten(ScaledUnits number)
{
    int dropped = std::max(number.scale - LargestScale, 0);
    // So many places are more than any number here has digits, so the result rounds to zero. It
    // also keeps PowerOfTen within 128 bits.
    if (dropped > WideDigits)
        return {0, 0};
    while (true) {
        const Wide divisor = PowerOfTen(dropped);
        const Wide half = number.units < 0 ? -divisor / 2 : divisor / 2;
        // Each attempt starts from the full number, as rounding in steps would be wrong: 1449
        // without two digits is 14, but by way of 145 it would become 15.
        const Wide rounded = (number.units + half) / divisor;
        if (Fits(rounded) || dropped >= number.scale)
            return {rounded, number.scale - dropped};
        ++dropped;
    }
}

}

Decimal Decimal::FromFloat(float value)
{
    // Not a number becomes zero.
    if (std::isnan(value))
        return Decimal();
    char buffer[32];
    const char* end = std::to_chars(buffer, std::end(buffer), value, std::chars_format::scientific).ptr;
    // Infinity has no digits for Parse and a huge value does not fit, so both end at the limit on
    // their side.
    return Decimal::Parse({buffer, end}).value_or(Decimal(value < 0 ? SmallestUnits : LargestUnits));
}

std::optional<Decimal> Decimal::Parse(std::string_view text)
{
    const bool isNegative = text.starts_with('-');
    if (isNegative || text.starts_with('+'))
        text.remove_prefix(1);

    // Digits that have no room any more count only by their place.
    static const Wide room = PowerOfTen(WideDigits - 1);
    ScaledUnits number{0, 0};
    bool hasDigits = false;
    bool hasPoint = false;
    while (!text.empty()) {
        const char character = text.front();
        if (character == '.' && !hasPoint) {
            hasPoint = true;
        } else if (character >= '0' && character <= '9') {
            hasDigits = true;
            const bool hasRoom = number.units < room;
            if (hasRoom)
                number.units = number.units * 10 + (character - '0');
            // "12.5" gives 125 with scale 1. A whole digit without room lowers the scale instead,
            // and a decimal without room changes nothing.
            number.scale += (hasPoint ? 1 : 0) - (hasRoom ? 0 : 1);
        } else {
            break;
        }
        text.remove_prefix(1);
    }
    if (!hasDigits)
        return std::nullopt;

    if (!text.empty()) {
        if (text.front() != 'e' && text.front() != 'E')
            return std::nullopt;
        // std::from_chars does not accept a plus sign.
        text.remove_prefix(text.starts_with("e+") || text.starts_with("E+") ? 2 : 1);
        int exponent = 0;
        const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), exponent);
        if (error != std::errc() || end != text.data() + text.size())
            return std::nullopt;
        // The limit keeps the scale and the loop below small, however large the written exponent
        // is.
        number.scale -= std::clamp(exponent, -1000, 1000);
    }

    // Before the range checks, because the smallest value has no positive counterpart.
    if (isNegative)
        number.units = -number.units;
    // "1.5e3" arrives as 15 with scale -2 and becomes 1500. The check before each step keeps the
    // product within 128 bits.
    for (; number.scale < 0; ++number.scale) {
        if (!Fits(number.units))
            return std::nullopt;
        number.units *= 10;
    }
    number = Shorten(number);
    if (!Fits(number.units))
        return std::nullopt;
    Decimal result(static_cast<std::int64_t>(number.units));
    result.m_scale = static_cast<std::uint8_t>(number.scale);
    return result;
}

bool Decimal::IsWhole() const
{
    return m_units % PowerOfTen(m_scale) == 0;
}

double Decimal::ToDouble() const
{
    // Reading the digits rounds once, to the nearest double.
    const std::string text = ToString();
    double value = 0;
    std::from_chars(text.data(), text.data() + text.size(), value);
    return value;
}

std::string Decimal::ToString() const
{
    std::string text = std::to_string(m_units);
    if (m_scale == 0)
        return text;
    const std::size_t firstDigit = m_units < 0 ? 1 : 0;
    const std::size_t fewestDigits = m_scale + 1u;
    // Makes sure that a digit stands before the point: -5 with scale 2 becomes "-005" and then
    // "-0.05".
    if (const std::size_t digits = text.size() - firstDigit; digits < fewestDigits)
        text.insert(firstDigit, fewestDigits - digits, '0');
    text.insert(text.size() - m_scale, 1, '.');
    return text;
}

Decimal operator*(Decimal left, Decimal right)
{
    // Widened before multiplying, so the product is exact until Shorten rounds it.
    const ScaledUnits product = Shorten({Wide{left.m_units} * right.m_units, left.m_scale + right.m_scale});
    Decimal result(static_cast<std::int64_t>(std::clamp<Wide>(product.units, SmallestUnits, LargestUnits)));
    result.m_scale = static_cast<std::uint8_t>(product.scale);
    return result;
}

bool operator==(Decimal left, Decimal right)
{
    return (left <=> right) == 0;
}

std::strong_ordering operator<=>(Decimal left, Decimal right)
{
    // Compares by value, so 1.5 equals 1.50: 15 * 100 against 150 * 10. Units of 64 bits times at
    // most 10^18 fit 128 bits.
    return left.m_units * PowerOfTen(right.m_scale) <=> right.m_units * PowerOfTen(left.m_scale);
}

}
