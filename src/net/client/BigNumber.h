#pragma once

#include "engine/Record.h"

#include <compare>
#include <cstddef>
#include <cstdint>
#include <functional>
#include <limits>
#include <span>
#include <string>
#include <string_view>

namespace Ostrafell::Wirestead::NetworkCommon {

// A number far beyond 64 bits in eight bytes, with six to nine digits: mantissa / 1,000,000 * 1000 ^ unit. Its text
// writes the unit as letters: 1500 is "1.50A".
class BigNumber
{
public:
    static constexpr std::int32_t MaxValue = 999'999'999;
    static constexpr std::int32_t MinValue = 0;
    static constexpr std::int32_t MaxUnit = std::numeric_limits<std::int32_t>::max();
    static constexpr std::int32_t MinUnit = 0;
    static constexpr std::int32_t ValueFraction = 1'000'000;
    static const BigNumber Zero;
    static const BigNumber One;
    static const BigNumber Max;
    static const BigNumber Min;

    constexpr BigNumber() = default;
    // From plain numbers it is made implicitly, so that all operators take them too.
    BigNumber(std::int32_t number);
    BigNumber(std::int64_t number);
    BigNumber(double realValue); // throws Error for what is no number
    // Taken as they are.
    constexpr BigNumber(std::int32_t value, std::int32_t unit) : m_Value(value), m_Unit(unit) {}
    static BigNumber FromBigNumberInt64(std::int64_t number);
    static BigNumber FromRealValue(double realValue, std::int32_t multiplierOf10);
    // Between the two.
    static BigNumber GenerateRandomValue(BigNumber first, BigNumber second);

    // These clear the number when they are false.
    static bool TryParse(std::string_view text, BigNumber& number);
    static bool TryParse(double realValue, BigNumber& number);
    static bool TryParse(std::int64_t value, bool isBigNumberInt64, BigNumber& number);

    bool IsNegative() const { return m_Value < 0; }
    std::int32_t Value() const { return m_Value; }
    std::int32_t Unit() const { return m_Unit; }
    float RealValueToSingle() const { return static_cast<float>(RealValueToDouble()); }
    double RealValueToDouble() const;
    std::int64_t RealValueToInt64() const; // saturates
    // Unit above, mantissa below, in the order of the numbers themselves.
    std::int64_t BigNumberInt64() const;

    std::string BigNumberString() const { return ToString(); }
    std::string ToString() const { return ToString(3, 2); }
    // About `digits` digits (3 to 9), cut and not rounded, of them at most `decimals` behind the point.
    std::string ToString(int digits, int decimals) const;
    static std::string ToUnitSting(std::int32_t unit);

    static BigNumber Pow(BigNumber number, std::int32_t exponent);
    static BigNumber Truncate(BigNumber number);
    static BigNumber Ceiling(BigNumber number);
    static BigNumber Round(BigNumber number); // a half to the even neighbour

    BigNumber operator-() const { return {-m_Value, m_Unit}; }
    friend BigNumber operator+(BigNumber left, BigNumber right);
    friend BigNumber operator-(BigNumber left, BigNumber right) { return left + -right; }
    friend BigNumber operator*(BigNumber left, BigNumber right);
    friend BigNumber operator/(BigNumber left, BigNumber right); // by zero: Max or Min, or Zero for zero

    friend bool operator==(BigNumber left, BigNumber right) { return left.BigNumberInt64() == right.BigNumberInt64(); }
    friend std::strong_ordering operator<=>(BigNumber left, BigNumber right)
    {
        return left.BigNumberInt64() <=> right.BigNumberInt64();
    }

private:
    ENGINE_DESCRIBES_PRIVATE(BigNumber);

    static BigNumber Normalize(std::int64_t value, std::int64_t unit);
    template <class Rounding>
    static BigNumber ToWhole(BigNumber number, Rounding round);

    std::int32_t m_Value = 0;
    std::int32_t m_Unit = 0;
};
ENGINE_RECORD(BigNumber);

inline constexpr BigNumber BigNumber::Zero{0, 0};
inline constexpr BigNumber BigNumber::One{ValueFraction, 0};
inline constexpr BigNumber BigNumber::Max{MaxValue, MaxUnit};
inline constexpr BigNumber BigNumber::Min{-MaxValue, MaxUnit};

namespace CExtensionMethod {

BigNumber Sum(std::span<const BigNumber> numbers);

}

}

template <>
struct std::hash<Ostrafell::Wirestead::NetworkCommon::BigNumber>
{
    std::size_t operator()(Ostrafell::Wirestead::NetworkCommon::BigNumber number) const
    {
        return std::hash<std::int64_t>()(number.BigNumberInt64());
    }
};
