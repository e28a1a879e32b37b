/*
 * Holds what the server reports about events, as records that each go to the listener operation
 * for their kind. A record that answers a request names that request's id after its own and
 * carries a ResponseCode; one with a single id is news and has no code. The operation is chosen by
 * the first id alone, so no two result types may share it.
 */
#pragma once

#include "engine/OrderedMap.h"
#include "gamedesign/tables/EventTable.h"
#include "net/orders/ResultRecord.h"
#include "resources/items/ItemChangeRecords.h"
#include "resources/items/PureItemData.h"
#include "user/records/UserEvents.h"

#include <cstdint>
#include <vector>

namespace Tarnwick::Network::OrderListen {

struct CUserOftenEventInfo : ResultRecord<EOrderID::OftenEventInfo>
{
    engine::OrderedMap<std::int32_t, UserEventData> DataList;
};

struct CUserOftenEventDungeonMode : ResultRecord<EOrderID::OftenEventDungeonMode>
{
    // One value, where the records around it hold maps, so there is no key to look up.
    UserEventDungeonModeData Data;
};

struct CUserOftenEventDungeonAds : ResultRecord<EOrderID::OftenEventDungeonAds>
{
    engine::OrderedMap<std::int32_t, UserEventDungeonAdsData> Data;
};

struct CUserOftenEventRelayQuest : ResultRecord<EOrderID::OftenEventRelayQuest>
{
    engine::OrderedMap<std::int32_t, UserEventRelayQuestData> DataList;
};

struct CUserOftenEventLuckyDraw : ResultRecord<EOrderID::OftenEventLuckyDraw>
{
    engine::OrderedMap<std::int32_t, UserEventLuckyDrawData> DataList;
};

struct CEventGameProgressRewardResponse
    : ResultRecord<EOrderID::EventGameProgressRewardResponse, EOrderID::EventGameProgressRewardRequest>
{
    EOrderResponse ResponseCode{};
    std::int32_t PointID = 0;
    PureItemList ResultItems;
};

struct CPlayLuckyDrawResponse : ResultRecord<EOrderID::PlayLuckyDrawResponse, EOrderID::PlayLuckyDrawRequest>
{
    EOrderResponse ResponseCode{};
    std::int32_t EventID = 0;
    std::int32_t RemainDrawCount = 0;
    std::int32_t GamePerDrawCount = 0;
    std::int32_t GameCount = 0;
    std::vector<CDrawResult> RewardItemInfoList; // one per draw
};

struct CNotiRefreshEndEventResponse
    : ResultRecord<EOrderID::NotiRefreshEndEventResponse, EOrderID::NotiRefreshEndEventRequest>
{
    EOrderResponse ResponseCode{};
};

struct CNotifyRouletteInfo : ResultRecord<EOrderID::NotifyRouletteInfo>
{
    // Keyed by event type, while the other maps here have a 32-bit integer key.
    engine::OrderedMap<EEventType, UserRouletteInfoData> RouletteInfoData;
};

// Has no EventID of its own, so a listener that needs the event must remember it from the request.
struct CSpinRouletteResponse : ResultRecord<EOrderID::SpinRouletteResponse, EOrderID::SpinRouletteRequest>
{
    std::int32_t RewardSlot = 0; // where the wheel stopped
    PureItemList SpinRewardList;
    // Kept apart from SpinRewardList; whoever shows or adds up the items of a spin must go through
    // both lists.
    PureItemList BonusRewardList;
    EOrderResponse ResponseCode{};
};

struct CPlayBilliardsRewardResponse
    : ResultRecord<EOrderID::PlayBilliardsRewardResponse, EOrderID::PlayBilliardsRewardRequest>
{
    PureItemList RewardList;
    EOrderResponse ResponseCode{};
};

}
