/*
 * Pins down how build versions, scaled numbers and random draws behave at their edges. A scaled
 * number is a value in millionths times a power of 1000, so text, arithmetic and stored records
 * must agree on that pair. The tests share no state and can run in any order.
 */
#include "engine/Error.h"
#include "engine/formats/Json.h"
#include "engine/formats/ProtocolBuffers.h"
#include "net/client/BigNumber.h"
#include "net/client/CBuildVersion.h"
#include "net/client/CRandom.h"

#include <gmock/gmock.h>

using namespace Ostrafell::Wirestead::NetworkCommon;

namespace {

TEST(CBuildVersion, TextAndOrder)
{
    const auto parse = [](const char* text) {
        const std::optional<CBuildVersion> version = CBuildVersion::Parse(text);
        return version ? version->ToString() : "none";
    };
    EXPECT_EQ(parse("1.8.0"), "1.8.0");
    // Two parts are read as the last two, and the first is then taken as 1.
    EXPECT_EQ(parse("8.0"), "1.8.0");
    EXPECT_EQ(parse("1.8"), "1.1.8");
    EXPECT_EQ(parse("9999.9999.999999999"), CBuildVersion::MaxValue.ToString());
    for (const char* const refused :
         {"", "1", "1..0", "1.8.0.0", "10000.0.0", "1.10000.0", "1.0.1000000000", "1.8.-1", "1.8.0b", " 1.8.0"})
        EXPECT_EQ(parse(refused), "none") << refused;

    const CBuildVersion version{1, 8, 0};
    // The first part starts at bit 48 and the second at bit 32.
    EXPECT_EQ(version.ToInt64(), (std::int64_t{1} << 48) + (std::int64_t{8} << 32));
    EXPECT_LT(version, (CBuildVersion{1, 8, 1}));
    EXPECT_GT((CBuildVersion{2, 0, 0}), (CBuildVersion{1, 9999, 999'999'999}));
    // A version that is not known calls for no update.
    const std::optional<CBuildVersion> known = version, unknown;
    // With an unknown side each of these is false, even unknown <= unknown, where std::optional's
    // own operators would give true.
    EXPECT_FALSE(unknown < known || unknown > known || unknown <= version || version >= unknown || unknown <= unknown);
    EXPECT_TRUE(known < CBuildVersion::MaxValue && unknown != version);
    CBuildVersion last{1, 0, 999'999'998};
    // The member called MinorVersion is the third part; it stops at 999,999,999 instead of
    // carrying.
    last.IncMinorVersion();
    last.IncMinorVersion();
    EXPECT_EQ(last.MinorVersion, 999'999'999u);
}

TEST(BigNumber, Text)
{
    const auto text = [](BigNumber number) { return number.ToString(); };
    EXPECT_EQ(text(1500), "1.50A");
    EXPECT_EQ(text(999), "999");
    EXPECT_EQ(text(12.349), "12.3");
    EXPECT_EQ(text(-1500), "-1.50A");
    // 2^40 is 1,099,511,627,776, or 1.0995 times 1000^4; D is the fourth letter, and the digits
    // are cut, not rounded up to 1.10.
    EXPECT_EQ(text(std::int64_t{1} << 40), "1.09D");
    EXPECT_EQ(BigNumber(123'456'789).ToString(6, 4), "123.456B");
    // Units count like spreadsheet columns: 26 + 2 is AB, 26 * 26 + 26 is ZZ, and AAA follows.
    EXPECT_EQ(BigNumber::ToUnitSting(28) + BigNumber::ToUnitSting(702) + BigNumber::ToUnitSting(703), "ABZZAAA");

    BigNumber number;
    EXPECT_TRUE(BigNumber::TryParse("1.5ab", number));
    EXPECT_EQ(number, BigNumber(1'500'000, 28));
    EXPECT_TRUE(BigNumber::TryParse("0.5A", number));
    EXPECT_EQ(number, 500);
    // 2147.483648 in millionths is 2^31, one above the largest signed 32-bit integer.
    for (const char* const refused : {"", "A", "1A2B", "2147.483648", "1ZZZZZZZ"}) {
        EXPECT_FALSE(BigNumber::TryParse(refused, number)) << refused;
        // A refusal overwrites the earlier result: number was 500 before the first one.
        EXPECT_EQ(number, BigNumber::Zero);
    }
}

TEST(BigNumber, Arithmetic)
{
    EXPECT_EQ(BigNumber(999.999) + 0.001, BigNumber(1'000'000, 1));
    EXPECT_EQ(BigNumber(1'000'000) - 999'999, 1);
    EXPECT_EQ(BigNumber(1500) * -2, -3000);
    EXPECT_EQ(BigNumber(0.5) * 0.5, 0.25);
    EXPECT_EQ(BigNumber(3'000'000) / 1500, 2000);
    EXPECT_EQ(BigNumber(1) / 4'000, 0.00025);
    EXPECT_EQ(BigNumber(999) / 0.001, 999'000);
    EXPECT_EQ(BigNumber(-3) / 0, BigNumber::Min);
    EXPECT_EQ(BigNumber::Max * BigNumber::Max, BigNumber::Max);
    EXPECT_EQ(BigNumber::Max + BigNumber::Max, BigNumber::Max);
    EXPECT_EQ(BigNumber::Pow(10, 9), BigNumber(1'000'000, 3));
    EXPECT_EQ(BigNumber::Pow(2, -2), 0.25);
    EXPECT_EQ(BigNumber::FromRealValue(5, 7), 50'000'000);
    EXPECT_EQ(BigNumber::Truncate(1999.9), 1999);
    EXPECT_EQ(BigNumber::Ceiling(999.5), 1000);
    EXPECT_EQ(BigNumber::Round(2.5), 2);
    EXPECT_LT(BigNumber(-2), -1);
    EXPECT_LT(BigNumber(999), 1000);
    EXPECT_EQ(BigNumber(-1500).RealValueToInt64(), -1500);
    EXPECT_EQ(BigNumber::Max.RealValueToInt64(), std::numeric_limits<std::int64_t>::max());
    EXPECT_EQ(BigNumber::FromBigNumberInt64(BigNumber(-1500).BigNumberInt64()), -1500);
    const BigNumber terms[] = {1, 2, 3000};
    EXPECT_EQ(CExtensionMethod::Sum(terms), 3003);
    EXPECT_THROW(BigNumber(std::nan("")), engine::Error);
}

TEST(BigNumber, Records)
{
    const BigNumber number(1500);
    // Both records hold the stored pair: 1500 is 1,500,000 millionths of unit 1.
    EXPECT_EQ(engine::WriteJson(number), R"({"Value":1500000,"Unit":1})");
    EXPECT_THAT(engine::WriteMessage(number), testing::ElementsAre(0x08, 0xE0, 0xC6, 0x5B, 0x10, 0x01));
}

TEST(CRandom, BothEndsAreDrawn)
{
    EXPECT_EQ(CRandom::Next(5, 5), 5);
    int drawn[4] = {};
    for (int draws = 0; draws < 1000; ++draws) {
        ++drawn[CRandom::Next(1, 3)];
        // The bounds are given with the larger first and still enclose the draw.
        const BigNumber between = BigNumber::GenerateRandomValue(2'000'000, 1500);
        EXPECT_TRUE(between >= 1500 && between <= 2'000'000) << between.ToString();
        EXPECT_GE(CRandom::Next(), 0);
    }
    // Slot 0 shows that nothing falls below the range; 1000 draws make a missed slot practically
    // impossible.
    EXPECT_THAT(drawn, testing::ElementsAre(0, testing::Gt(0), testing::Gt(0), testing::Gt(0)));
}

}
