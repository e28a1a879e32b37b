/*
 * Decides whether a moment lies in a row's period, given as two texts, and remembers which rows it
 * has already reported as unreadable.
 */
#include "resources/lookups/RowSearch.h"

#include "engine/Global.h"
#include "engine/Log.h"
#include "user/convert/StringConvert.h"

#include <optional>
#include <unordered_set>

namespace Tarnwick {

namespace {

// Keyed by the row's address, so rows of different tables that share an ID are reported
// separately.
engine::Global<std::unordered_set<const CorvexSDK::GameDesignData*>> g_reportedRows;

}

bool IsInPeriod(engine::DateTime moment, std::string_view startTime, std::string_view endTime,
                const CorvexSDK::GameDesignData& row, const engine::RecordType& rowClass)
{
    const std::optional<engine::DateTime> start = StringConvert::GetDateTime(startTime);
    const std::optional<engine::DateTime> end = StringConvert::GetDateTime(endTime);
    // An end before the start passes this test too, but matches no moment and logs nothing.
    if (start && end)
        return *start <= moment && moment <= *end;
    if (g_reportedRows->insert(&row).second)
        engine::Log::Error(std::string(rowClass.Name()) + " " + std::to_string(row.ID) + " has no valid period");
    return false;
}

}
