/*
 * Checks a decimal number that keeps its written places, computes without binary rounding errors
 * and stays within the range of a 64-bit integer. Parse refuses numbers that are too large,
 * whereas multiplication and FromFloat stop at the nearest limit. Places that do not fit are
 * rounded away.
 */
#include "engine/text/Decimal.h"

#include <gtest/gtest.h>

#include <limits>

namespace engine {
namespace {

TEST(Decimal, ReadsAndWrites)
{
    // There are at most 18 places, and fewer when the digits would not fit 64 bits: 123456789012
    // leaves room for seven, so its sixes end in a rounded 7. Trailing zeros stay, as in 1.50. A
    // huge exponent does no harm to a zero.
    const struct
    {
        std::string_view text;
        std::string_view written;
    } cases[] = {
        {"4.99", "4.99"},
        {"1.50", "1.50"},
        {"-0.05", "-0.05"},
        {"+.5", "0.5"},
        {"12.5e-2", "0.125"},
        {"1.2E+3", "1200"},
        {"-9223372036854775808", "-9223372036854775808"},
        {"0.00000000000000000049", "0.000000000000000000"},
        {"0.3333333333333333333333333333333333333333333333", "0.333333333333333333"},
        {"123456789012.6666666666666666", "123456789012.6666667"},
        {"0e2000000000", "0"},
        {"1e-999999", "0"},
    };
    for (const auto& [text, written] : cases) {
        const std::optional<Decimal> value = Decimal::Parse(text);
        ASSERT_TRUE(value) << text;
        EXPECT_EQ(value->ToString(), written);
    }
    // Here 9223372036854775808 is one too many, though the same digits with a minus are the
    // smallest value and are read.
    for (const std::string_view text : {"", "-", ".", "1,5", "1.2.3", " 1", "1e", "1e2x", "0x10", "inf",
                                        "9223372036854775808", "1e19", "1e2000000000"})
        EXPECT_FALSE(Decimal::Parse(text)) << text;
}

TEST(Decimal, ComputesExactly)
{
    // The float is really about 4.9899998, yet the decimal becomes 4.99, so that twice the price
    // is exactly 9.98.
    const Decimal price = Decimal::FromFloat(4.99f);
    EXPECT_EQ((price * Decimal(2)).ToString(), "9.98");
    EXPECT_EQ(Decimal::FromFloat(0.1f) * Decimal::FromFloat(0.1f), Decimal::Parse("0.01"));
    EXPECT_EQ(price.ToDouble(), 4.99);
    EXPECT_FALSE(price.IsWhole());
    EXPECT_TRUE(Decimal::Parse("1200.00")->IsWhole());
    EXPECT_EQ(*Decimal::Parse("1.5"), *Decimal::Parse("1.50"));
    EXPECT_LT(*Decimal::Parse("-2"), *Decimal::Parse("-1.999"));

    const Decimal largest(std::numeric_limits<std::int64_t>::max());
    const Decimal smallest(std::numeric_limits<std::int64_t>::min());
    EXPECT_EQ(largest * largest, largest);
    EXPECT_EQ(largest * Decimal(-2), smallest);
    // The exact product has 36 places, far more than 64 bits hold, and must be rounded from there
    // to 18.
    EXPECT_EQ((*Decimal::Parse("0.999999999999999999") * *Decimal::Parse("0.999999999999999999")).ToString(),
              "0.999999999999999998");
    // Giving both sides 18 places would overflow 64 bits for the larger one, so the comparison
    // must not depend on that.
    EXPECT_GT(largest, *Decimal::Parse("0.999999999999999999"));
    EXPECT_EQ(Decimal::FromFloat(1e30f), largest);
    EXPECT_EQ(Decimal::FromFloat(-std::numeric_limits<float>::infinity()), smallest);
    EXPECT_EQ(Decimal::FromFloat(std::numeric_limits<float>::denorm_min()), Decimal());
}

}
}
