#pragma once

#include "engine/DateTime.h"

#include <optional>
#include <string>
#include <string_view>

namespace engine {

enum class EDateTimeForm : std::uint8_t
{
    Minutes,      // 2024-05-01 09:30
    Seconds,      // 2024-05-01 09:30:05
    SlashSeconds, // 05/01/2024 09:30:05, the default of "{0}"
    DottedDate,   // 2024.05.01
    Iso8601,      // 2024-05-01T09:30:05.1234567, written without trailing zeros of the fraction
};

std::string ToText(DateTime moment, EDateTimeForm form);
// Exact: anything but the form, or a date that the calendar does not have, gives none. Iso8601 also takes an offset and
// turns the moment into UTC. Seconds takes hour 24 with any minutes and seconds as hour 0 of the next day.
std::optional<DateTime> ParseDateTime(std::string_view text, EDateTimeForm form);

// [-][d.]hh:mm[:ss[.fffffff]], or whole days.
std::string ToText(TimeSpan span);
std::optional<TimeSpan> ParseTimeSpan(std::string_view text);

}
