/*
 * Gives the engine a time source that moves when the test says so, and runs frames of the engine's
 * loop on it. Both the making and the end of a clock reset the global state, so one has to be gone
 * before the next is made. RunUntil alone also looks at real time, because it waits for other
 * threads.
 */
#include "support/ManualClock.h"

#include "engine/Global.h"
#include "engine/net/HttpConnection.h"

#include <algorithm>
#include <chrono>
#include <cmath>
#include <ctime>
#include <stdexcept>
#include <thread>

namespace {

// Those of the calling thread.
double ProcessorSeconds()
{
    timespec time{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) * 1e-9;
}

}

struct ManualClock::State
{
    std::int64_t ticks = 0;
    engine::DateTime utcNow{2024, 1, 1};
};

ManualClock::ManualClock()
{
    engine::ResetGlobals();
    m_state = std::make_shared<State>();
    // The functions share ownership of the state, so they stay valid even if the source is asked
    // after the clock is gone.
    engine::Clock::SetSource({[state = m_state] { return state->ticks; }, [state = m_state] { return state->utcNow; },
                              [](engine::DateTime) { return engine::TimeSpan(); }});
}

ManualClock::~ManualClock()
{
    engine::ResetGlobals();
}

void ManualClock::Advance(double seconds)
{
    // Rounded to whole ticks, since a product of floating-point numbers can fall just short of
    // one. Both clocks move by the same span.
    const engine::TimeSpan span(std::llround(seconds * engine::TimeSpan::TicksPerSecond));
    m_state->ticks += span.Ticks();
    m_state->utcNow = m_state->utcNow + span;
}

void ManualClock::SetUtcNow(engine::DateTime now)
{
    // The ticks stay as they are, so a jump in the date does not count as elapsed time.
    m_state->utcNow = now;
}

void ManualClock::RunFrame(double seconds)
{
    Advance(seconds);
    engine::Loop::Instance().RunFrame();
}

void ManualClock::RunFrames(int count, double seconds)
{
    for (int frame = 0; frame < count; ++frame)
        RunFrame(seconds);
}

void ManualClock::RunUntil(const std::function<bool()>& condition, double frameSeconds)
{
    constexpr double Longest = 60;
    constexpr int FramesToRealPace = 400;
    const double begin = ProcessorSeconds();
    double paused = 0;
    for (int waits = 0; !condition();) {
        if (ProcessorSeconds() - begin + paused > Longest)
            throw std::runtime_error("What the test waits for does not come");
        RunFrame(frameSeconds);
        // The pause grows while a connection is busy: with frames of 0.02 seconds, the 100th in a
        // row is followed by 0.005 seconds and the 400th and later ones by the full 0.02. A frame
        // that finds none busy sets it back to nothing.
        waits = engine::HttpConnection::IsAnyBusy() ? std::min(waits + 1, FramesToRealPace) : 0;
        const double pause = frameSeconds * waits / FramesToRealPace;
        paused += pause;
        if (waits > 0)
            std::this_thread::sleep_for(std::chrono::duration<double>(pause));
        else
            std::this_thread::yield();
    }
}
