#pragma once

#include "engine/DateTime.h"

#include <cstdint>
#include <functional>

namespace engine {

// Where all clocks come from. Tests replace it.
struct ClockSource
{
    std::function<std::int64_t()> ticks;           // monotonic, 100 ns
    std::function<DateTime()> utcNow;              // the device's calendar clock
    std::function<TimeSpan(DateTime)> localOffset; // what local time is ahead of UTC at that moment
};

class Clock
{
public:
    static DateTime UtcNow();
    static DateTime ToLocal(DateTime utc);
    static std::int64_t Ticks();

    static void SetSource(ClockSource source);
};

// The times of the main loop, in seconds. Now, Delta, UnscaledDelta and Smoothed are constant within a frame.
class Time
{
public:
    // Since the start; runs on during pause and scaling.
    static double Real();
    // Scaled frame time; stands still while the application is paused.
    static double Now();
    static double Delta();
    // The true length of the last frame.
    static double UnscaledDelta();
    // Follows the frame length with a fifth of the difference per frame, scaled. The game's step loops run on it.
    static double Smoothed();

    static double Scale();
    static void SetScale(double scale);
    // While a mode has the FixedSteps: the length of its step under way, else of its last one that was no pause.
    static double FixedStep();
    static void SetFixedStep(double seconds);

    // A test's way to give the next frames a smoothed time of its own; a negative value ends it.
    static void OverrideSmoothed(double seconds);

private:
    friend class Loop;
    struct State;
    static State& Current();
    static void BeginFrame();
};

}
