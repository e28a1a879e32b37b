/*
 * Computes a value on an easing curve from the time passed, the start value, the distance to
 * travel (not the end value) and the duration. SelectFunction hands out the curves from Linear to
 * Sine; Bounce, Back and Elastic are not in its table. No curve clamps the time, so callers keep
 * it between 0 and the duration, and the duration above 0.
 */
#include "kit/core/SimpleTweener.h"

#include "engine/Math.h"

#include <cmath>

// The battle moves things along these curves and must repeat bit for bit: the order of the operations belongs to them.

namespace {

constexpr float Pi = engine::Pi;

// Multiplies step by step, as the result of std::pow may differ between libraries in the last
// bits. The curves pass exponents from 2 to 5; one below 1 would return the base itself.
float Power(float base, int exponent)
{
    float power = base;
    for (int factor = 1; factor < exponent; ++factor)
        power *= base;
    return power;
}

}

// Null when the pair has no curve, so check the result before calling it. Linear is returned
// whatever the ease is.
SimpleTweener::Curve* SimpleTweener::SelectFunction(Tween tween, Ease ease)
{
    if (tween == Tween::Linear)
        return &Linear;
    // Rows follow the numbers of Tween from Quad = 1, columns those of Ease from In = 1, hence the
    // two subtractions below. A new row has to match its number, and the range check has to
    // include it.
    static constexpr Curve* curves[][3] = {
        {&Quad::In, &Quad::Out, &Quad::InOut},    {&Cubic::In, &Cubic::Out, &Cubic::InOut},
        {&Quart::In, &Quart::Out, &Quart::InOut}, {&Quint::In, &Quint::Out, &Quint::InOut},
        {&Expo::In, &Expo::Out, &Expo::InOut},    {&Circ::In, &Circ::Out, &Circ::InOut},
        {&Sine::In, &Sine::Out, &Sine::InOut},
    };
    // Has to come before the indexing: a value outside these ranges would read beyond the table.
    if (tween < Tween::Quad || tween > Tween::Sine || ease < Ease::In || ease > Ease::InOut)
        return nullptr;
    return curves[static_cast<int>(tween) - 1][static_cast<int>(ease) - 1];
}

float SimpleTweener::Linear(float time, float start, float distance, float duration)
{
    // From 5 over a distance of 10, time 1 of 4 gives 10 * 1 / 4 + 5 = 7.5.
    return distance * time / duration + start;
}

float SimpleTweener::Quad::In(float time, float start, float distance, float duration)
{
    const float part = time / duration;
    return distance * Power(part, 2) + start;
}

float SimpleTweener::Quad::Out(float time, float start, float distance, float duration)
{
    const float part = time / duration;
    // Equals distance * (1 - (1 - part)^2): at half time -0.5 * (0.5 - 2) gives 0.75 of the
    // distance.
    return -distance * part * (part - 2) + start;
}

float SimpleTweener::Quad::InOut(float time, float start, float distance, float duration)
{
    // Runs from 0 to 2, with 1 at half time, so that each branch covers one half of the distance.
    const float half = time / (duration / 2);
    if (half < 1)
        return distance / 2 * Power(half, 2) + start;
    // At 1 the outer bracket is -1 and gives distance / 2, where the first branch ends; at 2 it is
    // -2 and gives the whole distance.
    return -(distance / 2) * ((half - 1) * (half - 3) - 1) + start;
}

float SimpleTweener::Cubic::In(float time, float start, float distance, float duration)
{
    const float part = time / duration;
    return distance * Power(part, 3) + start;
}

float SimpleTweener::Cubic::Out(float time, float start, float distance, float duration)
{
    // Runs from -1 to 0. An odd power keeps the minus sign, so 1 is added below: at half time
    // -0.125 + 1 gives 0.875 of the distance.
    const float left = time / duration - 1;
    return distance * (Power(left, 3) + 1) + start;
}

float SimpleTweener::Cubic::InOut(float time, float start, float distance, float duration)
{
    const float half = time / (duration / 2);
    if (half < 1)
        return distance / 2 * Power(half, 3) + start;
    // Shifts the second half to -1 to 0. The bracket below then goes from 1 to 2, that is from
    // half the distance to all of it.
    const float left = half - 2;
    return distance / 2 * (Power(left, 3) + 2) + start;
}

float SimpleTweener::Quart::In(float time, float start, float distance, float duration)
{
    const float part = time / duration;
    return distance * Power(part, 4) + start;
}

float SimpleTweener::Quart::Out(float time, float start, float distance, float duration)
{
    const float left = time / duration - 1;
    // An even power drops the sign of left, so the bracket is negated instead: at half time
    // -(0.0625 - 1) gives 0.9375 of the distance.
    return -distance * (Power(left, 4) - 1) + start;
}

float SimpleTweener::Quart::InOut(float time, float start, float distance, float duration)
{
    const float half = time / (duration / 2);
    if (half < 1)
        return distance / 2 * Power(half, 4) + start;
    const float left = half - 2;
    // The bracket goes from 1 - 2 = -1 to -2, and the minus in front turns this into half and
    // whole distance.
    return -(distance / 2) * (Power(left, 4) - 2) + start;
}

float SimpleTweener::Quint::In(float time, float start, float distance, float duration)
{
    const float part = time / duration;
    return distance * Power(part, 5) + start;
}

float SimpleTweener::Quint::Out(float time, float start, float distance, float duration)
{
    const float left = time / duration - 1;
    // Odd power, so the same form as in Cubic::Out; at half time -0.03125 + 1 gives 0.96875.
    return distance * (Power(left, 5) + 1) + start;
}

float SimpleTweener::Quint::InOut(float time, float start, float distance, float duration)
{
    const float half = time / (duration / 2);
    if (half < 1)
        return distance / 2 * Power(half, 5) + start;
    const float left = half - 2;
    return distance / 2 * (Power(left, 5) + 2) + start;
}

float SimpleTweener::Expo::In(float time, float start, float distance, float duration)
{
    // The formula gives 2^-10 at time 0, so without this line the curve would begin 1/1024 of the
    // distance away from start.
    if (time == 0)
        return start;
    return distance * std::exp2(10 * (time / duration - 1)) + start;
}

float SimpleTweener::Expo::Out(float time, float start, float distance, float duration)
{
    // Likewise, the formula stops 1/1024 of the distance short of the end. The comparison is
    // exact: a time just before the duration still goes through the formula.
    if (time == duration)
        return start + distance;
    return distance * (1 - std::exp2(-10 * time / duration)) + start;
}

float SimpleTweener::Expo::InOut(float time, float start, float distance, float duration)
{
    if (time == 0)
        return start;
    if (time == duration)
        return start + distance;
    // The exact ends are dealt with above. At half = 1 both formulas give distance / 2, as 2^0 and
    // 2 - 2^0 are both 1.
    const float half = time / (duration / 2);
    if (half < 1)
        return distance / 2 * std::exp2(10 * (half - 1)) + start;
    return distance / 2 * (2 - std::exp2(-10 * (half - 1))) + start;
}

float SimpleTweener::Circ::In(float time, float start, float distance, float duration)
{
    const float part = time / duration;
    // A quarter circle: at part 0.6 the root of 1 - 0.36 is 0.8, which gives 0.2 of the distance.
    // A part above 1 would put a negative number under the root and give NaN.
    return -distance * (std::sqrt(1 - Power(part, 2)) - 1) + start;
}

float SimpleTweener::Circ::Out(float time, float start, float distance, float duration)
{
    const float left = time / duration - 1;
    // The same circle from the other end: at 0.4 of the duration left is -0.6, and the root gives
    // 0.8 of the distance.
    return distance * std::sqrt(1 - Power(left, 2)) + start;
}

float SimpleTweener::Circ::InOut(float time, float start, float distance, float duration)
{
    const float half = time / (duration / 2);
    if (half < 1)
        return -(distance / 2) * (std::sqrt(1 - Power(half, 2)) - 1) + start;
    const float left = half - 2;
    return distance / 2 * (std::sqrt(1 - Power(left, 2)) + 1) + start;
}

float SimpleTweener::Sine::In(float time, float start, float distance, float duration)
{
    // The cosine falls from 1 to 0 over a quarter turn, so what is subtracted shrinks from the
    // whole distance to nothing.
    return distance - distance * std::cos(time / duration * (Pi / 2)) + start;
}

float SimpleTweener::Sine::Out(float time, float start, float distance, float duration)
{
    return distance * std::sin(time / duration * (Pi / 2)) + start;
}

float SimpleTweener::Sine::InOut(float time, float start, float distance, float duration)
{
    // Half a turn takes the cosine from 1 to -1 and the bracket from 0 to -2.
    return -(distance / 2) * (std::cos(Pi * time / duration) - 1) + start;
}

float SimpleTweener::Bounce::In(float time, float start, float distance, float duration)
{
    // Out mirrored in time and distance. The inner call gets a start of 0, as start is added here.
    return distance - Out(duration - time, 0, distance, duration) + start;
}

float SimpleTweener::Bounce::Out(float time, float start, float distance, float duration)
{
    const float part = time / duration;
    // Four parabolas, which end at 1, 2, 2.5 and 2.75 parts of 2.75. 7.5625 is 2.75 squared, so
    // the first reaches the full distance at 1 / 2.75. The others start and end at the full
    // distance and dip to 0.75, 0.9375 and 0.984375 of it in the middle of their stretch.
    if (part < 1 / 2.75f)
        return distance * 7.5625f * Power(part, 2) + start;
    if (part < 2 / 2.75f)
        return distance * (7.5625f * Power(part - 1.5f / 2.75f, 2) + 0.75f) + start;
    if (part < 2.5f / 2.75f)
        return distance * (7.5625f * Power(part - 2.25f / 2.75f, 2) + 0.9375f) + start;
    return distance * (7.5625f * Power(part - 2.625f / 2.75f, 2) + 0.984375f) + start;
}

float SimpleTweener::Bounce::InOut(float time, float start, float distance, float duration)
{
    // In at double speed over half the distance, then Out over the other half; at half time Out
    // begins at 0 and leaves distance * 0.5.
    if (time < duration / 2)
        return (distance - Out(duration - 2 * time, 0, distance, duration)) * 0.5f + start;
    return Out(2 * time - duration, 0, distance, duration) * 0.5f + distance * 0.5f + start;
}

namespace {

float OvershootOr(float overshoot)
{
    // 0 stands for "not given", so a curve without overshoot can't be asked for this way. The
    // default makes Back::In and Back::Out swing past by about 10% of the distance.
    return overshoot != 0 ? overshoot : 1.70158f;
}

// The sine wave that the Elastic curves damp. The phase is chosen so that amplitude * Sine(0) is
// -distance; this makes Elastic::Out begin at start and Elastic::In arrive at start + distance.
struct Swing
{
    float amplitude;
    float period;
    float phase;

    Swing(float distance, float givenAmplitude, float givenPeriod, float defaultPeriod)
        : amplitude(givenAmplitude), period(givenPeriod != 0 ? givenPeriod : defaultPeriod)
    {
        // An amplitude below the distance would take asin out of its range and give NaN, so the
        // distance replaces it, with its sign. asin(1) is a quarter turn, hence period / 4. The
        // test for 0 also keeps a distance of 0 from dividing 0 by 0.
        if (amplitude == 0 || amplitude < std::abs(distance)) {
            amplitude = distance;
            phase = period / 4;
        } else {
            phase = period / (2 * Pi) * std::asin(distance / amplitude);
        }
    }

    float Sine(float time) const { return std::sin((time - phase) * (2 * Pi) / period); }
};

}

float SimpleTweener::Back::In(float time, float start, float distance, float duration, float overshoot)
{
    const float amount = OvershootOr(overshoot);
    const float part = time / duration;
    // The last bracket is negative until part reaches amount / (amount + 1), about 0.63 with the
    // default, so the value first moves away from the target.
    return distance * Power(part, 2) * ((amount + 1) * part - amount) + start;
}

float SimpleTweener::Back::Out(float time, float start, float distance, float duration, float overshoot)
{
    const float amount = OvershootOr(overshoot);
    const float left = time / duration - 1;
    // Mirrors In: with the default the value is beyond the target from about 0.37 of the duration
    // and comes back to it at the end.
    return distance * (Power(left, 2) * ((amount + 1) * left + amount) + 1) + start;
}

float SimpleTweener::Back::InOut(float time, float start, float distance, float duration, float overshoot)
{
    // Each half covers just half the distance, so the overshoot is enlarged: the default becomes
    // about 2.595, which keeps the swing near 10% of the whole distance.
    const float amount = 1.525f * OvershootOr(overshoot);
    const float half = time / (duration / 2);
    if (half < 1)
        return distance / 2 * Power(half, 2) * ((amount + 1) * half - amount) + start;
    const float left = half - 2;
    return distance / 2 * (Power(left, 2) * ((amount + 1) * left + amount) + 2) + start;
}

float SimpleTweener::Elastic::In(float time, float start, float distance, float duration, float amplitude, float period)
{
    const float part = time / duration;
    // Both ends are returned exactly, since the damped wave has not quite died out at 2^-10.
    if (time == 0 || part == 1)
        return time == 0 ? start : start + distance;
    // Without a given period one swing takes 0.3 of the duration, so a little over three fit in.
    const Swing swing(distance, amplitude, period, duration * 0.3f);
    const float left = part - 1;
    return -(swing.amplitude * std::exp2(10 * left) * swing.Sine(left * duration)) + start;
}

float SimpleTweener::Elastic::Out(float time, float start, float distance, float duration, float amplitude,
                                  float period)
{
    const float part = time / duration;
    if (time == 0 || part == 1)
        return time == 0 ? start : start + distance;
    const Swing swing(distance, amplitude, period, duration * 0.3f);
    return swing.amplitude * std::exp2(-10 * part) * swing.Sine(part * duration) + distance + start;
}

float SimpleTweener::Elastic::InOut(float time, float start, float distance, float duration, float amplitude,
                                    float period)
{
    const float half = time / (duration / 2);
    if (time == 0 || half == 2)
        return time == 0 ? start : start + distance;
    const Swing swing(distance, amplitude, period, duration * 0.45f);
    // Runs from -1 to 1: the wave grows up to half time and fades after it. At 0 both formulas
    // give distance / 2, as amplitude * Sine(0) is -distance.
    const float left = half - 1;
    if (half < 1)
        return -0.5f * swing.amplitude * std::exp2(10 * left) * swing.Sine(left * duration) + start;
    return 0.5f * swing.amplitude * std::exp2(-10 * left) * swing.Sine(left * duration) + distance + start;
}
