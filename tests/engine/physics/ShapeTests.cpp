/*
 * Holds the engine's distance and sweep queries against independent answers for random solids.
 * DrawSolid builds each solid twice, as the engine's shape in world space and as a Bullet shape
 * with a pose, so that GapBetween can be compared with Bullet's solver. Sweep has no such twin:
 * Overlap checks its way and GapBetween its end. One seeded generator feeds the draws, so an extra
 * or reordered draw changes the cases that follow.
 */
#include "engine/physics/Shape.h"

#include <BulletCollision/CollisionShapes/btBoxShape.h>
#include <BulletCollision/CollisionShapes/btCapsuleShape.h>
#include <BulletCollision/NarrowPhaseCollision/btGjkEpaPenetrationDepthSolver.h>
#include <BulletCollision/NarrowPhaseCollision/btGjkPairDetector.h>
#include <BulletCollision/NarrowPhaseCollision/btPointCollector.h>
#include <gmock/gmock.h>

#include <random>

using namespace engine;

namespace {

// The same solid for us and for Bullet.
struct Solid
{
    Shape ours;
    std::unique_ptr<btConvexShape> theirs;
    btTransform pose;
};

class ShapeTests : public testing::Test
{
protected:
    float Draw(float from, float to) { return std::uniform_real_distribution(from, to)(m_random); }
    Vector3 DrawVector(float from, float to) { return {Draw(from, to), Draw(from, to), Draw(from, to)}; }

    // Every fourth is upright, as most are in the game.
    Solid DrawSolid(ECore core)
    {
        const Vector3 at = DrawVector(-4, 4);
        const Vector3 half = DrawVector(0.2f, 2);
        const Quaternion turn = Draw(0, 4) < 1 ? Quaternion() : Quaternion::FromEuler(DrawVector(0, 360));
        const btTransform pose({turn.x, turn.y, turn.z, turn.w}, {at.x, at.y, at.z});
        if (core == ECore::Segment) {
            // Both capsules are built on the segment between the centres of their round ends. With
            // half.y = 1 the ends lie 1 to either side of the centre, and Bullet's height, which
            // leaves out the caps, is 2.
            const Vector3 arm = turn * Vector3{0, half.y, 0};
            return {Shape::Capsule(at - arm, at + arm, half.x / 2),
                    std::make_unique<btCapsuleShape>(half.x / 2, half.y * 2), pose};
        }
        auto box = std::make_unique<btBoxShape>(btVector3(half.x, half.y, half.z));
        box->setMargin(0); // or its corners are round
        return {Shape::Box(at, half, turn), std::move(box), pose};
    }

    static float BulletsDistance(const Solid& first, const Solid& second)
    {
        btVoronoiSimplexSolver simplex;
        btGjkEpaPenetrationDepthSolver depth;
        btGjkPairDetector::ClosestPointInput input;
        input.m_transformA = first.pose;
        input.m_transformB = second.pose;
        btPointCollector found;
        btGjkPairDetector(first.theirs.get(), second.theirs.get(), &simplex, &depth)
            .getClosestPoints(input, found, nullptr);
        return found.m_distance;
    }

private:
    std::mt19937 m_random{7};
};

TEST_F(ShapeTests, DistancesAreThoseOfBullet)
{
    for (const auto& [firstCore, secondCore, count] :
         {std::tuple(ECore::Segment, ECore::Box, 200'000), std::tuple(ECore::Segment, ECore::Segment, 10'000),
          std::tuple(ECore::Box, ECore::Box, 3'000)}) {
        int differing = 0;
        for (int compared = 0; compared < count;) {
            const Solid first = DrawSolid(firstCore);
            const Solid second = DrawSolid(secondCore);
            const float ours = GapBetween(first.ours, second.ours).distance;
            const float theirs = BulletsDistance(first, second);
            // The distance is that of the cores less both radii: with radii 0.5 and 0.3 the limit
            // is -0.78, where the cores are 0.02 apart. Below it only a loose bound is asked of
            // Bullet, and the pair does not count as compared.
            if (ours < 0.02f - first.ours.radius - second.ours.radius) { // the cores meet, or nearly
                ASSERT_LT(theirs, ours + 0.01f);
                continue;
            }
            ++compared;
            // The increment runs for differing pairs alone, so the first four are printed and the
            // rest only counted for the check after the loop.
            if (std::abs(ours - theirs) > 0.001f && ++differing < 5)
                ADD_FAILURE() << ours << " against " << theirs << " of " << count;
        }
        EXPECT_EQ(differing, 0);
    }
}

TEST_F(ShapeTests, ASweepEndsWhereSmallStepsFirstMeetTheObstacle)
{
    for (int round = 0; round < 600; ++round) {
        const Shape obstacle = DrawSolid(round % 2 == 0 ? ECore::Box : ECore::Segment).ours;
        Shape moved = round % 5 == 0 ? DrawSolid(ECore::Box).ours : Shape::Sphere({}, round % 3 == 0 ? 0 : 0.5f);
        // Eight units keep the two apart at the start, as a corner of a box is at most 3.47 from
        // its centre.
        const Vector3 start = moved.center = obstacle.center + DrawVector(-1, 1).Normalized() * 8;
        const Vector3 direction = (obstacle.center + DrawVector(-2, 2) - start).Normalized();
        const std::optional<Gap> met = Sweep(moved, direction, 12, obstacle);
        // A miss must be free over the whole 12 units, a hit up to 0.02 before the reported
        // distance, which leaves room for rounding.
        for (float way = 0; way < (met ? met->distance - 0.02f : 12); way += 0.1f) {
            moved.center = start + direction * way;
            ASSERT_FALSE(Overlap(moved, obstacle)) << round;
        }
        if (met) {
            moved.center = start + direction * met->distance;
            ASSERT_NEAR(GapBetween(moved, obstacle).distance, 0, 0.001) << round;
            ASSERT_NEAR(met->normal.Length(), 1, 0.001) << round;
        }
    }
}

}
