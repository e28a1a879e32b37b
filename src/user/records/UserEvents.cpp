#include "user/records/UserEvents.h"

#include "user/rules/DateTimeHelper.h"

namespace Tarnwick {

std::int32_t UserEventDungeonAdsData::GetTodayViewCount() const
{
    return DateTimeHelper::CheckSameDayFromResetHour(adViewTime) ? adViewCount : 0;
}

void UserRouletteInfoData::Reset()
{
    *this = {.EventID = EventID, .UpdateTime = engine::DateTime::Largest()};
}

}
