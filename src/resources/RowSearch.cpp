/*
 * Decides whether a row's period, given as two texts, includes a moment; both ends count as
 * inside.
 */
#include "resources/RowSearch.h"

#include "engine/Log.h"
#include "user/StringConvert.h"

#include <string>

namespace Tarnwick {

bool IsRunning(std::string_view startTime, std::string_view endTime, engine::DateTime now, std::string_view rowClass,
               std::int32_t rowID)
{
    const std::optional<engine::DateTime> start = StringConvert::GetDateTime(startTime);
    const std::optional<engine::DateTime> end = StringConvert::GetDateTime(endTime);
    // One unreadable end is enough to make the row not running; it never counts as open-ended.
    if (!start || !end) {
        engine::Log::Error(std::string(rowClass) + " " + std::to_string(rowID) + " has no valid period");
        return false;
    }
    return *start <= now && now <= *end;
}

}
