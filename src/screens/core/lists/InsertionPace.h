#pragma once

#include "engine/Record.h"

#include <cstdint>

namespace Tarnwick::UI {

// How an InsertingList fills; authored as its member "pace".
struct InsertionPace
{
    std::int32_t slowToFastCount = 10; // more entries than this come at the fast pace
    float slowDelay = 0.1f;            // seconds after each entry
    float fastDelay = 0.03f;
    float cancleDelay = 0.3f; // seconds, handed to the completion action
    bool useSkip = true;      // a tap anywhere brings all the rest
    bool followsLast = false; // the list scrolls to each new entry
};
ENGINE_RECORD(InsertionPace);

}
