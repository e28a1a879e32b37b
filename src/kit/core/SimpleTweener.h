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
    using Curve = float(float time, float start, float distance, float duration);

    // Null for a pair that names no curve.
    static Curve* SelectFunction(Tween tween, Ease ease);

    static Curve Linear;

    struct Quad
    {
        static Curve In, Out, InOut;
    };
    struct Cubic
    {
        static Curve In, Out, InOut;
    };
    struct Quart
    {
        static Curve In, Out, InOut;
    };
    struct Quint
    {
        static Curve In, Out, InOut;
    };
    struct Expo
    {
        static Curve In, Out, InOut;
    };
    struct Circ
    {
        static Curve In, Out, InOut;
    };
    struct Sine
    {
        static Curve In, Out, InOut;
    };
    struct Bounce
    {
        static Curve In, Out, InOut;
    };
    // Swings back before it starts and beyond its end. An overshoot of 0 stands for 1.70158, a tenth of the distance.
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
