/*
 * Carries the client's boss challenge requests: a sweep by dungeon, a ranking page by number, one
 * ranker by user ID, and a join that needs no data beyond its order ID.
 */
#pragma once

#include "net/orders/IOrderData.h"

#include <cstdint>

namespace Tarnwick::Network::OrderSend {

struct CSweepBossChallengeRequest : OrderRecord<EOrderID::SweepBossChallengeRequest>
{
    std::int32_t DungeonID = 0;
};

struct CSearchBossChallengeRankingRequest : OrderRecord<EOrderID::SearchBossChallengeRankingRequest>
{
    std::int32_t PageNo = 0;
};

struct CGetBossChallengeRankerInfoRequest : OrderRecord<EOrderID::GetBossChallengeRankerInfoRequest>
{
    std::int64_t UserID = 0;
};

struct CJoinBossChallengeRequest : OrderRecord<EOrderID::JoinBossChallengeRequest>
{
};

}
