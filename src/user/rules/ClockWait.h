#pragma once

#include "engine/DateTime.h"
#include "engine/Task.h"

#include <functional>

// Waits that go by the game clock. Unlike a wait of so many seconds they are right after the window was hidden, and
// after the clock was corrected.
namespace Tarnwick {

// Until the game clock is past that time.
engine::Wait UntilPast(engine::DateTime time, engine::CancellationToken token);
engine::Task<> CallWhenPast(engine::DateTime time, std::function<void()> action, engine::CancellationToken token);
// Calls it at the beginning of each game day.
engine::Task<> CallAtResets(std::function<void()> action, engine::CancellationToken token);
// The same at each midnight, when the limits begin anew that count by the calendar.
engine::Task<> CallAtMidnights(std::function<void()> action, engine::CancellationToken token);
// Shows the time that is left, at once and with each second, and ends when there is none.
engine::Task<> CountDown(engine::DateTime end, std::function<void(engine::TimeSpan left)> show,
                         engine::CancellationToken token);

}
