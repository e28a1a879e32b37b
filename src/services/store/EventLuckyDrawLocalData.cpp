/*
 * Names the fields of the board's record and rebuilds a board from the server's counts.
 */
#include "services/store/EventLuckyDrawLocalData.h"

namespace Tarnwick {

ENGINE_DESCRIBE(EventLuckyDrawLocalData, "Tarnwick.EventLuckyDrawLocalData")
{
    ENGINE_MEMBERS(IsCgSkip, DrawCountWhenRequest, LastGameCount, NowLocation, ReservedLocation, IsShownGuide);
}

void EventLuckyDrawLocalData::BeginAnew(std::int32_t gameCount, std::int32_t drawCount)
{
    LastGameCount = gameCount;
    NowLocation.clear();
    // A drawCount of 3 opens places 0, 1 and 2; 0 opens none.
    for (std::int32_t place = 0; place < drawCount; ++place)
        NowLocation.insert(place);
    ReservedLocation.reset();
}

}
