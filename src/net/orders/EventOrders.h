/*
 * Describes the game's event requests as plain records for INetOrder::SendOrder. The template
 * argument alone fixes what ID() returns, so an order without fields still says all that it asks.
 */
#pragma once

#include "net/orders/IOrderData.h"
#include "net/packets/EventRecords.h"

#include <cstdint>

namespace Tarnwick::Network::OrderSend {

struct CEventGameProgressRewardRequest : OrderRecord<EOrderID::EventGameProgressRewardRequest>
{
    std::int32_t PointID = 0;
};

struct CPlayLuckyDrawRequest : OrderRecord<EOrderID::PlayLuckyDrawRequest>
{
    std::int32_t EventID = 0;
    std::int32_t DrawCount = 0;
};

struct CNotiRefreshEndEventRequest : OrderRecord<EOrderID::NotiRefreshEndEventRequest>
{
};

struct CSpinRouletteRequest : OrderRecord<EOrderID::SpinRouletteRequest>
{
    std::int32_t EventID = 0;
    /* The braces give the value zero until the caller sets a type. */
    Shared::ERouletteSpinType RouletteSpinType{};
};

struct CPlayBilliardsRewardRequest : OrderRecord<EOrderID::PlayBilliardsRewardRequest>
{
    std::int32_t EventID = 0;
    std::int32_t Score = 0;
};

}
