#pragma once

#include "engine/DateTime.h"

#include <cstdint>
#include <utility>

namespace Tarnwick {

enum class EDay : std::uint8_t
{
    Date,   // of the calendar
    GameDay // from one reset hour to the next
};

// Something that can be used so often a day, or again after a pause. Each day begins anew, also with the pause.
class DailyUses
{
public:
    // The last use, and how many there were on its day.
    DailyUses(EDay day, std::pair<engine::DateTime, std::int32_t> lastUse) : m_day(day), m_last(lastUse) {}

    std::int32_t Today() const;
    std::int32_t Left(std::int32_t dailyLimit) const;
    // When the pause after the last use is over; the earliest time if that was on another day.
    engine::DateTime ReadyTime(std::int32_t pauseSeconds) const;
    bool IsReady(std::int32_t pauseSeconds) const;

private:
    bool IsOfToday() const;

    EDay m_day;
    std::pair<engine::DateTime, std::int32_t> m_last;
};

}
