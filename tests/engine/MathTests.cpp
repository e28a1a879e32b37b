#include "engine/Curve.h"
#include "engine/Math.h"

#include <gtest/gtest.h>

#include <cmath>
#include <limits>

namespace {

using engine::Quaternion;
using engine::Vector2;
using engine::Vector3;

void ExpectNear(Vector3 actual, Vector3 expected, float tolerance = 1e-4f)
{
    EXPECT_LT(engine::Distance(actual, expected), tolerance)
        << actual.x << ' ' << actual.y << ' ' << actual.z << " instead of " << expected.x << ' ' << expected.y << ' '
        << expected.z;
}

TEST(Quaternion, EulerAnglesTurnRollThenPitchThenYaw)
{
    ExpectNear(Quaternion::FromEuler(0, 90, 0) * Vector3::Forward(), Vector3::Right());
    ExpectNear(Quaternion::FromEuler(90, 0, 0) * Vector3::Forward(), -Vector3::Up());
    ExpectNear(Quaternion::FromEuler(0, 0, 90) * Vector3::Right(), Vector3::Up());
    // Up rolls to -x, where pitch leaves it, and yaw turns it to +z.
    ExpectNear(Quaternion::FromEuler(90, 90, 90) * Vector3::Up(), Vector3::Forward());

    const struct
    {
        Vector3 degrees;
        Vector3 read;
    } cases[] = {
        {{0, 0, 0}, {0, 0, 0}},        {{-30, 400, 200}, {330, 40, 200}}, {{20, 350, 5}, {20, 350, 5}},
        {{90, 30, 0}, {90, 30, 0}},    {{-90, 30, 10}, {270, 40, 0}}, // straight up: all is yaw
        {{120, 0, 0}, {60, 180, 180}},
    };
    for (const auto& [degrees, read] : cases)
        ExpectNear(Quaternion::FromEuler(degrees).ToEuler(), read, 0.001f);
}

TEST(Quaternion, LooksAlongAnyDirection)
{
    const Vector3 directions[] = {{0, 0, 1},  {0, 0, -1}, {1, 0, 0},   {-1, 0, 0},     {0, 1, 0},
                                  {0, -1, 0}, {1, 2, 3},  {-3, 1, -2}, {-0.1f, -5, 0}, {0.001f, 0, -1}};
    for (const Vector3 direction : directions) {
        for (const Vector3 up : {Vector3::Up(), Vector3::Right(), Vector3{0, -1, 0}}) {
            const Quaternion look = Quaternion::LookRotation(direction, up);
            ExpectNear(look * Vector3::Forward(), direction.Normalized());
            EXPECT_GT(engine::Dot(look * Vector3::Up(), up), -1e-5f);
        }
    }
    EXPECT_EQ(Quaternion::LookRotation({}), Quaternion::Identity());
}

TEST(Quaternion, TurnsTheShorterWay)
{
    const Quaternion from = Quaternion::FromEuler(0, 10, 0);
    const Quaternion to = Quaternion::FromEuler(0, 350, 0);
    EXPECT_NEAR(engine::Angle(from, to), 20, 0.001f);
    EXPECT_NEAR(engine::Slerp(from, to, 0.75f).ToEuler().y, 355, 0.001f);
    ExpectNear(Quaternion::AngleAxis(90, {0, 3, 0}) * (from.Inverse() * (from * Vector3::Forward())), Vector3::Right());
}

TEST(Vectors, Thresholds)
{
    EXPECT_EQ((Vector3{0, 0.00001f, 0}.Normalized().y), 0);
    EXPECT_EQ((Vector2{0, 0.00002f}.Normalized().y), 1);
    EXPECT_TRUE((Vector3{} == Vector3{9e-6f, 0, 0}));
    EXPECT_FALSE((Vector3{} == Vector3{1e-5f, 0, 0}));
    EXPECT_EQ(engine::Angle(Vector3{1e-8f, 0, 0}, Vector3{0, 1e-8f, 0}), 0);
}

TEST(Numbers, RoundingAndLimits)
{
    EXPECT_EQ(engine::RoundHalfToEven(2.5f), 2);
    EXPECT_EQ(engine::RoundHalfAwayFromZero(2.5f), 3);
    EXPECT_EQ(engine::RoundHalfAwayFromZero(-2.5f), -3);

    constexpr std::int32_t smallest = std::numeric_limits<std::int32_t>::min();
    EXPECT_EQ(engine::ToInt32(-1.9), -1);
    EXPECT_EQ(engine::ToInt32(2147483647.9), 2147483647);
    EXPECT_EQ(engine::ToInt32(2147483648.0), smallest);
    EXPECT_EQ(engine::ToInt32(INFINITY), smallest);
    EXPECT_EQ(engine::ToInt32(NAN), smallest);

    EXPECT_TRUE(engine::Approximately(1000000, 1000000.5f));
    EXPECT_FALSE(engine::Approximately(0, 1e-30f));
    EXPECT_EQ(engine::Lerp(2.0f, 4.0f, 3), 4);
    EXPECT_EQ(engine::LerpUnclamped(2, 4, 3), 8);
    EXPECT_EQ(engine::InverseLerp(4, 2, 2.5f), 0.75f);
    EXPECT_EQ(engine::InverseLerp(2, 2, 5), 0);
    ExpectNear(engine::MoveTowards(Vector3{}, Vector3{0, 0, 4}, 3), {0, 0, 3});
    ExpectNear(engine::MoveTowards(Vector3{}, Vector3{0, 0, 4}, 5), {0, 0, 4});
}

TEST(Curve, HoldsRepeatsOrSwingsBackOutsideItsKeys)
{
    EXPECT_EQ(engine::Curve().Evaluate(3), 0);
    engine::Curve curve = engine::Curve::EaseInOut(0, 0, 1, 1);
    EXPECT_EQ(curve.Evaluate(0.25f), 0.15625f);
    EXPECT_EQ(curve.Evaluate(-1), 0);
    EXPECT_EQ(curve.Evaluate(1.25f), 1);
    curve.before = engine::ECurveWrap::Repeat;
    curve.after = engine::ECurveWrap::SwingBack;
    EXPECT_EQ(curve.Evaluate(-0.75f), 0.15625f);
    EXPECT_EQ(curve.Evaluate(1.75f), 0.15625f);
    EXPECT_EQ(curve.Evaluate(2.25f), 0.15625f);

    // Slopes of 1 on both sides make a straight line.
    const engine::Curve line{{{2, 10, 0, 1}, {6, 14, 1, 0}}};
    EXPECT_FLOAT_EQ(line.Evaluate(3), 11);
    const engine::Curve single{{{2, 10}}, engine::ECurveWrap::Repeat, engine::ECurveWrap::Repeat};
    EXPECT_EQ(single.Evaluate(5), 10);
}

}
