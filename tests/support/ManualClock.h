#pragma once

#include "engine/Clock.h"
#include "engine/Loop.h"

#include <functional>
#include <memory>

// Puts all clocks into the test's hand. Make it first in a test: it begins with a fresh process.
class ManualClock
{
public:
    ManualClock();
    ~ManualClock();

    void Advance(double seconds);
    void SetUtcNow(engine::DateTime now);

    // Advances the clocks, then runs one frame.
    void RunFrame(double seconds = 0.02);
    void RunFrames(int count, double seconds = 0.02);
    // For what other threads do, like a loopback server: frames until it has come. The longer an answer takes, the less
    // game time passes meanwhile, down to the real pace. Throws after a minute of its own work and pauses: a machine
    // that has other things to do may take longer.
    void RunUntil(const std::function<bool()>& condition, double frameSeconds = 0.02);

private:
    struct State;
    std::shared_ptr<State> m_state;
};
