/*
 * Holds the state records for events and the enums that qualify them. CEventInfo covers an event
 * in general, while the other event records add the counters and times of one kind of event and
 * refer back by EventID.
 */
#pragma once

#include "engine/DateTime.h"
#include "engine/OrderedMap.h"
#include "engine/Record.h"
#include "net/packets/ItemRecords.h"

#include <cstdint>
#include <vector>

namespace Tarnwick::Shared {

ENGINE_ENUM(EEventState, std::int32_t, "Tarnwick.Shared.EEventState", None, EventProgress, EventClose, EventEnd,
            EventPostReceived, EventExpired);
ENGINE_ENUM(ERouletteSpinType, std::int32_t, "Tarnwick.Shared.ERouletteSpinType", None, Free, Consume, Ad);
ENGINE_ENUM(ERouletteRewardType, std::int32_t, "Tarnwick.Shared.ERouletteRewardType", None, Normal, Bonus);
/* Numbers follow position, so PurchaseType1 is 2 and PurchaseType2 is 3, one more than the digit
   in the name. */
ENGINE_ENUM(EEventCurrencyPurchaseType, std::int32_t, "Tarnwick.Shared.EEventCurrencyPurchaseType", None, AdView,
            PurchaseType1, PurchaseType2);

struct CEventInfo
{
    std::int32_t EventID = 0;
    engine::DateTime StartTime;
    engine::DateTime CloseTime;
    engine::DateTime EndTime;
    engine::DateTime ExpireTime;
    /* Sent beside the four times; nothing in the record keeps the two in step. */
    EEventState EventState{};
};
ENGINE_RECORD(CEventInfo);

struct CEventLuckyDrawInfo
{
    std::int32_t EventID = 0;
    std::int32_t DrawCount = 0;
    std::int32_t GameCount = 0;
};
ENGINE_RECORD(CEventLuckyDrawInfo);

struct CEventLuckyDrawRweardInfo
{
    bool IsLucky = false;
    std::vector<CNotifyItemInfo> RewardList;
};
ENGINE_RECORD(CEventLuckyDrawRweardInfo);

struct CEventRelayQuestAdViewInfo
{
    std::int32_t EventID = 0;
    std::int32_t AdViewCount = 0;
    engine::DateTime LastAdViewTime;
};
ENGINE_RECORD(CEventRelayQuestAdViewInfo);

struct CRouletteInfo
{
    std::int32_t EventID = 0;
    engine::OrderedMap<std::int32_t, std::int32_t> LimitSpinCount;
    std::int16_t FreeSpinCount = 0;
    /* A DateTime, so it marks a moment and not a length of time. */
    engine::DateTime FreeCoolTime;
    std::int16_t AdSpinCount = 0;
    engine::DateTime AdViewTime;
    engine::DateTime UpdateTime;
};
ENGINE_RECORD(CRouletteInfo);

}
