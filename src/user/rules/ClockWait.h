#pragma once

#include "engine/DateTime.h"
#include "engine/Task.h"
#include "user/rules/DateTimeHelper.h"

namespace Tarnwick {

// Until the game clock is past that time. Unlike a wait of so many seconds it is right after the window was hidden, and
// after the clock was corrected.
inline engine::Wait UntilPast(engine::DateTime time, engine::CancellationToken token)
{
    return engine::Until([time] { return DateTimeHelper::Now() > time; }, std::move(token));
}

}
