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

    static float Linear(float time, float start, float distance, float duration)
    {
        return distance * time / duration + start;
    }

private:
    // The share of the way that is behind at a share of the time, for a curve that begins slowly.
    using Rise = float (*)(float time);

    static float RiseOfQuad(float time);
    static float RiseOfCubic(float time);
    static float RiseOfQuart(float time);
    static float RiseOfQuint(float time);
    static float RiseOfExpo(float time);
    static float RiseOfCirc(float time);
    static float RiseOfSine(float time);
    static float RiseOfBounce(float time);

    // Ending slowly is beginning slowly seen backwards, and InOut puts one half of each together.
    template <Rise rise>
    struct Family
    {
        static float In(float time, float start, float distance, float duration)
        {
            return distance * rise(time / duration) + start;
        }
        static float Out(float time, float start, float distance, float duration)
        {
            return distance * (1 - rise(1 - time / duration)) + start;
        }
        static float InOut(float time, float start, float distance, float duration)
        {
            const float half = time / (duration / 2);
            return distance * (half < 1 ? rise(half) / 2 : 1 - rise(2 - half) / 2) + start;
        }
    };

public:
    using Quad = Family<RiseOfQuad>;
    using Cubic = Family<RiseOfCubic>;
    using Quart = Family<RiseOfQuart>;
    using Quint = Family<RiseOfQuint>;
    using Expo = Family<RiseOfExpo>;
    using Circ = Family<RiseOfCirc>;
    using Sine = Family<RiseOfSine>;
    using Bounce = Family<RiseOfBounce>;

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
