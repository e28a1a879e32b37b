#pragma once

#include "engine/OrderedMap.h"
#include "engine/Record.h"

#include <cstdint>
#include <optional>

namespace Tarnwick {

// The lucky draw's board. The server only counts the draws; which places they opened is the device's to remember.
struct EventLuckyDrawLocalData
{
    bool IsCgSkip = false;                  // no animation of the draw
    std::int32_t DrawCountWhenRequest = -1; // of the request in flight; -1: none
    std::int32_t LastGameCount = 0;         // the server's number of this board
    engine::OrderedSet<std::int32_t> NowLocation;
    std::optional<engine::OrderedSet<std::int32_t>> ReservedLocation; // open once the request in flight is answered
    bool IsShownGuide = false;

    // A board of which only the number of draws is known: the first places are open.
    void BeginAnew(std::int32_t gameCount, std::int32_t drawCount);

    static EventLuckyDrawLocalData Default() { return {}; }
};
ENGINE_RECORD(EventLuckyDrawLocalData);

}
