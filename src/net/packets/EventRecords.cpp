/*
 * Describes to the engine the event, lucky draw, relay quest and roulette records that the event
 * packets embed.
 */
#include "net/packets/EventRecords.h"

namespace Tarnwick::Shared {

ENGINE_DESCRIBE(CEventInfo, "Tarnwick.Shared.CEventInfo")
{
    ENGINE_MEMBERS(EventID, StartTime, CloseTime, EndTime, ExpireTime, EventState);
}

ENGINE_DESCRIBE(CEventLuckyDrawInfo, "Tarnwick.Shared.CEventLuckyDrawInfo")
{
    ENGINE_MEMBERS(EventID, DrawCount, GameCount);
}

// Rweard is spelled this way in both the type and its text name, so a change to one has to
// consider the other.
ENGINE_DESCRIBE(CEventLuckyDrawRweardInfo, "Tarnwick.Shared.CEventLuckyDrawRweardInfo")
{
    ENGINE_MEMBERS(IsLucky, RewardList);
}

ENGINE_DESCRIBE(CEventRelayQuestAdViewInfo, "Tarnwick.Shared.CEventRelayQuestAdViewInfo")
{
    ENGINE_MEMBERS(EventID, AdViewCount, LastAdViewTime);
}

ENGINE_DESCRIBE(CRouletteInfo, "Tarnwick.Shared.CRouletteInfo")
{
    ENGINE_MEMBERS(EventID, LimitSpinCount, FreeSpinCount, FreeCoolTime, AdSpinCount, AdViewTime, UpdateTime);
}

}
