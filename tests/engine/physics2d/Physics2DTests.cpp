/*
 * Plays UI scenes through the 2D physics and checks positions, speeds and what is reported to the
 * listeners. Place, Ball and Box build Pieces, which note contacts and trigger stays and can
 * answer a contact through onContact; Step then runs frames that are just long enough for one
 * fixed step each. A speed of 6000 thus means 120 a step. Box adds no body, so Body() is only for
 * Balls and for pieces that a test gives one.
 */
#include "engine/physics2d/Collider2D.h"
#include "engine/physics2d/IContactListener2D.h"
#include "engine/physics2d/Physics2D.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/LayoutRect.h"
#include "support/ManualClock.h"

#include <gmock/gmock.h>

#include <cmath>
#include <functional>
#include <random>

using namespace engine;
using enum EBodyKind2D;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;

namespace {

MATCHER_P3(IsNear, x, y, tolerance, "")
{
    *result_listener << "which is (" << arg.x << ", " << arg.y << ")";
    return Distance(Vector2{arg.x, arg.y}, Vector2{float(x), float(y)}) <= tolerance;
}

// An element of the UI that notes what it is told.
struct Piece : Component, IContactListener2D
{
    std::vector<Contact2D> contacts;
    int stays = 0;
    std::function<void(const Contact2D&)> onContact = [](const Contact2D&) {};

    Body2D& Body() const { return *GetComponent<Body2D>(); }
    Collider2D& Shape() const { return *GetComponent<Collider2D>(); }
    Vector3 Position() const { return GetTransform().Position(); }

    void OnContact(const Contact2D& contact) override
    {
        // Noted before the reaction, which may change the kind of the body or even destroy the
        // piece.
        contacts.push_back(contact);
        onContact(contact);
    }
    void OnTriggerStay(Collider2D&) override { ++stays; }
};
ENGINE_RECORD(Piece);
ENGINE_DESCRIBE(Piece, "Piece")
{
    record.Base<Component>();
}

struct Physics2DTest : testing::Test
{
    ManualClock clock;

    Physics2DTest() { clock.RunFrame(); } // the first takes no time

    static Piece& Place(Vector2 position, SceneObject* parent = nullptr)
    {
        SceneObject& object = SceneObject::Create("Piece", parent);
        object.AddComponent<LayoutRect>().SetAnchoredPosition(position);
        return object.AddComponent<Piece>();
    }
    // Of radius 20; it bounces fully.
    static Piece& Ball(Vector2 position, EBodyKind2D kind = Dynamic)
    {
        Piece& ball = Place(position);
        ball.Object().AddComponent<Body2D>().SetKind(kind);
        ball.Object().AddComponent<CircleCollider2D>().SetRadius(20);
        ball.Shape().SetBounciness(1);
        return ball;
    }
    static Piece& Box(Vector2 position, Vector2 size, SceneObject* parent = nullptr)
    {
        Piece& box = Place(position, parent);
        box.Object().AddComponent<BoxCollider2D>().SetSize(size);
        return box;
    }

    // A frame of a little more than the fixed step of 0.02 s, so that rounding never leaves one out.
    void Step(int count = 1) { clock.RunFrames(count, 0.020001); }
};

TEST_F(Physics2DTest, ABallStrikesAMonsterAway)
{
    Piece& ball = Ball({0, 0});
    Piece& monster = Ball({330, 0}, Kinematic);
    monster.Body().SetMass(2);
    // The kinematic monster sends the ball back at full speed, then turns dynamic and takes the
    // push itself. The relative velocity is the other's less its own: 6000 here, -6000 for the
    // ball.
    monster.onContact = [&](const Contact2D& contact) {
        monster.Body().SetKind(Dynamic);
        monster.Body().AddImpulse(contact.relativeVelocity);
    };
    ball.Body().AddImpulse({6000, 0});
    EXPECT_EQ(ball.Body().Velocity(), (Vector2{6000, 0}));
    Step();
    EXPECT_THAT(ball.Position(), IsNear(120, 0, 0.01));
    EXPECT_THAT(LayoutRect::Of(ball.Object())->AnchoredPosition(), IsNear(120, 0, 0.01));

    // The ball touches at x = 290, in the third step. The impulse of 6000 on a mass of 2 gives
    // 3000 a second, or 60 in each of the two steps left.
    Step(4);
    ASSERT_THAT(monster.contacts, SizeIs(1));
    EXPECT_EQ(&monster.contacts[0].other, &ball.Shape());
    EXPECT_THAT(monster.contacts[0].relativeVelocity, IsNear(6000, 0, 0.01));
    EXPECT_THAT(monster.contacts[0].point, IsNear(310, 0, 2));
    ASSERT_THAT(ball.contacts, SizeIs(1));
    EXPECT_THAT(ball.contacts[0].relativeVelocity, IsNear(-6000, 0, 0.01));
    EXPECT_THAT(ball.Body().Velocity(), IsNear(-6000, 0, 0.1));
    EXPECT_THAT(monster.Position(), IsNear(330 + 2 * 60, 0, 0.1));
}

TEST_F(Physics2DTest, BothSidesHearTheKindsAsTheyWereWhateverTheFirstDoes)
{
    const std::function<void(Piece&)> deeds[] = {
        [](Piece& first) { first.Body().SetKind(Kinematic); },
        [](Piece& first) { first.Object().SetActive(false); },
        [](Piece& first) { first.Object().DestroyNow(); },
    };
    float y = 0;
    for (const auto& deed : deeds) {
        Piece& first = Ball({0, y += 500});
        Piece& second = Ball({100, y});
        first.onContact = [&](const Contact2D&) { deed(first); };
        first.Body().SetVelocity({9000, 0}); // past the other in one step, if nothing looked between
        Step(3);
        ASSERT_THAT(second.contacts, SizeIs(1));
        EXPECT_EQ(second.contacts[0].otherKind, Dynamic);
        // Two equal balls that bounce fully swap their speeds, so the second must leave with 9000
        // even if the first is kinematic, hidden or gone by then.
        EXPECT_THAT(second.Body().Velocity(), IsNear(9000, 0, 1));
    }
}

TEST_F(Physics2DTest, ATouchIsToldOnceThoughKindSizeAndPiecesChange)
{
    Piece& wall = Place({100, 0});
    // The last point lies on the straight left side and splits it just where the ball arrives.
    wall.Object().AddComponent<PolygonCollider2D>().SetPoints(
        {{0, -99}, {50, -99}, {60, 0}, {50, 99}, {0, 99}, {0, 0}});
    Piece& ball = Ball({70, 0});
    ball.Shape().SetBounciness(0);
    ball.Body().SetVelocity({200, 0});
    Step(10);
    // The radius grows from 20 to 22 while the ball rests against the face at x = 100, so it is
    // pushed back from 80 to 78 without a second contact.
    ball.GetTransform().SetLocalScale({1.1f, 1.1f, 0});
    Step(60);
    EXPECT_THAT(ball.Position(), IsNear(78, 0, 1));
    EXPECT_THAT(wall.contacts, SizeIs(1));
    EXPECT_TRUE(ball.Body().IsAsleep());

    // A slow one comes back, too, and that is a new touch.
    ball.GetTransform().SetPosition({70, 0, 0});
    // The ball has 0 and the wall 0.5. The higher bounciness counts, so a speed of 40 comes back
    // as 20.
    wall.Shape().SetBounciness(0.5f);
    ball.Body().SetVelocity({40, 0});
    EXPECT_FALSE(ball.Body().IsAsleep());
    Step(20);
    EXPECT_THAT(wall.contacts, SizeIs(2));
    EXPECT_THAT(ball.Body().Velocity(), IsNear(-20, 0, 0.1));
}

TEST_F(Physics2DTest, AFastBallStaysOnItsTableAndLosesSpeedByItsDrag)
{
    for (const float side : {-1.0f, 1.0f}) {
        // Without friction a wall turns only the part of the speed that runs into it, so the drag
        // alone explains the loss. At 120 a step the ball could otherwise jump a wall that is 10
        // thick.
        Box({side * 300, 0}, {10, 1000}).Shape().SetFriction(0);
        Box({0, side * 450}, {700, 10}).Shape().SetFriction(0);
    }
    Piece& ball = Ball({0, 0});
    ball.Body().SetLinearDrag(0.5f);
    ball.Body().SetVelocity({3600, 4800});
    Step(100);
    EXPECT_LT(std::abs(ball.Position().x), 300);
    EXPECT_LT(std::abs(ball.Position().y), 450);
    // Each step divides the speed by 1 + 0.5 * 0.02 = 1.01, so after 100 steps about 2218 of the
    // 6000 are left.
    EXPECT_NEAR(ball.Body().Velocity().Length(), 6000 / std::pow(1.01, 100), 5);
    EXPECT_GT(ball.contacts.size(), 10u);
}

TEST_F(Physics2DTest, TriggersTellBothSidesInEveryStepAndStopNothing)
{
    Piece& floor = Box({100, 0}, {60, 60});
    floor.Shape().SetTrigger(true);
    Piece& standing = Ball({100, 45}, Kinematic);
    // It moves 10 a step and overlaps the floor while its centre is between 50 and 150. From 5 it
    // comes to 55 in step 5 and to 145 in step 14, which makes ten stays, clear of both borders.
    // The kinematic one overlaps the floor as well but is not told.
    Piece& ball = Ball({5, 0});
    ball.Body().SetVelocity({500, 0});
    Step(20);
    EXPECT_THAT(ball.Position(), IsNear(205, 0, 0.1));
    EXPECT_THAT((std::array{floor.stays, ball.stays, standing.stays}), ElementsAre(10, 10, 0));
    EXPECT_THAT(ball.contacts, IsEmpty());
}

TEST_F(Physics2DTest, AHeldPointerFeelsThePinsOfATurnedWheelAndStays)
{
    Piece& pointer = Place({0, 200});
    pointer.Object().AddComponent<Body2D>().SetKind(Held);
    Box({0, 0}, {20, 40}, &pointer.Object());
    Piece& wheel = Place({0, 0});
    // Only this pin has its speed measured; the other turns just as fast but is reported with
    // none.
    Box({200, 0}, {10, 10}, &wheel.Object()).Shape().SetMeasuresSpeed(true);
    Box({0, -200}, {10, 10}, &wheel.Object());
    Step(50); // the pointer falls asleep

    // One frame for two steps.
    for (int degrees = 2; degrees <= 220; degrees += 2) {
        // Two degrees in two steps of 0.02 s are 50 degrees a second, which at 200 from the hub is
        // a speed of about 174.5. The first pin reaches the pointer near 90 degrees, coming from
        // the right, and the second near 180.
        wheel.GetTransform().SetEulerAngles({0, 0, static_cast<float>(degrees)});
        Step(2);
    }
    ASSERT_THAT(pointer.contacts, SizeIs(2));
    EXPECT_NEAR(pointer.contacts[0].relativeVelocity.Length(), 200 * 50 * DegreesToRadians, 1);
    EXPECT_GT(pointer.contacts[0].point.x, 0);
    EXPECT_EQ(pointer.contacts[1].relativeVelocity, Vector2());
    EXPECT_EQ(pointer.Position(), (Vector3{0, 200, 0}));
}

// Box2D aborts on shapes that it does not like.
TEST_F(Physics2DTest, AnyOutlineIsTaken)
{
    Piece& piece = Place({700, 1200});
    piece.Object().AddComponent<Body2D>().SetSpin(100);
    auto& polygon = piece.Object().AddComponent<PolygonCollider2D>();
    Box({700, 1200}, {50, 50});
    std::minstd_rand dice;
    const auto coordinate = [&dice] {
        // Points fall on a coarse grid of 300 with offsets up to 0.002, so that equal, nearly
        // equal and collinear points and crossing sides come up.
        return static_cast<float>(dice() % 4 * 300) + static_cast<float>(dice() % 3) / 1000;
    };
    for (std::size_t round = 0; round < 500; ++round) {
        std::vector<Vector2> points(round % 10);
        for (Vector2& point : points)
            point = {coordinate(), coordinate()};
        polygon.SetPoints(points);
        Step();
    }
    EXPECT_TRUE(std::isfinite(piece.Position().Length()));
}

TEST_F(Physics2DTest, SpinTurnsCounterClockwise)
{
    Piece& ball = Ball({0, 0});
    ball.Body().SetSpin(450);
    // 450 degrees in one second are a full turn and a quarter, which leaves the right side
    // pointing up.
    Step(50);
    EXPECT_THAT(ball.GetTransform().Right(), IsNear(0, 1, 0.001));
}

TEST_F(Physics2DTest, OverlapsFollowPoseScaleAndMaskWithoutAStep)
{
    Piece& box = Box({0, 0}, {100, 20});
    // Scaled and turned, the box fills x from -10 to 10 and y from -100 to 100, whatever the sign
    // of the scale. A probe of radius 5 thus hits at y = 104.5 and misses at 105.5.
    box.GetTransform().SetLocalScale({-2, 1, 0});
    box.GetTransform().SetEulerAngles({0, 0, 90});
    Piece& circle = Ball({500, 0});
    // A circle stays a circle and takes the larger scale: 20 * 3 = 60 puts its edge at 560, which
    // the probe at 564 reaches and the one at 566 does not.
    circle.GetTransform().SetLocalScale({1, 3, 0});
    Piece& cup = Place({1000, 0}); // clockwise, with a point twice
    cup.Object().AddComponent<PolygonCollider2D>().SetPoints(
        {{0, 0}, {0, 0}, {0, 90}, {30, 90}, {30, 30}, {60, 30}, {60, 90}, {90, 90}, {90, 0}});
    Box({1500, 0}, {100, 100}).GetTransform().SetLocalScale({0, 1, 1});

    const std::pair<Vector2, const Piece*> cases[] = {
        {{0, 104.5f}, &box}, {{0, 105.5f}, nullptr}, {{16, 0}, nullptr}, {{564, 0}, &circle},   {{566, 0}, nullptr},
        {{1015, 80}, &cup},  {{1075, 80}, &cup},     {{1045, 10}, &cup}, {{1045, 40}, nullptr}, {{1500, 0}, nullptr},
    };
    for (const auto& [center, piece] : cases) {
        EXPECT_EQ(Physics2D::OverlapCircle(center, 5, ~0u), piece != nullptr ? &piece->Shape() : nullptr)
            << center.x << ", " << center.y;
    }
    box.Object().SetLayer(3);
    EXPECT_NE(Physics2D::OverlapCircle({0, 0}, 5, 8u), nullptr);
    EXPECT_EQ(Physics2D::OverlapCircle({0, 0}, 5, ~8u), nullptr);
    box.Shape().SetEnabled(false);
    EXPECT_EQ(Physics2D::OverlapCircle({0, 0}, 5, ~0u), nullptr);
    Step(); // takes all of these shapes
}

}
