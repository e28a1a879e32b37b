/*
 * Checks how the moving controller walks, pushes, launches, turns and shakes an actor, and how it
 * meets walls. Most tests give an order and then call Move, which updates the controller alone in
 * fixed steps; those that depend on pauses, frames or step events run the whole battle. The
 * expected places are worked out step by step, with the speed changed before the body moves, so
 * they differ slightly from the smooth formulas. Walls are reported through the AI's contact
 * event, which ListenForWalls records.
 */
#include "battle/actors/ActorBench.h"
#include "battle/actors/ai/BaseAI.h"
#include "battle/actors/body/SwitcherController.h"
#include "battle/actors/movement/NavMeshUtility.h"
#include "battle/actors/movement/NavmeshPathFinding.h"
#include "battle/flow/IClockHandler.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "kit/util/ELayer.h"
#include "support/AllocationCounter.h"

#include <limits>

namespace {

constexpr Vector3 East = Vector3::Right();
constexpr Vector3 West = -East;

// The rock covers 7 to 9 in x and z, and is 2 high.
class MovingControllerTest : public ActorBench
{
protected:
    // The movement alone, so that no AI has a say.
    static void Move(Actor& actor, int count = 1)
    {
        for (int i = 0; i < count; ++i)
            actor.MC().CustomUpdate(StepTime);
    }
    static void MoveToEnd(Actor& actor)
    {
        // The bound keeps a reaction that never ends from hanging the test.
        for (int i = 0; i < 1000 && actor.MC().IsReaction(); ++i)
            Move(actor);
    }
    void ListenForWalls(Actor& actor, std::function<void(Vector3)> answer = [](Vector3) {})
    {
        // The answer is captured by copy, because it is called long after this method returns. The
        // normal is recorded first, whatever the answer does to the movement.
        actor.AI().SetContactEvent([this, answer](Vector3 normal) {
            walls.push_back(normal);
            answer(normal);
        });
    }
    // Its position after each step of the reaction that it has been given, with a pause of 300 steps in the middle.
    std::vector<Vector3> Flight(Actor& actor)
    {
        std::vector<Vector3> way;
        while (actor.MC().IsReaction() && way.size() < 100) {
            // True just once, as the step below brings the size to 13. Movement during the pause
            // would show up in the next recorded position.
            if (way.size() == 12) {
                Logic().Pause(true);
                Step(300);
                Logic().Pause(false);
            }
            Step();
            way.push_back(actor.MC().Position());
        }
        return way;
    }

    std::vector<Vector3> walls; // the normals that were reported
};

TEST_F(MovingControllerTest, WalksTheSameWayAtAnyFrameRateAndGlobalTimeScale)
{
    Start();
    int walked = 0;
    // The order is given at the end of a step and carried out in the next. After 60 walking orders
    // the speed is 0, so further steps in the same frame, as at 30 frames and double time, add
    // nothing: 60 * 5 * 0.0166 = 4.98.
    const engine::Subscription walking =
        battle.Hud().stepEnds.Subscribe([&] { Hero().MC().Move2D(East, walked++ < 60 ? 5 : 0); });
    for (const auto [framesPerSecond, timeScale] : {std::pair(60, 1.f), {30, 1.f}, {144, 1.f}, {60, 0.5f}, {30, 2.f}}) {
        Hero().MC().SetPosition({});
        walked = 0;
        battle.frameSeconds = 1.0 / framesPerSecond;
        GameLogicHandler::Clock().GlobalClock()->SetLocalTimeScale(timeScale);
        battle.RunUntil([&] { return walked > 60; });
        EXPECT_THAT(Hero().MC().Position(), IsAt({4.98f, 0, 0})) << framesPerSecond << " at " << timeScale;
    }
}

TEST_F(MovingControllerTest, APushLosesItsSpeedStepByStepAndNoneInAPause)
{
    Start();
    MonsterActor& grunt = Enter();
    // A push with negative speed is refused and starts no reaction.
    grunt.MC().Push(East, -10, 20, 0.02f, true);
    EXPECT_FALSE(grunt.MC().IsReaction());

    grunt.MC().Push(East, 10, 20, 0.02f, true);
    // A walk ordered during a push must not slow it; the speeds below leave no room for it.
    grunt.MC().Move2D(West, 50);
    const std::vector<Vector3> way = Flight(grunt);

    ASSERT_EQ(way.size(), 24u);
    // Each step takes 2 % of the speed and then 20 * 0.0166 = 0.332: 10 becomes 9.8 - 0.332 =
    // 9.468, then 9.27864 - 0.332 = 8.94664. The 2 % is per step, not per second.
    EXPECT_NEAR(way[0].x / StepTime, 9.468f, 1e-4);
    EXPECT_NEAR((way[1].x - way[0].x) / StepTime, 8.94664f, 1e-4);
    EXPECT_NEAR((way[2].x - way[1].x) / StepTime, 8.43571f, 1e-4);
    // The last step has a speed of about -0.22 and is still carried out, which brings the body
    // back from 1.70337 to 1.69971.
    EXPECT_THAT(way.back(), IsAt({1.69971f, 0, -10}, 1e-5f));
}

TEST_F(MovingControllerTest, ALaunchRisesAndLandsAlikeWithAPause)
{
    Start();
    MonsterActor& grunt = Enter();
    grunt.MC().PushUp(8, 20, 25, 0, 0);
    const std::vector<Vector3> way = Flight(grunt);

    // The speed falls by 0.332 a step and stays above 0 for 24 steps, which add up to 92.4 *
    // 0.0166 = 1.53384. The fall at 25 takes the other 21.
    ASSERT_EQ(way.size(), 45u);
    EXPECT_NEAR(std::ranges::max(way, {}, &Vector3::y).y, 1.53384f, 1e-5);
    EXPECT_EQ(way.back().y, 0);
}

TEST_F(MovingControllerTest, AWallEndsAPushThatNobodyListensTo)
{
    Start();
    MonsterActor& grunt = Enter({3, 0, 8});
    grunt.MC().Push(East, 20, 0, 0, true);
    MoveToEnd(grunt);
    EXPECT_FALSE(grunt.MC().IsReaction());
    // Nine steps of 0.332 lead to 5.988. The tenth would pass 6, where the body touches the rock,
    // and without a listener it is not made at all.
    EXPECT_THAT(grunt.MC().Position(), IsAt({3 + 9 * 20 * StepTime, 0, 8}));
}

TEST_F(MovingControllerTest, AListenerHearsOfAWallOnceAndMayTurnThePushRound)
{
    Start();
    MonsterActor& grunt = Enter({3, 0, 8});
    ListenForWalls(grunt, [&](Vector3 normal) { grunt.MC().Reflect(normal); });
    grunt.MC().Push(East, 20, 0, 0, true);

    Move(grunt, 10);
    EXPECT_TRUE(grunt.MC().HasCollision());
    // With a listener the tenth step goes right up to the contact at 6, and the reflected push
    // starts from there.
    EXPECT_THAT(grunt.MC().Position(), IsAt({6, 0, 8}));
    // Counting starts only now, since recording the normal in walls may allocate.
    const AllocationCounter allocations;
    Move(grunt, 5);
    EXPECT_EQ(allocations.Count(), 0u);
    EXPECT_THAT(grunt.MC().Position(), IsAt({6 - 5 * 20 * StepTime, 0, 8}));
    EXPECT_THAT(walls, ElementsAre(IsAt(West)));
}

TEST_F(MovingControllerTest, AFlightThatAWallStopsEndsOnTheGround)
{
    Start();
    MonsterActor& grunt = Enter({3, 0, 8});
    ListenForWalls(grunt, [&](Vector3) { grunt.MC().ReactionStop(); });
    grunt.MC().Push(East, 20, 0, 0, true);
    // At the tenth step it is about 0.69 up, well below the rock's top, so it does hit the side.
    grunt.MC().PushUp(6, 20, 25, 0, 0);
    MoveToEnd(grunt);
    EXPECT_THAT(grunt.MC().Position(), IsAt({6, 0, 8}));
}

TEST_F(MovingControllerTest, AMonsterFliesOverAWallWithoutItsBodyWhichThenObeysItsActionsAgain)
{
    Start();
    MonsterActor& grunt = Enter({3, 0, 8});
    for (const bool isCutShort : {false, true}) {
        grunt.MC().SetPosition({3, 0, 8});
        grunt.MC().Push(East, 9, 6, 0, true);
        grunt.MC().PushUp(14, 20, 25, 0, 0);
        // After 15 steps it is at x = 5.04 and 2.82 up, still before the rock; after 45 it is at x
        // = 8.01, above it. The body is off in both cases.
        Move(grunt, isCutShort ? 15 : 45);
        EXPECT_FALSE(grunt.MC().Collider().IsEnabled());
        if (isCutShort)
            grunt.MC().ReactionStop();
        MoveToEnd(grunt);

        EXPECT_EQ(grunt.MC().Position().x > 9, !isCutShort);
        EXPECT_TRUE(grunt.MC().Collider().IsEnabled());
        // An ordinary action event can switch the collider again, so the flight has left no
        // stronger claim on it.
        EXPECT_TRUE(grunt.SC().TrySetSwitch({ESwitcherType::EnableCollider, true, EPrioirty::ActionEvent}));
    }
}

TEST_F(MovingControllerTest, AHeroThatComesDownOnAWallMeetsItByOverlapAndKeepsItsBody)
{
    Start();
    Hero().MC().SetPosition({5, 0, 8});
    ListenForWalls(Hero());
    Hero().MC().PushUp(20, 20, 25, 0, 0);
    Move(Hero(), 15);
    // The speed drops by 0.747 a step, so 20 steps carry the hero 2.38 on, to x = 7.38. That is
    // over the rock near its west face, which is why the normal points west.
    Hero().MC().Push(East, 15, 45, 0, true);
    Hero().MC().PushUp(5, 20, 25, 0, 0);
    Move(Hero(), 20);
    EXPECT_TRUE(Hero().MC().Collider().IsEnabled());
    EXPECT_THAT(walls, IsEmpty());

    MoveToEnd(Hero());
    EXPECT_THAT(walls, testing::Contains(IsAt(West)));
}

TEST_F(MovingControllerTest, APredictionTellsWhereAndWhenItLandsAndChangesNothing)
{
    Start();
    MonsterActor& grunt = Enter({3, 0, 8});
    MovingController& movement = grunt.MC();
    ListenForWalls(grunt);
    const engine::Quaternion facing = movement.Rotation();

    EXPECT_THAT(movement.FastForwardWithReaction(StepTime, {East, 20, 0, 0, true}, {}).first, IsAt({6, 0, 8}));
    // The result does not matter here. This flight would switch the real collider off if the
    // prediction touched the actor.
    movement.FastForwardWithReaction(StepTime, {East, 9, 6, 0, true}, {14, 20, 25, 0, 0});
    const auto [landing, seconds] =
        movement.FastForwardWithReaction(StepTime, {West, 10, 20, 0.02f, true}, {8, 20, 25});
    EXPECT_THAT(walls, IsEmpty());
    EXPECT_TRUE(movement.Collider().IsEnabled());
    EXPECT_FALSE(movement.IsReaction());
    EXPECT_THAT(movement.Position(), IsAt({3, 0, 8}));
    EXPECT_EQ(movement.Rotation(), facing);

    movement.Push(West, 10, 20, 0.02f, true);
    movement.PushUp(8, 20, 25, 0, 0);
    // A step of 0 still leads to the landing, now from the reaction that is under way.
    EXPECT_THAT(movement.FastForwardWithReaction(0).first, IsAt(landing));
    MoveToEnd(grunt);
    EXPECT_THAT(movement.Position(), IsAt(landing));
    EXPECT_NEAR(seconds, 45 * StepTime, 1e-4);

    movement.PushUp(1, 0, 0, 0, 0); // it would never come down
    // The prediction gives up after 2000 steps, about 33.2 s.
    EXPECT_NEAR(movement.FastForwardWithReaction(StepTime).second, 2000 * StepTime, 0.01);
}

TEST_F(MovingControllerTest, ATimedMoveArrivesOnTheGroundWhateverItIsGiven)
{
    constexpr float NoNumber = std::numeric_limits<float>::quiet_NaN();
    const struct
    {
        Vector3 target;
        float duration;
        int steps;
        Vector3 reached;
    } cases[] = {{{10, 0, 0}, 10 * StepTime, 3, {3, 0, 0}},
                 {{1, -5, 2}, 0, 1, {1, 0, 2}},
                 {{NoNumber, NoNumber, 2}, 0.1f, 7, {0, 0, 2}}};
    Start();
    for (const auto& each : cases) {
        Hero().MC().SetPosition({});
        Hero().MC().MoveTween(each.target, each.duration);
        Move(Hero(), each.steps);
        EXPECT_THAT(Hero().MC().Position(), IsAt(each.reached));
    }
}

TEST_F(MovingControllerTest, TurnsToAnyHeadingButNotWhileItSpins)
{
    Start();
    MovingController& movement = Hero().MC();
    for (const Vector3 heading : {East, Vector3::Forward()}) {
        movement.RotateY(heading, 20, false);
        Move(Hero(), 30);
        EXPECT_THAT(movement.Forward(), IsAt(heading, 0.01f));
    }

    movement.Spin(East, 10, 0, 0.5f);
    movement.RotateY(West, 20, false);
    Move(Hero(), 30);
    EXPECT_NEAR(movement.Rotation().ToEuler().x, 10, 0.01);
    movement.SpinStop();
    Move(Hero(), 5);
    // The turn to the west was dropped, not put off until the spin ended, and the tilt is gone
    // too.
    EXPECT_THAT(movement.Forward(), IsAt(Vector3::Forward(), 0.01f));
}

TEST_F(MovingControllerTest, AHitShakesTheModelOnlyAndGivesTheBodyItsRadiusBack)
{
    Tune("Grunt", R"("ReactionStatus": {"useShake": true, "fadeIn": 0, "fadeOut": 0.2},)");
    Start();
    MonsterActor& grunt = Enter();
    grunt.MC().SetColliderRadius(2);
    grunt.MC().Shake(false);
    Move(grunt, 2);
    EXPECT_NE(grunt.FindBone("Root")->LocalPosition(), Vector3());
    EXPECT_EQ(grunt.MC().HitCollider().Radius(), 2);

    grunt.CurrentHitReaction().state = EHitState::Hit;
    Move(grunt, 6);
    // A tolerance of 0, because no trace of the shake may stay in the bone.
    EXPECT_THAT(grunt.FindBone("Root")->Position(), IsAt({0, 0, -10}, 0));
    EXPECT_EQ(grunt.MC().HitCollider().Radius(), 0.5f);
}

TEST_F(MovingControllerTest, WalksRoundAnObstacleOnTheSideWhereItWasStruck)
{
    Start();
    const Vector3 goal{8.5f, 0, 15};
    const std::uint32_t obstacles = LayerMask(ELayer::Obstacle);
    Hero().MC().SetPosition({8.5f, 0, 6});
    const bool isRight = Hero().MC().GenerateAvoidanceDirection(goal, obstacles);
    Hero().MC().Push(East, 5, 0, 0, false);
    // Each call moves the hero at once and the first one ends the push. A push that lasted would
    // add 0.083 in each later step.
    const engine::Subscription walking =
        battle.Hud().stepEnds.Subscribe([&] { Hero().MC().MoveWithAvoidance(goal, isRight, 2, 5, obstacles); });
    Step(3);
    EXPECT_THAT(Hero().MC().Position(), IsAt({8.5f + (1 + 3) * 5 * StepTime, 0, 6})); // the push's one step too
    EXPECT_FALSE(Hero().MC().IsPush());
}

TEST_F(MovingControllerTest, APathLeadsRoundTheRockOnTheSurfaceOfItsSize)
{
    using Tarnwick::NavMeshUtility::GetActorAreaMask;
    Start();
    EXPECT_EQ(GetActorAreaMask(1.09f), GetActorAreaMask(0));
    EXPECT_NE(GetActorAreaMask(1.1f), GetActorAreaMask(0));

    MonsterActor& grunt = Enter({8.5f, 0, 4});
    NavmeshPathFinding paths(grunt);
    Vector3 direction;
    EXPECT_TRUE(paths.TryFindMoveDirection({8.5f, 0, 12}, direction));
    // The goal lies straight behind the rock, so a direct line would have x = 0. At x = 8.5 the
    // east side is the shorter way.
    EXPECT_GT(direction.x, 0.2f);

    grunt.SetTarget(&Hero());
    // Where no path is found, the direction falls back to the straight line to the target, which
    // therefore has to be set before.
    EXPECT_FALSE(paths.TryFindMoveDirection({500, 0, 500}, direction));
    EXPECT_THAT(direction, IsAt(grunt.NormalizedDirectionToTarget()));
}

}
