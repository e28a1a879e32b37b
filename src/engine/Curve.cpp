/*
 * Evaluates a curve through timed keys by cubic Hermite interpolation. Evaluate first has Wrap
 * bring a time outside the keys into their range, then blends the two keys around it. The keys
 * must be sorted by time, since the search is binary and the range is read from the first and
 * last.
 */
#include "engine/Curve.h"

#include <algorithm>
#include <cmath>

namespace engine {

namespace {

// Moves a time outside the keys to the time between them whose value it takes.
float Wrap(float time, float start, float end, ECurveWrap wrap)
{
    const float length = end - start;
    // A single key has no length, and fmod by a period of 0 would give NaN.
    if (wrap == ECurveWrap::Hold || !(length > 0))
        return time < start ? start : end;
    const float period = wrap == ECurveWrap::SwingBack ? 2 * length : length;
    float offset = std::fmod(time - start, period);
    // fmod keeps the sign of its first argument, so times before the start come out negative.
    if (offset < 0)
        offset += period;
    // With keys from 0 to 2, a time of 2.5 becomes 1.5 when swinging back and 0.5 when repeating.
    return start + (offset > length ? period - offset : offset);
}

}

ENGINE_DESCRIBE(CurveKey, "engine.CurveKey")
{
    ENGINE_MEMBERS(time, value, inTangent, outTangent);
}

ENGINE_DESCRIBE(Curve, "engine.Curve")
{
    ENGINE_MEMBERS(keys, before, after);
}

Curve Curve::EaseInOut(float startTime, float startValue, float endTime, float endValue)
{
    return {{{startTime, startValue, 0, 0}, {endTime, endValue, 0, 0}}};
}

float Curve::Evaluate(float time) const
{
    if (keys.empty())
        return 0;
    const float start = keys.front().time;
    const float end = keys.back().time;
    if (time < start)
        time = Wrap(time, start, end, before);
    else if (time > end)
        time = Wrap(time, start, end, after);

    // Finds the first key strictly later than time, so length below is above 0 even where two keys
    // share a time.
    const auto next = std::ranges::upper_bound(keys, time, {}, &CurveKey::time);
    if (next == keys.begin())
        return keys.front().value;
    if (next == keys.end())
        return keys.back().value;
    const CurveKey& from = next[-1];
    const CurveKey& to = *next;
    const float length = to.time - from.time;
    const float t = (time - from.time) / length;
    const float t2 = t * t;
    const float t3 = t2 * t;
    // Tangents are slopes per unit of time, so they are multiplied by length to fit t, which runs
    // from 0 to 1.
    return (2 * t3 - 3 * t2 + 1) * from.value + (t3 - 2 * t2 + t) * length * from.outTangent +
           (3 * t2 - 2 * t3) * to.value + (t3 - t2) * length * to.inTangent;
}

}
