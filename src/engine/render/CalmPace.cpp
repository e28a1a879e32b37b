/*
 * Compares the clock with its value one frame ago, and keeps no state per caller.
 */
#include "engine/render/CalmPace.h"

#include "engine/Clock.h"
#include "engine/FixedSteps.h"
#include "engine/render/Input.h"

#include <cmath>

namespace engine {

bool CalmPace::IsDue(float timesPerSecond)
{
    constexpr double SecondsUntilCalm = 1.5;
    if (timesPerSecond <= 0 || Input::SecondsSinceLast() < SecondsUntilCalm || FixedSteps::IsTaken())
        return true;
    const double now = Time::Now();
    // At 10 times a second, a frame from 0.98 to 1.02 seconds goes from 9 to 10 and is due.
    return std::floor(now * timesPerSecond) != std::floor((now - Time::Delta()) * timesPerSecond);
}

}
