#pragma once

#include "engine/Enumeration.h"
#include "engine/Record.h"

#include <cstdint>
#include <vector>

namespace engine {

struct CurveKey
{
    float time = 0;
    float value = 0;
    // Slopes towards the key before and the key after.
    float inTangent = 0;
    float outTangent = 0;
};
ENGINE_RECORD(CurveKey);

// What a curve does outside its keys.
ENGINE_ENUM(ECurveWrap, std::uint8_t, "engine.ECurveWrap",
            Hold = 0,  // the value of the nearest key
            Repeat,    // starts over
            SwingBack, // runs backwards, then forwards again
);

// An authored curve of a value over time: cubic between its keys, which ascend in time; 0 when it has none.
struct Curve
{
    std::vector<CurveKey> keys;
    ECurveWrap before = ECurveWrap::Hold;
    ECurveWrap after = ECurveWrap::Hold;

    // Two keys, level at both.
    static Curve EaseInOut(float startTime, float startValue, float endTime, float endValue);

    float Evaluate(float time) const;
};
ENGINE_RECORD(Curve);

}
