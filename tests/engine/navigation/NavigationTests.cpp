#include "engine/navigation/NavigationObstacle.h"
#include "engine/navigation/Yard.h"
#include "support/AllocationCounter.h"
#include "support/TestLog.h"

#include <limits>

namespace engine {
namespace {

class NavigationTest : public testing::Test, public Yard
{
protected:
    // Across the yard at z 0, but for a gap of 2 in the middle and one of 6 at the right end.
    static void Fence()
    {
        Box("Obstacle", {-10.5f, 1, 0}, {19, 2, 1});
        Box("Obstacle", {7.5f, 1, 0}, {13, 2, 1});
    }

    float RightmostCorner() const { return std::ranges::max(path.Corners(), {}, &Vector3::x).x; }

    NavigationPath path{NavigationPath::MostCorners};
};

TEST_F(NavigationTest, EachSizeTakesTheGapThatItFits)
{
    Fence();
    Box("Obstacle", {0, 5, -5}, {10, 2, 1}); // overhead
    Box("Default", {0, 1, 5}, {10, 2, 1});   // on another layer
    Box("Obstacle", {0, 1, 7}, {10, 2, 1}).SetTrigger(true);

    ASSERT_TRUE(Navigation::FindPath({0, 3, -10}, {0, 0, 10}, small, path));
    EXPECT_THAT(path.Corners(), testing::ElementsAre(Vector3{0, 0, -10}, Vector3{0, 0, 10}));
    ASSERT_TRUE(Navigation::FindPath({0, 0, -10}, {0, 0, 10}, big, path));
    EXPECT_NEAR(RightmostCorner(), 15.5f, 0.3f);

    const AllocationCounter allocations;
    NavigationPath next;
    EXPECT_TRUE(Navigation::FindPath({0, 0, -10}, {0, 0, 10}, big, next));
    EXPECT_EQ(allocations.Count(), 0);
    EXPECT_THAT(next.Corners(), testing::ElementsAreArray(path.Corners().first(2)));
}

TEST_F(NavigationTest, EndsMoveOntoTheSurfaceFromNearbyOnly)
{
    Capsule("Obstacle", {5, 0, 5}).SetRadius(1);
    ASSERT_TRUE(Navigation::FindPath({21.5f, 0, -8}, {0, 0, -8}, small, path));
    EXPECT_NEAR(path.Corners().front().x, 20, 0.01f);

    const float nan = std::numeric_limits<float>::quiet_NaN();
    for (const Vector3 start : {Vector3{22.5f, 0, 0}, Vector3{21.8f, 0, 21.8f}, Vector3{nan, 0, 0}, Vector3{}}) {
        EXPECT_FALSE(Navigation::FindPath(start, {}, small, path)) << start.x;
        EXPECT_TRUE(path.Corners().empty());
    }
    EXPECT_FALSE(Navigation::FindPath({1, 0, 0}, {}, Navigation::AreaMask("Walkable"), path));

    Vector3 nearest;
    EXPECT_FALSE(Navigation::TryFindNearest({5, 0, 5}, 1, Navigation::AllAreas, nearest));
    ASSERT_TRUE(Navigation::TryFindNearest({5, 0, 5}, 10, Navigation::AllAreas, nearest));
    EXPECT_NEAR(Distance(nearest, {5, 0, 5}), 1.5f, 0.3f);
}

TEST_F(NavigationTest, ObstaclesSwitchAndABarredPathComesAsNearAsItCan)
{
    Fence();
    auto& door = Box("Obstacle", {0, 1, 0}, {2, 2, 1}).Object().AddComponent<NavigationObstacle>();
    auto& gate = Box("Default", {17, 1, 0}, {6, 2, 1}).Object().AddComponent<NavigationObstacle>();
    const auto find = [this] { return Navigation::FindPath({0, 0, -10}, {0, 0, 10}, small, path); };

    ASSERT_TRUE(find());
    EXPECT_NEAR(path.Corners().back().z, -1, 0.3f);
    gate.SetEnabled(false);
    ASSERT_TRUE(find());
    EXPECT_EQ(path.Corners().back(), (Vector3{0, 0, 10}));
    EXPECT_GT(RightmostCorner(), 14);
    door.Object().DestroyNow();
    ASSERT_TRUE(find());
    EXPECT_EQ(path.Corners().size(), 2u);
}

TEST_F(NavigationTest, AnEndlessSurfaceCoversTwoTilesAndTakesItsHolesAlong)
{
    smallGround.SetEndless(true, false);
    Box("Obstacle", {40, 1, 0}, {2, 2, 2});
    EXPECT_EQ(smallGround.GetBounds().Min(), (Vector3{-20, 0, -20}));
    EXPECT_EQ(smallGround.GetBounds().Max(), (Vector3{60, 0, 20}));
    Vector3 nearest;
    EXPECT_FALSE(Navigation::TryFindNearest({40, 0, 0}, 1, small, nearest));

    smallGround.GetTransform().SetPosition({40, 0, 0});
    ASSERT_TRUE(Navigation::FindPath({70, 0, 0}, {90, 0, 0}, small, path));
    EXPECT_EQ(path.Corners().front(), (Vector3{70, 0, 0}));
    EXPECT_GT(path.Corners().size(), 2u);
}

// Each asks anew at every step and heads for corner 1, as monsters do.
TEST_F(NavigationTest, WalkersArriveWithoutLongDetours)
{
    Scatter();
    const auto place = [](int number) {
        Vector3 nearest;
        const Vector3 wanted{static_cast<float>(number * 37 % 39 - 19), 0, static_cast<float>(number * 17 % 37 - 18)};
        Navigation::TryFindNearest(wanted, 10, Navigation::AreaMask("Small"), nearest);
        return nearest;
    };
    constexpr float Stride = 0.2f;
    float walked = 0;
    float straight = 0;
    float worst = 0;
    for (int walker = 0; walker < 1400; ++walker) {
        Vector3 position = place(walker);
        const Vector3 goal = place(walker * 7 + 500);
        const float distance = Distance(position, goal);
        float way = 0;
        for (; Distance(position, goal) > Stride && way < 100; way += Stride) {
            ASSERT_TRUE(Navigation::FindPath(position, goal, small, path));
            position += (path.Corners()[1] - position).Normalized() * Stride;
        }
        walked += way;
        straight += distance;
        worst = std::max(worst, way - distance);
    }
    EXPECT_LT(walked / straight, 1.03f);
    EXPECT_LT(worst, 8);
}

TEST_F(NavigationTest, GroundThatIsAllWallIsOneWarning)
{
    Box("Obstacle", {0, 1, 0}, {50, 2, 50});
    EXPECT_FALSE(Navigation::FindPath({1, 0, 0}, {}, small, path));
    EXPECT_FALSE(Navigation::FindPath({2, 0, 0}, {}, small, path));
    EXPECT_FAULTS("no ground");
}

}
}
