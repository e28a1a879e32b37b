/*
 * Supplies the calendar and monotonic clocks and derives the main loop's frame times from them.
 * All raw readings pass through one replaceable ClockSource, so a replacement governs Clock and
 * Time alike. BeginFrame, run once per frame, turns the time since the last frame into the values
 * that the getters return until the next; Real reads the clock at every call instead.
 */
#include "engine/Clock.h"

#include "engine/Error.h"
#include "engine/FixedSteps.h"
#include "engine/Global.h"

#include <algorithm>
#include <chrono>
#include <ctime>
#include <string>
#include <utility>

namespace engine {

namespace {

using Ticks100ns = std::chrono::duration<std::int64_t, std::ratio<1, TimeSpan::TicksPerSecond>>;

struct Source
{
    ClockSource clocks{
        [] {
            // The steady clock ignores changes to the device's date, which would otherwise distort
            // frame lengths.
            return std::chrono::duration_cast<Ticks100ns>(std::chrono::steady_clock::now().time_since_epoch()).count();
        },
        [] {
            const auto now = std::chrono::system_clock::now().time_since_epoch();
            return DateTime::UnixEpoch() + TimeSpan(std::chrono::duration_cast<Ticks100ns>(now).count());
        },
        [](DateTime utc) {
            // Whole seconds, as time_t is used here. The offset is the one in force at that
            // moment, so a summer date gets summer time even in winter. If the conversion fails,
            // local time equals UTC.
            const std::time_t seconds = (utc - DateTime::UnixEpoch()).Ticks() / TimeSpan::TicksPerSecond;
            std::tm local{};
            return localtime_r(&seconds, &local) != nullptr
                       ? TimeSpan(static_cast<std::int64_t>(local.tm_gmtoff) * TimeSpan::TicksPerSecond)
                       : TimeSpan();
        },
    };
};

Global<Source> s_source;

// Stalls are cut to this many seconds, since the game's step loops have no limit of their own.
constexpr double LongestFrame = 0.1;

}

DateTime Clock::UtcNow()
{
    return s_source->clocks.utcNow();
}

DateTime Clock::ToLocal(DateTime utc)
{
    return utc + s_source->clocks.localOffset(utc);
}

std::int64_t Clock::Ticks()
{
    return s_source->clocks.ticks();
}

void Clock::SetSource(ClockSource source)
{
    s_source->clocks = std::move(source);
}

struct Time::State
{
    std::int64_t startTicks = Clock::Ticks();
    double lastFrame = 0;
    double now = 0;
    double delta = 0;
    double unscaledDelta = 0;
    double unscaledSmoothed = -1; // below zero before the first frame
    double smoothed = 0;
    double overriddenSmoothed = -1;
    double scale = 1;
    double fixedStep = 0.02;
};

Time::State& Time::Current()
{
    static Global<State> state;
    return *state;
}

void Time::BeginFrame()
{
    State& state = Current();
    const double now = Real();
    state.unscaledDelta = now - state.lastFrame;
    state.lastFrame = now;
    // After a stall of 2 s, UnscaledDelta reports 2 but length is 0.1; at a scale of 0.5, Now
    // advances by 0.05.
    const double length = std::min(state.unscaledDelta, LongestFrame);
    state.delta = length * state.scale;
    state.now += state.delta;
    // The first frame sets the average, later ones move it by a fifth: from 0.02, a frame of 0.03
    // gives 0.022. It is kept unscaled, so a new scale takes full effect on Smoothed with the next
    // frame.
    state.unscaledSmoothed =
        state.unscaledSmoothed < 0 ? length : state.unscaledSmoothed + 0.2 * (length - state.unscaledSmoothed);
    state.smoothed = state.unscaledSmoothed * state.scale;
}

double Time::Real()
{
    const std::int64_t start = Current().startTicks; // first, since the first use sets it
    // Subtracted as integers, so a large raw count costs no precision in the conversion to double.
    return static_cast<double>(Clock::Ticks() - start) / TimeSpan::TicksPerSecond;
}

double Time::Now()
{
    return Current().now;
}

double Time::Delta()
{
    return Current().delta;
}

double Time::UnscaledDelta()
{
    return Current().unscaledDelta;
}

double Time::Smoothed()
{
    const State& state = Current();
    // Zero counts as an override too; only a negative value means none.
    return state.overriddenSmoothed >= 0 ? state.overriddenSmoothed : state.smoothed;
}

double Time::Scale()
{
    return Current().scale;
}

void Time::SetScale(double scale)
{
    Current().scale = scale;
}

double Time::FixedStep()
{
    // A length from FixedSteps goes before the one given to SetFixedStep, which shows only when
    // there is none.
    return FixedSteps::TakenLength().value_or(Current().fixedStep);
}

void Time::SetFixedStep(double seconds)
{
    // Negated so that NaN is refused along with zero and negative lengths.
    if (!(seconds > 0))
        throw Error("The fixed step must be longer than " + std::to_string(seconds) + " s");
    Current().fixedStep = seconds;
}

void Time::OverrideSmoothed(double seconds)
{
    Current().overriddenSmoothed = seconds;
}

}
