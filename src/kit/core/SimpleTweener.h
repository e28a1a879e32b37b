#pragma once

#include <cstdint>

// Easing curves: the value at `time` on the way from `start` to `start + distance` within `duration`. Beyond its ends a
// curve goes on as its formula does.
class SimpleTweener
{
public:
    enum class Tween : std::int32_t
    {
        Linear,
        Quad,
        Cubic,
        Quart,
        Quint,
        Expo,
        Circ,
        Sine
    };
    enum class Ease : std::int32_t
    {
        Linear,
        In,
        Out,
        InOut
    };
    using Function = float (*)(float time, float start, float distance, float duration);

    // Null for a pair that names no curve.
    static Function SelectFunction(Tween tween, Ease ease);

    static float Linear(float time, float start, float distance, float duration);

    struct Quad
    {
        static float In(float time, float start, float distance, float duration);
        static float Out(float time, float start, float distance, float duration);
        static float InOut(float time, float start, float distance, float duration);
    };
    struct Cubic
    {
        static float In(float time, float start, float distance, float duration);
        static float Out(float time, float start, float distance, float duration);
        static float InOut(float time, float start, float distance, float duration);
    };
    struct Quart
    {
        static float In(float time, float start, float distance, float duration);
        static float Out(float time, float start, float distance, float duration);
        static float InOut(float time, float start, float distance, float duration);
    };
    struct Quint
    {
        static float In(float time, float start, float distance, float duration);
        static float Out(float time, float start, float distance, float duration);
        static float InOut(float time, float start, float distance, float duration);
    };
    struct Expo
    {
        static float In(float time, float start, float distance, float duration);
        static float Out(float time, float start, float distance, float duration);
        static float InOut(float time, float start, float distance, float duration);
    };
    struct Circ
    {
        static float In(float time, float start, float distance, float duration);
        static float Out(float time, float start, float distance, float duration);
        static float InOut(float time, float start, float distance, float duration);
    };
    struct Sine
    {
        static float In(float time, float start, float distance, float duration);
        static float Out(float time, float start, float distance, float duration);
        static float InOut(float time, float start, float distance, float duration);
    };
    struct Bounce
    {
        static float In(float time, float start, float distance, float duration);
        static float Out(float time, float start, float distance, float duration);
        static float InOut(float time, float start, float distance, float duration);
    };

    // Overshoots; 0 stands for 1.70158, which is a tenth of the distance.
    struct Back
    {
        static float In(float time, float start, float distance, float duration, float overshoot = 0);
        static float Out(float time, float start, float distance, float duration, float overshoot = 0);
        static float InOut(float time, float start, float distance, float duration, float overshoot = 0);
    };
    // An amplitude below the distance counts as the distance. A period of 0 stands for 0.3 durations, 0.45 for InOut.
    struct Elastic
    {
        static float In(float time, float start, float distance, float duration, float amplitude = 0, float period = 0);
        static float Out(float time, float start, float distance, float duration, float amplitude = 0,
                         float period = 0);
        static float InOut(float time, float start, float distance, float duration, float amplitude = 0,
                           float period = 0);
    };
};
