#pragma once

#include "engine/Math.h"

// Faulty data can send a shot where all distances are infinite or no numbers. No actor may be put there.
inline bool IsWithinWorldLimit(engine::Vector3 place)
{
    constexpr float Limit = 1e5f; // from the origin
    return place.Length() < Limit;
}
