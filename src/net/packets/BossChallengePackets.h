/*
 * Declares the packets of the boss challenge as plain structs of data without behaviour. Requests
 * and the server's packets sit in separate namespaces, and each struct is followed by the
 * declaration that makes it a record for the engine. Every number has an initial value, so a
 * freshly made packet holds no indeterminate fields.
 */
#pragma once

#include "engine/Record.h"
#include "net/packets/BossChallengeRecords.h"
#include "net/packets/EErrorCode.h"
#include "net/packets/ItemRecords.h"

#include <cstdint>
#include <optional>
#include <vector>

namespace Tarnwick::Packet::C2GSPacketData {

struct CJoinBossChallengeRequest
{
};
ENGINE_RECORD(CJoinBossChallengeRequest);

struct CSearchBossChallengeRankingRequest
{
    std::int32_t PageNo = 0;
};
ENGINE_RECORD(CSearchBossChallengeRankingRequest);

struct CGetBossChallengeRankerInfoRequest
{
    std::int64_t TargetUserID = 0;
};
ENGINE_RECORD(CGetBossChallengeRankerInfoRequest);

struct CSweepBossChallengeStageRequest
{
    std::int32_t StageID = 0;
};
ENGINE_RECORD(CSweepBossChallengeStageRequest);

}

namespace Tarnwick::Packet::GS2CPacketData {

struct CJoinBossChallengeResponse
{
    Shared::EErrorCode ErrorCode{};
};
ENGINE_RECORD(CJoinBossChallengeResponse);

struct CSearchBossChallengeRankingResponse
{
    Shared::EErrorCode ErrorCode{};
    std::int32_t SeasonID = 0;
    std::int16_t RoundID = 0;
    std::int32_t LeagueUserCount = 0;
    std::vector<Shared::CBossChallengeSeasonRecordInfo> RankingSeasonRecordInfoList;
    /* Starts without a value, which a reader can tell apart from a record whose rank and score are
       0. Check that it holds one before reading it. */
    std::optional<Shared::CBossChallengeSeasonRecordInfo> MyRankingSeasonRecordInfo;
};
ENGINE_RECORD(CSearchBossChallengeRankingResponse);

struct CGetBossChallengeRankerInfoResponse
{
    Shared::EErrorCode ErrorCode{};
    std::optional<Shared::CBossChallengeSeasonRecordInfo> RankingSeasonRecordInfo;
};
ENGINE_RECORD(CGetBossChallengeRankerInfoResponse);

struct CSweepBossChallengeStageResponse
{
    Shared::EErrorCode ErrorCode{};
    std::vector<Shared::CNotifyItemInfo> RewardList;
};
ENGINE_RECORD(CSweepBossChallengeStageResponse);

struct CNotifyBossChallengeParticipationInfo
{
    /* May be absent independently of the list below, which expresses having nothing by being
       empty. */
    std::optional<Shared::CBossChallengeSeasonParticipationInfo> ParticipationInfo;
    std::vector<Shared::CBossChallengeSeasonRecordInfo> RankerList;
};
ENGINE_RECORD(CNotifyBossChallengeParticipationInfo);

struct CNotifyBossChallengeBestRecordInfo
{
    std::int32_t SeasonID = 0;
    std::int16_t RoundID = 0;
    /* 64 bits wide like the scores in the shared records, so a value copied between them is not
       cut. */
    std::int64_t Score = 0;
};
ENGINE_RECORD(CNotifyBossChallengeBestRecordInfo);

}
