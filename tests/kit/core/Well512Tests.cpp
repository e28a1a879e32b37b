/*
 * Pins the exact numbers of the random generator, since seeded draws must repeat. Most checks
 * compare against the raw words of seed 1, which also shows how many steps a call has taken.
 */
#include "engine/Global.h"
#include "kit/core/Well512.h"
#include "support/ManualClock.h"

#include <gtest/gtest.h>

#include <limits>
#include <vector>

namespace {

using CorvexSDK::Well512;

// Takes one step and undoes the scaling to [0, 1). A double holds all 32 bits, so nothing is lost.
std::uint32_t Word(Well512& generator)
{
    return static_cast<std::uint32_t>(generator.NextDouble() * 4294967296.0);
}

TEST(Well512, TheSameSeedGivesTheSameDraws)
{
    Well512 generator(1);
    EXPECT_EQ(Word(generator), 2487252312u);
    EXPECT_EQ(Word(generator), 1126058176u);
    EXPECT_EQ(Word(generator), 1236451436u);
    for (int step = 4; step < 1000; ++step)
        Word(generator);
    EXPECT_EQ(Word(generator), 3443796641u);

    generator.SetSeed(1);
    std::vector<std::int32_t> draws(10);
    for (std::int32_t& draw : draws)
        draw = generator.Next(0, 100);
    // Each draw is the word's remainder: 2487252312 modulo 100 is 12.
    EXPECT_EQ(draws, (std::vector{12, 76, 36, 28, 35, 52, 55, 38, 26, 28}));

    generator.SetSeed(1);
    EXPECT_EQ(generator.Next(-1.0f, 1.0f), 0.158217072f);
    EXPECT_EQ(generator.Next(-1.0f, 1.0f), -0.47563827f);
    EXPECT_EQ(generator.Next(-1.0f, 1.0f), -0.424232423f);

    generator.SetSeed(1);
    // Uses two words, the first as the upper half.
    EXPECT_EQ(generator.NextUInt64(5, std::numeric_limits<std::uint64_t>::max()),
              5 + (2487252312ull << 32 | 1126058176ull));
    EXPECT_EQ(Word(generator), 1236451436u);
}

TEST(Well512, EmptyRangesTakeNoStep)
{
    Well512 generator(1);
    EXPECT_EQ(generator.Next(7, 7), 7);
    EXPECT_EQ(generator.NextUInt64(9, 3), 9u);
    EXPECT_EQ(Word(generator), 2487252312u);
    // A range of one value does take a step, unlike an empty one.
    EXPECT_EQ(generator.Next(0, 1), 0);
    EXPECT_EQ(Word(generator), 1236451436u);
}

TEST(Well512, RangesMaySpanAllNumbers)
{
    constexpr std::int32_t smallest = std::numeric_limits<std::int32_t>::min();
    constexpr std::int32_t largest = std::numeric_limits<std::int32_t>::max();
    Well512 generator(1);
    EXPECT_EQ(generator.Next(smallest, largest), static_cast<std::int32_t>(2487252312u + 0x80000000u));
    EXPECT_EQ(generator.Next(largest, smallest), largest); // a span of one, over the end
}

TEST(Well512, OnlyTheSharedGeneratorAvoidsTheSeedOfZeros)
{
    // From a state of zeros only zeros follow, so every draw gives its lower bound.
    Well512 zeros;
    EXPECT_EQ(zeros.Next(3, 9), 3);
    EXPECT_TRUE(zeros.TrueOrFalse());

    ManualClock clock;
    // The low 32 bits of this time are zero, and the shared generator takes 1 instead.
    clock.SetUtcNow(engine::DateTime(std::int64_t{1} << 40));
    EXPECT_EQ(Well512::Random().GetSeed(), 1);
}

}
