/*
 * Checks the search for neighbouring pairs on the ground against a plain comparison of each body
 * with those after it. RandomBodies makes crowds of different size and density, Reaches decides a
 * single pair, and the found list must equal the expected one in content and order.
 */
#include "engine/physics/GroundPairs.h"

#include <gmock/gmock.h>

#include <random>

using namespace engine;
using Body = GroundPairs::Body;
using Pair = GroundPairs::Pair;

namespace {

std::vector<Body> RandomBodies(int count, float width, float largest)
{
    // The count is the seed, so a failing crowd comes out the same on the next run.
    std::mt19937 random(count);
    const auto upTo = [&](float most) { return std::uniform_real_distribution<float>(0, most)(random); };
    std::vector<Body> bodies;
    for (int number = 0; number < count; ++number) {
        const Vector2 min{upTo(width) - width / 2, upTo(width) - width / 2};
        const Vector2 max = min + Vector2{upTo(largest), upTo(largest)};
        const Vector2 margin{upTo(1), upTo(1)};
        // The second rectangle, the reach, is the outline widened by up to 1 unit on each side.
        bodies.push_back({{min, max}, {min - margin, max + margin}});
    }
    return bodies;
}

// Not symmetric: the reach of the first is held against the outline of the second, so the body
// with the lower number must come first. Edges that just touch count.
bool Reaches(const Body& first, const Body& second)
{
    return first.reach.min.x <= second.outline.max.x && first.reach.max.x >= second.outline.min.x &&
           first.reach.min.y <= second.outline.max.y && first.reach.max.y >= second.outline.min.y;
}

// The cells repeat after 64 units at most: some crowds are wider, and some bodies too.
TEST(GroundPairsTests, FindsInOrderWhatComparingAllFinds)
{
    GroundPairs pairs;
    for (const auto& [count, width, largest] :
         {std::tuple(0, 0.f, 0.f), {1, 1.f, 1.f}, {200, 10.f, 1.f}, {500, 300.f, 5.f}, {100, 200.f, 90.f}}) {
        const std::vector<Body> bodies = RandomBodies(count, width, largest);
        std::vector<std::pair<int, int>> expected;
        for (int first = 0; first < count; ++first) {
            for (int second = first + 1; second < count; ++second) {
                if (Reaches(bodies[first], bodies[second]))
                    expected.emplace_back(first, second);
            }
        }
        std::vector<std::pair<int, int>> found;
        for (const Pair& pair : pairs.Find(bodies))
            found.emplace_back(pair.first, pair.second);
        EXPECT_EQ(found, expected) << count;
        // Makes sure that the larger crowds do have pairs, as two empty lists would agree without
        // proving anything.
        EXPECT_EQ(expected.empty(), count < 2);
    }
}

}
