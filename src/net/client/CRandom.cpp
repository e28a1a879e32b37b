/*
 * Draws evenly distributed integers from one Mersenne Twister per thread id, made at the first
 * draw and kept in a shared map.
 */
#include "net/client/CRandom.h"

#include "engine/Clock.h"
#include "engine/DateTime.h"
#include "engine/Global.h"

#include <limits>
#include <map>
#include <mutex>
#include <random>
#include <thread>

namespace Ostrafell::Wirestead::NetworkCommon {
namespace {

struct Generators
{
    std::mutex mutex;
    std::map<std::thread::id, std::mt19937> ofThreads;
};

engine::Global<Generators> s_generators;

std::mt19937& Generator()
{
    const auto seed = static_cast<std::uint32_t>(engine::Clock::Ticks() / engine::TimeSpan::TicksPerMillisecond);
    // Guards the map alone. The returned reference stays valid without the lock, since inserting
    // into a map does not move its other elements.
    const std::lock_guard lock(s_generators->mutex);
    // The seed counts only at the first draw; later calls find the generator and leave its state
    // alone.
    return s_generators->ofThreads.try_emplace(std::this_thread::get_id(), seed).first->second;
}

}

std::int32_t CRandom::Next()
{
    return Next(0, std::numeric_limits<std::int32_t>::max());
}

std::int32_t CRandom::Next(std::int32_t min, std::int32_t max)
{
    // Min must not be above max, which the distribution requires.
    return std::uniform_int_distribution(min, max)(Generator());
}

}
