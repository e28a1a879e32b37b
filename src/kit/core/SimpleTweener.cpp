#include "kit/core/SimpleTweener.h"

#include "engine/Math.h"

#include <array>
#include <cmath>

SimpleTweener::Function SimpleTweener::SelectFunction(Tween tween, Ease ease)
{
    if (tween == Tween::Linear)
        return &Linear;
    static constexpr Function functions[][3] = {
        {&Quad::In, &Quad::Out, &Quad::InOut},    {&Cubic::In, &Cubic::Out, &Cubic::InOut},
        {&Quart::In, &Quart::Out, &Quart::InOut}, {&Quint::In, &Quint::Out, &Quint::InOut},
        {&Expo::In, &Expo::Out, &Expo::InOut},    {&Circ::In, &Circ::Out, &Circ::InOut},
        {&Sine::In, &Sine::Out, &Sine::InOut},
    };
    if (tween < Tween::Quad || tween > Tween::Sine || ease < Ease::In || ease > Ease::InOut)
        return nullptr;
    return functions[static_cast<int>(tween) - 1][static_cast<int>(ease) - 1];
}

float SimpleTweener::RiseOfQuad(float time)
{
    return time * time;
}

float SimpleTweener::RiseOfCubic(float time)
{
    return time * time * time;
}

float SimpleTweener::RiseOfQuart(float time)
{
    return time * time * time * time;
}

float SimpleTweener::RiseOfQuint(float time)
{
    return time * time * time * time * time;
}

float SimpleTweener::RiseOfExpo(float time)
{
    return time == 0 ? 0 : std::exp2(10 * (time - 1));
}

float SimpleTweener::RiseOfCirc(float time)
{
    return 1 - std::sqrt(1 - time * time);
}

float SimpleTweener::RiseOfSine(float time)
{
    return 1 - std::cos(time * (engine::Pi / 2));
}

float SimpleTweener::RiseOfBounce(float time)
{
    // A ball that falls from 1 to the ground and jumps ever lower, seen backwards.
    struct Jump
    {
        float end;
        float top;
        float lift;
    };
    static constexpr std::array<Jump, 4> jumps{{
        {1 / 2.75f, 0, 0},
        {2 / 2.75f, 1.5f / 2.75f, 0.75f},
        {2.5f / 2.75f, 2.25f / 2.75f, 0.9375f},
        {1, 2.625f / 2.75f, 0.984375f},
    }};
    const float left = 1 - time;
    const Jump* jump = jumps.data();
    while (left >= jump->end && jump != &jumps.back())
        ++jump;
    const float fromTop = left - jump->top;
    return 1 - (7.5625f * fromTop * fromTop + jump->lift);
}

namespace {

float RiseOfBack(float time, float overshoot)
{
    const float amount = overshoot != 0 ? overshoot : 1.70158f;
    return time * time * ((amount + 1) * time - amount);
}

struct Swing
{
    float amplitude;
    float period;
    float phase;

    Swing(float distance, float givenAmplitude, float givenPeriod, float defaultPeriod)
        : amplitude(givenAmplitude), period(givenPeriod != 0 ? givenPeriod : defaultPeriod)
    {
        if (amplitude == 0 || amplitude < std::abs(distance)) {
            amplitude = distance;
            phase = period / 4;
        } else {
            phase = period / (2 * engine::Pi) * std::asin(distance / amplitude);
        }
    }

    // It grows by a factor of 2 to the power of `growth`.
    float At(float time, float growth) const
    {
        return amplitude * std::exp2(growth) * std::sin((time - phase) * (2 * engine::Pi) / period);
    }
};

}

float SimpleTweener::Back::In(float time, float start, float distance, float duration, float overshoot)
{
    return distance * RiseOfBack(time / duration, overshoot) + start;
}

float SimpleTweener::Back::Out(float time, float start, float distance, float duration, float overshoot)
{
    return distance * (1 - RiseOfBack(1 - time / duration, overshoot)) + start;
}

float SimpleTweener::Back::InOut(float time, float start, float distance, float duration, float overshoot)
{
    const float wider = 1.525f * (overshoot != 0 ? overshoot : 1.70158f);
    const float half = time / (duration / 2);
    return distance * (half < 1 ? RiseOfBack(half, wider) / 2 : 1 - RiseOfBack(2 - half, wider) / 2) + start;
}

float SimpleTweener::Elastic::In(float time, float start, float distance, float duration, float amplitude, float period)
{
    if (time == 0 || time == duration)
        return time == 0 ? start : start + distance;
    const Swing swing(distance, amplitude, period, duration * 0.3f);
    return start - swing.At(time - duration, 10 * (time / duration - 1));
}

float SimpleTweener::Elastic::Out(float time, float start, float distance, float duration, float amplitude,
                                  float period)
{
    if (time == 0 || time == duration)
        return time == 0 ? start : start + distance;
    const Swing swing(distance, amplitude, period, duration * 0.3f);
    return swing.At(time, -10 * time / duration) + distance + start;
}

float SimpleTweener::Elastic::InOut(float time, float start, float distance, float duration, float amplitude,
                                    float period)
{
    if (time == 0 || time == duration)
        return time == 0 ? start : start + distance;
    const Swing swing(distance, amplitude, period, duration * 0.45f);
    const float fromMiddle = time / (duration / 2) - 1;
    if (fromMiddle < 0)
        return start - swing.At(fromMiddle * duration, 10 * fromMiddle) / 2;
    return swing.At(fromMiddle * duration, -10 * fromMiddle) / 2 + distance + start;
}
