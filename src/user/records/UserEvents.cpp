/*
 * Works out today's ad views of an event dungeon and restarts a roulette's period.
 */
#include "user/records/UserEvents.h"

#include "user/rules/DailyUses.h"

namespace Tarnwick {

std::int32_t UserEventDungeonAdsData::GetTodayViewCount() const
{
    return DailyUses(EDay::GameDay, {adViewTime, adViewCount}).Today();
}

void UserRouletteInfoData::Reset()
{
    *this = {.EventID = EventID, .UpdateTime = engine::DateTime::Largest()};
}

}
