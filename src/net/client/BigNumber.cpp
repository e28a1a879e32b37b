/*
 * Does the arithmetic, parsing, packing and printing of a decimal number held as a mantissa in
 * millionths and a power of 1000. The operators work on 64-bit or double intermediates and,
 * special cases aside, pass them to Normalize, which brings a number to one form: the lowest unit
 * at which its mantissa fits in nine digits, and unit 0 for zero. Comparison relies on that form,
 * because it looks only at the packed mantissa and unit. Digits that do not fit are cut, not
 * rounded.
 */
#include "net/client/BigNumber.h"

#include "engine/Error.h"
#include "engine/text/Format.h"
#include "engine/text/NumberText.h"
#include "net/client/CRandom.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace Ostrafell::Wirestead::NetworkCommon {
namespace {

constexpr std::int64_t Thousand = 1000; // one unit
constexpr int LetterCount = 26;

constexpr bool IsTooLong(std::int64_t value)
{
    return value > BigNumber::MaxValue || value < -BigNumber::MaxValue;
}

bool IsLetter(char character)
{
    return (character >= 'A' && character <= 'Z') || (character >= 'a' && character <= 'z');
}

}

ENGINE_DESCRIBE(BigNumber, "Ostrafell.Wirestead.NetworkCommon.BigNumber")
{
    record.KeepMemberOrder();
    ENGINE_MEMBER_AS(m_Value, "Value");
    ENGINE_MEMBER_AS(m_Unit, "Unit");
}

BigNumber::BigNumber(std::int32_t number) : BigNumber(std::int64_t{number}) {}

// Scales in two passes, since multiplying a large number by ValueFraction at once would overflow.
// 1500 becomes 1,500,000,000, which is too long, and one division leaves 1,500,000 at unit 1.
BigNumber::BigNumber(std::int64_t number)
{
    for (; IsTooLong(number); ++m_Unit)
        number /= Thousand;
    number *= ValueFraction;
    for (; IsTooLong(number); ++m_Unit)
        number /= Thousand;
    m_Value = static_cast<std::int32_t>(number);
}

BigNumber::BigNumber(double realValue)
{
    if (std::isnan(realValue))
        throw engine::Error("Not a number");
    // Infinity has to leave here: divided by 1000 it stays infinite, and the loop below would not
    // end.
    if (std::isinf(realValue)) {
        *this = realValue > 0 ? Max : Min;
        return;
    }
    for (; std::abs(realValue) > MaxValue; ++m_Unit)
        realValue /= Thousand;
    auto value = static_cast<std::int64_t>(realValue * ValueFraction);
    for (; IsTooLong(value); ++m_Unit)
        value /= Thousand;
    m_Value = static_cast<std::int32_t>(value);
}

BigNumber BigNumber::FromBigNumberInt64(std::int64_t number)
{
    // The sign belongs to the packed number as a whole. Negating as unsigned also covers the
    // smallest int64, whose magnitude no signed one can hold.
    const std::uint64_t magnitude = number < 0 ? -static_cast<std::uint64_t>(number) : number;
    auto value = static_cast<std::int64_t>(magnitude & 0xFFFFFFFF);
    auto unit = static_cast<std::int64_t>(magnitude >> 32);
    for (; IsTooLong(value); ++unit)
        value /= Thousand;
    if (unit > MaxUnit)
        return number < 0 ? Min : Max;
    return {static_cast<std::int32_t>(number < 0 ? -value : value), static_cast<std::int32_t>(unit)};
}

BigNumber BigNumber::FromRealValue(double realValue, std::int32_t multiplierOf10)
{
    // Whole thousands of the exponent go into the unit, the rest into a factor: 2 with exponent 7
    // is 2 * 1000^2 * 10.
    return BigNumber(realValue) * BigNumber(ValueFraction, multiplierOf10 / 3) * std::pow(10.0, multiplierOf10 % 3);
}

BigNumber BigNumber::GenerateRandomValue(BigNumber first, BigNumber second)
{
    const auto [low, high] = std::minmax(first, second);
    const BigNumber span = high - low;
    std::int32_t value = CRandom::Next(0, std::abs(span.m_Value));
    if (value == 0)
        return low;
    // The lower bound is capped by the span's unit: from 1000 to 1001, low has unit 1 but the span
    // unit 0. Drawing mantissa and unit separately does not spread the values evenly.
    const std::int32_t unit = CRandom::Next(std::min(low.m_Unit, span.m_Unit), span.m_Unit);
    if (unit == 1)
        value -= value % Thousand; // whole numbers
    return low + BigNumber(value, unit);
}

bool BigNumber::TryParse(std::string_view text, BigNumber& number)
{
    number = Zero;
    std::string digits(text), letters;
    std::ranges::copy_if(text, std::back_inserter(letters), IsLetter);
    for (std::size_t at = digits.find(letters); !letters.empty() && at != std::string::npos; at = digits.find(letters))
        digits.erase(at, letters.size());
    std::erase(digits, ','); // between groups of digits

    std::int64_t unit = 0;
    for (const char letter : letters) {
        // Letters count from 1 in either case, with no zero among them: "AB" is 1 * 26 + 2 = 28.
        // Checking after each letter keeps long words from overflowing.
        unit = unit * LetterCount + (letter & 0x1F);
        if (unit > MaxUnit)
            return false;
    }
    double realValue = 0;
    if (!engine::ParseNumber(digits, engine::EValueKind::Double, &realValue))
        return false;
    realValue *= ValueFraction;
    // Written this way round, the test refuses NaN too. It limits the figure before the letters to
    // about 2147.48.
    if (!(std::abs(realValue) <= std::numeric_limits<std::int32_t>::max()))
        return false;
    number = Normalize(static_cast<std::int64_t>(realValue), unit);
    return true;
}

bool BigNumber::TryParse(double realValue, BigNumber& number)
{
    number = std::isnan(realValue) ? Zero : BigNumber(realValue);
    return !std::isnan(realValue);
}

bool BigNumber::TryParse(std::int64_t value, bool isBigNumberInt64, BigNumber& number)
{
    number = isBigNumberInt64 ? FromBigNumberInt64(value) : BigNumber(value);
    return true;
}

double BigNumber::RealValueToDouble() const
{
    return static_cast<double>(m_Value) / ValueFraction * std::pow(static_cast<double>(Thousand), m_Unit);
}

std::int64_t BigNumber::RealValueToInt64() const
{
    constexpr double Limit = 0x1p63;
    const double realValue = RealValueToDouble();
    // Casting a double of 2^63 or more would be undefined; infinity, which very large units give,
    // saturates as well.
    if (std::abs(realValue) < Limit)
        return static_cast<std::int64_t>(realValue);
    return m_Value < 0 ? std::numeric_limits<std::int64_t>::min() : std::numeric_limits<std::int64_t>::max();
}

std::int64_t BigNumber::BigNumberInt64() const
{
    // The unit in the upper half outweighs the mantissa, so normalized numbers compare as plain
    // integers do. 1500 packs to 2^32 + 1,500,000.
    const std::int64_t number = std::int64_t{m_Unit} << 32 | std::abs(std::int64_t{m_Value});
    return m_Value < 0 ? -number : number;
}

std::string BigNumber::ToString(int digits, int decimals) const
{
    digits = std::clamp(digits, 3, 9);
    decimals = std::clamp(decimals, 0, 6);
    // Cuts the mantissa before formatting, so that 1.999 with two decimals shows 1.99 and not
    // 2.00.
    const auto step = static_cast<std::int32_t>(std::pow(10, 6 - decimals));
    const double shown = static_cast<double>(m_Value / step * step) / ValueFraction;
    std::string text = *engine::TryFormatValue(shown, "N" + std::to_string(decimals));
    // Point and minus sign do not count as digits. With three digits, 12.34 is cut to "12.3", and
    // 123.45 to "123" without a trailing point.
    const bool hasPoint = std::abs(shown) < std::pow(10, digits - 1);
    text.resize(std::min<std::size_t>(text.size(), digits + (hasPoint ? 1 : 0) + (IsNegative() ? 1 : 0)));
    return text + ToUnitSting(m_Unit);
}

// As the columns of a spreadsheet: A to Z, AA, AB …
std::string BigNumber::ToUnitSting(std::int32_t unit)
{
    std::string letters;
    for (; unit > 0; unit = (unit - 1) / LetterCount)
        letters.insert(letters.begin(), static_cast<char>('A' + (unit - 1) % LetterCount));
    return letters;
}

BigNumber BigNumber::Pow(BigNumber number, std::int32_t exponent)
{
    BigNumber result = One;
    for (; exponent > 0; --exponent)
        result = result * number;
    for (; exponent < 0; ++exponent)
        result = result / number;
    return result;
}

template <class Rounding>
BigNumber BigNumber::ToWhole(BigNumber number, Rounding round)
{
    // From unit 2 on, one step of the mantissa is worth at least 1, so there is no fraction to
    // remove.
    if (number.m_Unit > 1)
        return number;
    const double fraction = number.m_Unit == 0 ? ValueFraction : ValueFraction / Thousand;
    return {static_cast<std::int64_t>(round(number.m_Value / fraction))};
}

BigNumber BigNumber::Truncate(BigNumber number)
{
    return ToWhole(number, [](double value) { return std::trunc(value); });
}

BigNumber BigNumber::Ceiling(BigNumber number)
{
    return ToWhole(number, [](double value) { return std::ceil(value); });
}

BigNumber BigNumber::Round(BigNumber number)
{
    return ToWhole(number, [](double value) { return std::nearbyint(value); });
}

BigNumber operator+(BigNumber left, BigNumber right)
{
    if (left.m_Unit < right.m_Unit)
        std::swap(left, right);
    std::int64_t smaller = right.m_Value;
    // Brings the smaller number to the larger unit: 1500 + 2 becomes 1,500,000 + 2,000 at unit 1.
    // Stopping at 0 matters, because units may lie up to two billion apart.
    for (std::int32_t unit = right.m_Unit; unit < left.m_Unit && smaller != 0; ++unit)
        smaller /= Thousand;
    return BigNumber::Normalize(left.m_Value + smaller, left.m_Unit);
}

BigNumber operator*(BigNumber left, BigNumber right)
{
    // Both fractions are in the product: that is two units too many.
    const std::int64_t product = std::int64_t{left.m_Value} * right.m_Value;
    const std::int64_t unit = std::int64_t{left.m_Unit} + right.m_Unit;
    if (product == 0)
        return BigNumber::Zero;
    if (unit >= BigNumber::MaxUnit)
        return product < 0 ? BigNumber::Min : BigNumber::Max;
    // 1500 * 2 is 3,000,000,000,000 at unit -1, which the loop turns into 3,000,000 at unit 1. It
    // must lift the unit to at least 0, since Normalize throws for less.
    std::int64_t value = product, valueUnit = unit - 2;
    for (; valueUnit < 0 || IsTooLong(value); ++valueUnit)
        value /= Thousand;
    return BigNumber::Normalize(value, valueUnit);
}

BigNumber operator/(BigNumber left, BigNumber right)
{
    if (right.m_Value == 0)
        return left.m_Value == 0 ? BigNumber::Zero : left.m_Value < 0 ? BigNumber::Min : BigNumber::Max;
    double quotient = static_cast<double>(left.m_Value) / right.m_Value * BigNumber::ValueFraction;
    std::int64_t unit = std::int64_t{left.m_Unit} - right.m_Unit;
    // Works off a negative unit by shrinking the quotient: 2 / 1500 starts near 1,333,333 at unit
    // -1 and ends as 1,333 at unit 0. A quotient below 1 ends as Zero.
    for (; unit < 0 && std::abs(quotient) >= 1; ++unit)
        quotient /= Thousand;
    return BigNumber::Normalize(static_cast<std::int64_t>(quotient), std::max<std::int64_t>(unit, 0));
}

BigNumber BigNumber::Normalize(std::int64_t value, std::int64_t unit)
{
    if (unit < 0)
        throw engine::Error("Invalid _unit - " + std::to_string(unit));
    if (value == 0)
        return Zero;
    for (; IsTooLong(value); ++unit)
        value /= Thousand;
    // Lowers the unit while the mantissa has room, so that equal values pack equally: 500,000 at
    // unit 1 becomes 500,000,000 at unit 0.
    for (; unit > 0 && std::abs(value) < ValueFraction; --unit)
        value *= Thousand;
    if (unit > MaxUnit)
        return value < 0 ? Min : Max;
    return {static_cast<std::int32_t>(value), static_cast<std::int32_t>(unit)};
}

BigNumber CExtensionMethod::Sum(std::span<const BigNumber> numbers)
{
    BigNumber sum;
    for (const BigNumber number : numbers)
        sum = sum + number;
    return sum;
}

}
