/*
 * Checks the easing curves, first by the symmetry that the families share and then by single
 * values worked out by hand. A curve takes the time, the start, the change and the duration, so
 * the third number is not the end value. The last test covers choosing a curve by family and ease.
 */
#include "kit/core/SimpleTweener.h"

#include <gtest/gtest.h>

#include <cmath>

namespace {

// Every curve joins its ends, Out mirrors In, and the halves of InOut mirror each other.
template <class Family>
void ExpectCurves()
{
    const auto in = [](float time) { return Family::In(time, 5, 10, 2); };
    const auto out = [](float time) { return Family::Out(time, 5, 10, 2); };
    const auto inOut = [](float time) { return Family::InOut(time, 5, 10, 2); };
    // A curve such as 2^(10(t - 1)) begins at 2^-10 of the change instead of zero. With a change
    // of 10 that is 0.0098, just within this.
    constexpr float tolerance = 0.011f;
    for (const float value : {in(0), out(0), inOut(0)})
        EXPECT_NEAR(value, 5, tolerance);
    for (const float value : {in(2), out(2), inOut(2)})
        EXPECT_NEAR(value, 15, tolerance);
    for (float time = 0.1f; time < 2; time += 0.1f) {
        // Mirrored values add up to start plus end, 5 + 15.
        EXPECT_NEAR(in(time) + out(2 - time), 20, tolerance) << time;
        EXPECT_NEAR(inOut(time) + inOut(2 - time), 20, tolerance) << time;
    }
}

TEST(SimpleTweener, CurvesJoinTheirEnds)
{
    ExpectCurves<SimpleTweener::Quad>();
    ExpectCurves<SimpleTweener::Cubic>();
    ExpectCurves<SimpleTweener::Quart>();
    ExpectCurves<SimpleTweener::Quint>();
    ExpectCurves<SimpleTweener::Expo>();
    ExpectCurves<SimpleTweener::Circ>();
    ExpectCurves<SimpleTweener::Sine>();
    ExpectCurves<SimpleTweener::Back>();
    ExpectCurves<SimpleTweener::Elastic>();
    ExpectCurves<SimpleTweener::Bounce>();
}

TEST(SimpleTweener, Values)
{
    EXPECT_EQ(SimpleTweener::Quad::In(0.5f, 0, 10, 1), 2.5f);
    EXPECT_EQ(SimpleTweener::Quad::Out(0.5f, 0, 10, 1), 7.5f);
    EXPECT_EQ(SimpleTweener::Quad::Out(0.16f, 1, 3, 1.5f), 1.60586667f) << "to the last bit, for battles repeat";
    // Half the time to the fifth power is 1/32, times 32.
    EXPECT_FLOAT_EQ(SimpleTweener::Quint::In(1, 0, 32, 2), 1);
    EXPECT_FLOAT_EQ(SimpleTweener::Quart::InOut(0.5f, 0, 16, 2), 0.5f);
    EXPECT_FLOAT_EQ(SimpleTweener::Expo::In(1, 0, 32, 2), 1);
    EXPECT_FLOAT_EQ(SimpleTweener::Circ::In(1, 0, 1, 2), 1 - std::sqrt(0.75f));
    EXPECT_FLOAT_EQ(SimpleTweener::Sine::Out(1, 0, 1, 2), std::sqrt(0.5f));
    // The result is about -0.70: this curve first swings back below its start.
    EXPECT_FLOAT_EQ(SimpleTweener::Back::In(0.5f, 0, 8, 1), 2.70158f - 2 * 1.70158f);
    EXPECT_FLOAT_EQ(SimpleTweener::Bounce::Out(0.5f, 0, 1, 1), 0.765625f);
    // Three tenths of a second after the start, one period has gone by.
    EXPECT_NEAR(SimpleTweener::Elastic::Out(0.3f, 0, 1, 1), 1 - std::exp2(-3.0), 1e-6);
    // With amplitude 2 the sine is shifted by asin(1/2). Half a period has passed, so it stands at
    // 0.5.
    EXPECT_NEAR(SimpleTweener::Elastic::Out(0.3f, 0, 1, 1, 2, 0.6f), 1 + 2 * std::exp2(-3.0) * 0.5, 1e-6);
}

TEST(SimpleTweener, SelectsByName)
{
    using Tween = SimpleTweener::Tween;
    using Ease = SimpleTweener::Ease;
    // Linear is the same function for every ease.
    EXPECT_EQ(SimpleTweener::SelectFunction(Tween::Linear, Ease::InOut), &SimpleTweener::Linear);
    EXPECT_EQ(SimpleTweener::SelectFunction(Tween::Quad, Ease::In), &SimpleTweener::Quad::In);
    EXPECT_EQ(SimpleTweener::SelectFunction(Tween::Sine, Ease::InOut), &SimpleTweener::Sine::InOut);
    // A pair without a curve gives null, as does a family out of range, so callers must check
    // before calling.
    EXPECT_EQ(SimpleTweener::SelectFunction(Tween::Quad, Ease::Linear), nullptr);
    EXPECT_EQ(SimpleTweener::SelectFunction(Tween(8), Ease::In), nullptr);
}

}
