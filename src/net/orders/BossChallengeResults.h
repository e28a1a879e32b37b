/*
 * Brings the state of the boss challenge to the client. The first two records answer no order and
 * carry participation, rankers and a round record; each of the others answers one request with a
 * ResponseCode and, apart from the join, data. Optional fields keep what was not sent apart from
 * what was sent empty, so they are tested before they are read.
 */
#pragma once

#include "net/orders/ResultRecord.h"
#include "net/packets/EErrorCode.h"
#include "resources/items/PureItemData.h"
#include "user/records/UserBossChallenge.h"

#include <optional>
#include <vector>

namespace Tarnwick::Network::OrderListen {

struct CUserOftenBossChallengeParticipation : ResultRecord<EOrderID::OftenBossChallengeParticipation>
{
    std::optional<UserBossChallengeParticipationData> ParticipationData;
    std::optional<std::vector<UserBossChallengeRankingData>> RankerData; // none: the server sent no list
};

struct CUserOftenBossChallengeRoundRecord : ResultRecord<EOrderID::OftenBossChallengeRoundRecord>
{
    UserBossChallengeRoundRecordData RoundRecordData;
};

struct CSweepBossChallengeResponse
    : ResultRecord<EOrderID::SweepBossChallengeResponse, EOrderID::SweepBossChallengeRequest>
{
    EOrderResponse ResponseCode{};
    PureItemList RewardList;
};

struct CSearchBossChallengeRankingResponse
    : ResultRecord<EOrderID::SearchBossChallengeRankingResponse, EOrderID::SearchBossChallengeRankingRequest>
{
    EOrderResponse ResponseCode{};
    Shared::EErrorCode ErrorCode{};
    // The type is qualified because the member bears the same name, which would otherwise change
    // its meaning within the class.
    std::optional<Tarnwick::UserBossChallengeLeagueData> UserBossChallengeLeagueData;
    // One page; none: the server sent no list.
    std::optional<std::vector<Tarnwick::UserBossChallengeRankingData>> UserBossChallengeRankingData;
    std::optional<Tarnwick::UserBossChallengeRankingData> MyBossChallengeRankingData;
};

struct CGetBossChallengeRankerInfoResponse
    : ResultRecord<EOrderID::GetBossChallengeRankerInfoResponse, EOrderID::GetBossChallengeRankerInfoRequest>
{
    EOrderResponse ResponseCode{};
    // A single ranker, although the search result uses this name for a list.
    std::optional<Tarnwick::UserBossChallengeRankingData> UserBossChallengeRankingData;
};

struct CJoinBossChallengeResponse
    : ResultRecord<EOrderID::JoinBossChallengeResponse, EOrderID::JoinBossChallengeRequest>
{
    EOrderResponse ResponseCode{};
};

}
