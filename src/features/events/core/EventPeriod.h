#pragma once

#include "engine/DateTime.h"
#include "engine/Ref.h"
#include "engine/Task.h"

#include <string_view>

namespace engine {
class Label;
}

namespace Tarnwick {

// Events and passes close first, when nothing more can be won, and end later, when nothing more can be claimed.
struct EventPeriod
{
    engine::DateTime CloseTime;
    engine::DateTime EndTime;
};

// Phrases with {0} for the time.
struct PeriodPhrases
{
    std::string_view ClosesIn;
    std::string_view EndsIn;
};
inline constexpr PeriodPhrases EventPhrases{"[UI_EVENT_NEWBIEQUEST_CLOSE_TIME_NOTI_TEXT]",
                                            "[UI_EVENT_NEWBIEQUEST_END_TIME_NOTI_TEXT]"};
inline constexpr PeriodPhrases PassPhrases{"[UI_BATTLEPASS_CLSE_TIME_NOTI_TEXT]", "[UI_BATTLEPASS_END_TIME_NOTI_TEXT]"};

// Counts down to the one and then to the other; afterwards the text stays. The text's row, with its icon, is hidden
// while there is nothing to say. A text that the screen lacks is left out.
engine::Task<> CountDownPeriod(EventPeriod period, PeriodPhrases phrases, engine::Ref<engine::Label> text,
                               engine::CancellationToken token);

}
