#include "kit/core/SimpleTweener.h"

#include "engine/Math.h"

#include <array>
#include <cmath>

namespace {

constexpr float HalfPi = 1.5707964f;
constexpr float TwoPi = 6.2831855f;

// The first half of the time runs from 0 to 1, the second from 1 to 2.
float Halves(float time, float duration)
{
    return time / (duration / 2);
}

}

float SimpleTweener::Linear(float time, float start, float distance, float duration)
{
    return distance * time / duration + start;
}

float SimpleTweener::Quad::In(float time, float start, float distance, float duration)
{
    const float u = time / duration;
    return distance * (u * u) + start;
}

float SimpleTweener::Quad::Out(float time, float start, float distance, float duration)
{
    const float u = time / duration;
    return -distance * u * (u - 2) + start;
}

float SimpleTweener::Quad::InOut(float time, float start, float distance, float duration)
{
    const float h = Halves(time, duration);
    if (h < 1)
        return distance / 2 * (h * h) + start;
    return -distance / 2 * ((h - 1) * (h - 3) - 1) + start;
}

float SimpleTweener::Cubic::In(float time, float start, float distance, float duration)
{
    const float u = time / duration;
    return distance * (u * u * u) + start;
}

float SimpleTweener::Cubic::Out(float time, float start, float distance, float duration)
{
    const float v = time / duration - 1;
    return distance * (v * v * v + 1) + start;
}

float SimpleTweener::Cubic::InOut(float time, float start, float distance, float duration)
{
    const float h = Halves(time, duration);
    if (h < 1)
        return distance / 2 * (h * h * h) + start;
    const float v = h - 2;
    return distance / 2 * (v * v * v + 2) + start;
}

float SimpleTweener::Quart::In(float time, float start, float distance, float duration)
{
    const float u = time / duration;
    return distance * (u * u * u * u) + start;
}

float SimpleTweener::Quart::Out(float time, float start, float distance, float duration)
{
    const float v = time / duration - 1;
    return -distance * (v * v * v * v - 1) + start;
}

float SimpleTweener::Quart::InOut(float time, float start, float distance, float duration)
{
    const float h = Halves(time, duration);
    if (h < 1)
        return distance / 2 * (h * h * h * h) + start;
    const float v = h - 2;
    return -distance / 2 * (v * v * v * v - 2) + start;
}

float SimpleTweener::Quint::In(float time, float start, float distance, float duration)
{
    const float u = time / duration;
    return distance * (u * u * u * u * u) + start;
}

float SimpleTweener::Quint::Out(float time, float start, float distance, float duration)
{
    const float v = time / duration - 1;
    return distance * (v * v * v * v * v + 1) + start;
}

float SimpleTweener::Quint::InOut(float time, float start, float distance, float duration)
{
    const float h = Halves(time, duration);
    if (h < 1)
        return distance / 2 * (h * h * h * h * h) + start;
    const float v = h - 2;
    return distance / 2 * (v * v * v * v * v + 2) + start;
}

float SimpleTweener::Expo::In(float time, float start, float distance, float duration)
{
    if (time == 0)
        return start;
    return distance * std::exp2(10 * (time / duration - 1)) + start;
}

float SimpleTweener::Expo::Out(float time, float start, float distance, float duration)
{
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
    const float h = Halves(time, duration);
    if (h < 1)
        return distance / 2 * std::exp2(10 * (h - 1)) + start;
    return distance / 2 * (2 - std::exp2(-10 * (h - 1))) + start;
}

float SimpleTweener::Circ::In(float time, float start, float distance, float duration)
{
    const float u = time / duration;
    return -distance * (std::sqrt(1 - u * u) - 1) + start;
}

float SimpleTweener::Circ::Out(float time, float start, float distance, float duration)
{
    const float v = time / duration - 1;
    return distance * std::sqrt(1 - v * v) + start;
}

float SimpleTweener::Circ::InOut(float time, float start, float distance, float duration)
{
    const float h = Halves(time, duration);
    if (h < 1)
        return -distance / 2 * (std::sqrt(1 - h * h) - 1) + start;
    const float v = h - 2;
    return distance / 2 * (std::sqrt(1 - v * v) + 1) + start;
}

float SimpleTweener::Sine::In(float time, float start, float distance, float duration)
{
    return distance - distance * std::cos(time / duration * HalfPi) + start;
}

float SimpleTweener::Sine::Out(float time, float start, float distance, float duration)
{
    return distance * std::sin(time / duration * HalfPi) + start;
}

float SimpleTweener::Sine::InOut(float time, float start, float distance, float duration)
{
    return -distance / 2 * (std::cos(engine::Pi * time / duration) - 1) + start;
}

float SimpleTweener::Bounce::In(float time, float start, float distance, float duration)
{
    return distance - Out(duration - time, 0, distance, duration) + start;
}

float SimpleTweener::Bounce::Out(float time, float start, float distance, float duration)
{
    struct Arc
    {
        float end;
        float top;
        float lift;
    };
    static constexpr std::array<Arc, 4> arcs{{
        {1 / 2.75f, 0, 0},
        {2 / 2.75f, 1.5f / 2.75f, 0.75f},
        {2.5f / 2.75f, 2.25f / 2.75f, 0.9375f},
        {INFINITY, 2.625f / 2.75f, 0.984375f},
    }};
    const float u = time / duration;
    const Arc* arc = arcs.data();
    while (u >= arc->end)
        ++arc;
    const float v = u - arc->top;
    return distance * (7.5625f * v * v + arc->lift) + start;
}

float SimpleTweener::Bounce::InOut(float time, float start, float distance, float duration)
{
    if (time < duration / 2)
        return (distance - Out(duration - time * 2, 0, distance, duration)) * 0.5f + start;
    return Out(time * 2 - duration, 0, distance, duration) * 0.5f + distance * 0.5f + start;
}

namespace {

float OvershootOrDefault(float overshoot)
{
    return overshoot != 0 ? overshoot : 1.70158f;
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
            phase = period / TwoPi * std::asin(distance / amplitude);
        }
    }

    float At(float time) const { return std::sin((time - phase) * TwoPi / period); }
};

}

float SimpleTweener::Back::In(float time, float start, float distance, float duration, float overshoot)
{
    const float s = OvershootOrDefault(overshoot);
    const float u = time / duration;
    return distance * (u * u) * ((s + 1) * u - s) + start;
}

float SimpleTweener::Back::Out(float time, float start, float distance, float duration, float overshoot)
{
    const float s = OvershootOrDefault(overshoot);
    const float v = time / duration - 1;
    return distance * (v * v * ((s + 1) * v + s) + 1) + start;
}

float SimpleTweener::Back::InOut(float time, float start, float distance, float duration, float overshoot)
{
    const float s = OvershootOrDefault(overshoot) * 1.525f;
    const float h = Halves(time, duration);
    if (h < 1)
        return distance / 2 * (h * h * ((s + 1) * h - s)) + start;
    const float v = h - 2;
    return distance / 2 * (v * v * ((s + 1) * v + s) + 2) + start;
}

float SimpleTweener::Elastic::In(float time, float start, float distance, float duration, float amplitude, float period)
{
    const float u = time / duration;
    if (time == 0)
        return start;
    if (u == 1)
        return start + distance;
    const Swing swing(distance, amplitude, period, duration * 0.3f);
    const float v = u - 1;
    return -(swing.amplitude * std::exp2(10 * v) * swing.At(v * duration)) + start;
}

float SimpleTweener::Elastic::Out(float time, float start, float distance, float duration, float amplitude,
                                  float period)
{
    const float u = time / duration;
    if (time == 0)
        return start;
    if (u == 1)
        return start + distance;
    const Swing swing(distance, amplitude, period, duration * 0.3f);
    return swing.amplitude * std::exp2(-10 * u) * swing.At(u * duration) + distance + start;
}

float SimpleTweener::Elastic::InOut(float time, float start, float distance, float duration, float amplitude,
                                    float period)
{
    const float h = Halves(time, duration);
    if (time == 0)
        return start;
    if (h == 2)
        return start + distance;
    const Swing swing(distance, amplitude, period, duration * 0.45f);
    const float v = h - 1;
    if (h < 1)
        return -0.5f * (swing.amplitude * std::exp2(10 * v) * swing.At(v * duration)) + start;
    return 0.5f * (swing.amplitude * std::exp2(-10 * v) * swing.At(v * duration)) + distance + start;
}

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
