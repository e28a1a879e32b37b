#include "support/ManualClock.h"

#include "engine/Global.h"

#include <chrono>
#include <cmath>
#include <stdexcept>
#include <thread>

struct ManualClock::State
{
    std::int64_t ticks = 0;
    engine::DateTime utcNow{2024, 1, 1};
};

ManualClock::ManualClock()
{
    engine::ResetGlobals();
    m_state = std::make_shared<State>();
    engine::Clock::SetSource({[state = m_state] { return state->ticks; }, [state = m_state] { return state->utcNow; },
                              [](engine::DateTime) { return engine::TimeSpan(); }});
}

ManualClock::~ManualClock()
{
    engine::ResetGlobals();
}

void ManualClock::Advance(double seconds)
{
    const engine::TimeSpan span(std::llround(seconds * engine::TimeSpan::TicksPerSecond));
    m_state->ticks += span.Ticks();
    m_state->utcNow = m_state->utcNow + span;
}

void ManualClock::SetUtcNow(engine::DateTime now)
{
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

void ManualClock::RunUntil(const std::function<bool()>& condition)
{
    const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(60);
    while (!condition()) {
        if (std::chrono::steady_clock::now() > end)
            throw std::runtime_error("What the test waits for does not come");
        RunFrame();
        std::this_thread::yield();
    }
}
