#include "net/client/CRandom.h"

#include "engine/Clock.h"
#include "engine/DateTime.h"

#include <limits>
#include <random>

namespace Ostrafell::Wirestead::NetworkCommon {
namespace {

// Seeded from the clock, so that there is no first state to which ResetGlobals could return.
std::mt19937& Generator()
{
    thread_local std::mt19937 generator(
        static_cast<std::uint32_t>(engine::Clock::Ticks() / engine::TimeSpan::TicksPerMillisecond));
    return generator;
}

}

std::int32_t CRandom::Next()
{
    return Next(0, std::numeric_limits<std::int32_t>::max());
}

std::int32_t CRandom::Next(std::int32_t min, std::int32_t max)
{
    return std::uniform_int_distribution(min, max)(Generator());
}

}
