/*
 * Checks composite formatting, in which numbered placeholders take an argument and an optional
 * number format. TryFormatValue is tested with single values and TryFormat and Format with whole
 * texts; on a bad format the Try functions give nullopt while Format throws. The tables cover
 * standard formats such as N2, custom patterns such as #,##0, and rounding.
 */
#include "engine/Error.h"
#include "engine/text/Format.h"

#include <gtest/gtest.h>

#include <limits>

namespace engine {
namespace {

constexpr double Infinity = std::numeric_limits<double>::infinity();

ENGINE_ENUM(EFruit, std::uint8_t, "Test.EFruit", Apple, Pear);
// No names are registered for this enum, so Format writes its number, and the int8_t must not come
// out as a character.
enum class ENameless : std::int8_t
{
    Only = -3
};

struct NumberCase
{
    FormatArgument value;
    std::string_view format;
    std::string_view text;
};

TEST(Format, NumberFormats)
{
    // In a pattern, a comma between digits groups them, while one right before the point or at the
    // end divides by 1000: 1234567 with "#,##0," is 1234.567, shown as 1,235. Commas elsewhere and
    // a second point have no effect. The smallest int64 has no positive counterpart, so it cannot
    // simply be negated.
    const NumberCase cases[] = {
        {1234567, "N0", "1,234,567"},
        {1234567, "#,##0", "1,234,567"},
        {999, "N0", "999"},
        {-123456, "n0", "-123,456"},
        {1234.5, "N2", "1,234.50"},
        {1234.5, "N", "1,234.50"},
        {std::numeric_limits<std::int64_t>::min(), "N0", "-9,223,372,036,854,775,808"},
        {1.25, "F3", "1.250"},
        {1e22, "F0", "10000000000000000000000"},
        {1e-300, "F2", "0.00"},
        {0.125, "P1", "12.5 %"},
        {0.07, "P0", "7 %"},
        {1.0 / 64, "P3", "1.563 %"},
        {-12.5, "P0", "-1,250 %"},
        {5, "D2", "05"},
        {-5, "D2", "-05"},
        {0, "D", "0"},
        {123, "00", "123"},
        {5, "00", "05"},
        {0, "00", "00"},
        {2.0, "0.#", "2"},
        {2.0, "0.00#", "2.00"},
        {0.5, "#.##", ".5"},
        {1234567, "0,.#", "1234.6"},
        {1234567, "#,##0,", "1,235"},
        {1234.567, ",0.0.#,", "1234.57"},
        {*Decimal::Parse("1200.00"), "N0", "1,200"},
        {*Decimal::Parse("4.995"), "N2", "5.00"},
    };
    for (const auto& [value, format, text] : cases)
        EXPECT_EQ(TryFormatValue(value, format), text) << format;
}

TEST(Format, RoundsHalvesOfTheShownDigitsAwayFromZero)
{
    // Rounding works on decimal digits, not on the binary value: 1.005 is stored slightly below
    // the half and still gives 1.01. The sum 0.1 + 0.7 is 0.7999999999999999, yet shows as 0.8 at
    // 16 places. A minus disappears when the shown digits are all zero.
    const NumberCase cases[] = {
        {1.25, "0.#", "1.3"},      {-1.25, "0.#", "-1.3"}, {1.125, "0.##", "1.13"},
        {1.005, "N2", "1.01"},     {1.005f, "N2", "1.01"}, {0.1 + 0.7, "F16", "0.8000000000000000"},
        {0.5, "N0", "1"},          {0.05, "F1", "0.1"},    {0.049, "F1", "0.0"},
        {999.95, "N1", "1,000.0"}, {-0.004, "N2", "0.00"}, {-0.0, "F1", "0.0"},
        {-0.4, "0", "0"},
    };
    for (const auto& [value, format, text] : cases)
        EXPECT_EQ(TryFormatValue(value, format), text) << format;
}

TEST(Format, ValuesWithoutFormat)
{
    EXPECT_EQ(Format("{0} {1} {2}", 7, -1.5, 0.1f), "7 -1.5 0.1");
    EXPECT_EQ(Format("{0} {1}", 100000.0f, 1e-7), "100000 0.0000001");
    EXPECT_EQ(Format("{0} {1} {2}", true, EFruit::Pear, ENameless::Only), "True Pear -3");
    EXPECT_EQ(Format("{0} {1}", *Decimal::Parse("1.50"), std::string("text")), "1.50 text");
    EXPECT_EQ(Format("{0} / {1}", DateTime(2024, 5, 1, 9, 30, 5), TimeSpan::FromMinutes(90)),
              "05/01/2024 09:30:05 / 01:30:00");
    // Values that are not finite ignore the format, so even P1 adds no percent sign.
    EXPECT_EQ(Format("{0} {1:N0} {2:P1}", std::numeric_limits<double>::quiet_NaN(), Infinity, -Infinity),
              "NaN Infinity -Infinity");
}

TEST(Format, Placeholders)
{
    EXPECT_EQ(Format("no placeholder"), "no placeholder");
    // Doubled braces stand for one brace, so the first three open a literal one and then
    // placeholder 1.
    EXPECT_EQ(Format("{{{1}}} {0:00}:{1:00}{{}}", 2, 5), "{5} 02:05{}");
    // A text argument is inserted as it is, whatever the number format says.
    EXPECT_EQ(Format("(+{0:N0})", "1,500"), "(+1,500)");

    // The arguments matter too: D2 needs a whole number, which 1.5 is not, and N0 does not apply
    // to a DateTime.
    const FormatArgument arguments[] = {1.5, DateTime()};
    for (const std::string_view format :
         {"{2}", "{", "}", "{0", "{}", "{0}}", "{x}", "{-1}", "{ 0}", "{0,5}", "{99999999999999999999999}", "{0:D2}",
          "{0:X}", "{0:N100}", "{0:N-1}", "{0:N2x}", "{0:,}", "{0:.}", "{1:N0}"})
        EXPECT_EQ(TryFormat(format, arguments), std::nullopt) << format;
    EXPECT_THROW(Format("{0} {1}", 5), Error);
}

}
}
