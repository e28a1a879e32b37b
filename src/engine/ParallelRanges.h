#pragma once

#include "engine/FunctionRef.h"

#include <cstddef>

namespace engine {

// Cuts 0 to count-1 into consecutive ranges, works them off on the thread pool and returns when all are done; then
// throws the failure of the lowest range, if any. The work must not touch game state.
void ParallelRanges(std::size_t count, std::size_t rangeSize,
                    FunctionRef<void(std::size_t begin, std::size_t end)> work);

}
