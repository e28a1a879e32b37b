/*
 * Builds waits from conditions on the game clock, not from durations. The two repeating calls work
 * out their next time afresh in each round, and they end only through the token or an exception.
 */
#include "user/rules/ClockWait.h"

#include "user/rules/DateTimeHelper.h"

namespace Tarnwick {

// The comparison is strict, so at exactly that time the wait still goes on.
engine::Wait UntilPast(engine::DateTime time, engine::CancellationToken token)
{
    return engine::Until([time] { return DateTimeHelper::Now() > time; }, std::move(token));
}

engine::Task<> CallWhenPast(engine::DateTime time, std::function<void()> action, engine::CancellationToken token)
{
    co_await UntilPast(time, token);
    action();
}

engine::Task<> CallAtResets(std::function<void()> action, engine::CancellationToken token)
{
    for (;;) {
        co_await UntilPast(DateTimeHelper::NextResetTime(), token);
        action();
    }
}

engine::Task<> CallAtMidnights(std::function<void()> action, engine::CancellationToken token)
{
    for (;;) {
        co_await UntilPast(DateTimeHelper::Now().Date().AddDays(1), token);
        action();
    }
}

engine::Task<> CountDown(engine::DateTime end, std::function<void(engine::TimeSpan left)> show,
                         engine::CancellationToken token)
{
    const auto timeLeft = [end] { return end - DateTimeHelper::Now(); };
    const auto wholeSeconds = [](engine::TimeSpan time) { return time.Ticks() / engine::TimeSpan::TicksPerSecond; };
    for (engine::TimeSpan left = timeLeft(); left > engine::TimeSpan(); left = timeLeft()) {
        show(left);
        // With 2.5 seconds left, the next call comes once less than 2 are left. The check for zero
        // is needed because division truncates: -0.5 seconds also count as 0 whole seconds.
        co_await engine::Until(
            [=] { return timeLeft() <= engine::TimeSpan() || wholeSeconds(timeLeft()) != wholeSeconds(left); }, token);
    }
}

}
