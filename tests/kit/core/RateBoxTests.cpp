/*
 * Checks weighted picking with boxes that keep their items (Roulette) and boxes that use them up
 * (PopBox). Both are driven through their common interface with one seeded generator, so the
 * expected letters are fixed.
 */
#include "engine/Global.h"
#include "kit/core/RateBox.h"

#include <gtest/gtest.h>

#include <stdexcept>
#include <string>
#include <utility>
#include <vector>

namespace {

using CorvexSDK::Roulette;
using CorvexSDK::Well512;

using Weighted = std::pair<char, int>;

double Weight(const Weighted& item)
{
    return item.second;
}

class RateBoxes : public testing::Test
{
protected:
    ~RateBoxes() override { engine::ResetGlobals(); }

    std::string Pick(CorvexSDK::IRateBox<Weighted>& box, int count)
    {
        std::string picked;
        for (int pick = 0; pick < count; ++pick)
            picked += box.Pick(&generator).first;
        return picked;
    }

    // The weights add up to 10. Seed 1 first draws about 0.579, so 5.79 falls past a and b (4
    // together) into d.
    const std::vector<Weighted> items{{'a', 3}, {'b', 1}, {'c', 0}, {'d', 6}};
    Well512 generator{1};
};

TEST_F(RateBoxes, PickByWeight)
{
    Roulette roulette(items, Weight);
    EXPECT_EQ(Pick(roulette, 20), "daababaaadbddddbdddd");
    EXPECT_EQ(roulette.Pick(5), roulette.Pick(5));
    EXPECT_TRUE(roulette.CanPickContinue());

    generator.SetSeed(1);
    PopBox box(items, Weight);
    // With d gone, 4 remains and the draw 0.262 gives 1.05, which is a. The weightless c comes
    // once nothing else is left.
    EXPECT_EQ(Pick(box, 4), "dabc");
    EXPECT_FALSE(box.CanPickContinue());
    const Well512 before = generator;
    EXPECT_THROW(box.Pick(&generator), std::out_of_range);
    // Even the failed pick moved the generator on.
    EXPECT_NE(Well512(before).NextDouble(), generator.NextDouble());
}

TEST_F(RateBoxes, WithoutAnyWeightTheLastItemComes)
{
    Roulette roulette(std::vector<Weighted>{{'a', 0}, {'b', 0}, {'c', 0}}, Weight);
    EXPECT_EQ(Pick(roulette, 3), "ccc");
}

TEST_F(RateBoxes, TheirOwnGeneratorsDiffer)
{
    std::vector<Weighted> many;
    for (int index = 0; index < 100; ++index)
        many.emplace_back(static_cast<char>(index), 1);
    const auto picks = [&] {
        Roulette roulette(many, Weight);
        return std::vector{roulette.Pick(), roulette.Pick(), roulette.Pick(), roulette.Pick(), roulette.Pick()};
    };
    // Five picks from 100 equal items hardly ever agree by chance.
    EXPECT_NE(picks(), picks());
}

}
