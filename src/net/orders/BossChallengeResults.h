#pragma once

#include "net/orders/ResultRecord.h"
#include "net/packets/EErrorCode.h"
#include "resources/PureItemData.h"
#include "user/records/UserBossChallenge.h"

#include <optional>
#include <vector>

namespace Tarnwick::Network::OrderListen {

struct CUserOftenBossChallengeParticipation : ResultRecord<EOrderID::OftenBossChallengeParticipation>
{
    std::optional<UserBossChallengeParticipationData> ParticipationData;
    std::vector<UserBossChallengeRankingData> RankerData;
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
    std::optional<Tarnwick::UserBossChallengeLeagueData> UserBossChallengeLeagueData;
    std::vector<Tarnwick::UserBossChallengeRankingData> UserBossChallengeRankingData; // one page
    std::optional<Tarnwick::UserBossChallengeRankingData> MyBossChallengeRankingData;
};

struct CGetBossChallengeRankerInfoResponse
    : ResultRecord<EOrderID::GetBossChallengeRankerInfoResponse, EOrderID::GetBossChallengeRankerInfoRequest>
{
    EOrderResponse ResponseCode{};
    std::optional<Tarnwick::UserBossChallengeRankingData> UserBossChallengeRankingData;
};

struct CJoinBossChallengeResponse
    : ResultRecord<EOrderID::JoinBossChallengeResponse, EOrderID::JoinBossChallengeRequest>
{
    EOrderResponse ResponseCode{};
};

}
