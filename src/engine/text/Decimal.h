#pragma once

#include <compare>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace engine {

// An exact decimal number for prices: 4.99 x 2 is 9.98.
class Decimal
{
public:
    constexpr Decimal() = default;
    constexpr explicit Decimal(std::int64_t whole) : m_units(whole) {}
    // Through the shortest text that reads back as the same number.
    static Decimal FromFloat(float value);
    static std::optional<Decimal> Parse(std::string_view text);

    bool IsWhole() const;
    double ToDouble() const;
    // Plain digits, "9.98"; the scale is kept: 1.50 stays "1.50".
    std::string ToString() const;

    friend Decimal operator*(Decimal left, Decimal right);
    friend bool operator==(Decimal left, Decimal right);
    friend std::strong_ordering operator<=>(Decimal left, Decimal right);

private:
    // value = m_units / 10^m_scale, scale 0 to 18. Results that do not fit saturate.
    std::int64_t m_units = 0;
    std::uint8_t m_scale = 0;
};

}
