/*
 * Gives the engine a description of each boss challenge packet: its full name, as text, and the
 * fields that belong to it. The first namespace holds the requests a client makes, the second the
 * answers and notifications it gets. The structs themselves are declared in the matching header,
 * and a name listed here has to be a field of its struct.
 */
#include "net/packets/BossChallengePackets.h"

namespace Tarnwick::Packet::C2GSPacketData {

// The request carries no fields, so its description has an empty body.
ENGINE_DESCRIBE(CJoinBossChallengeRequest, "Tarnwick.Packet.C2GSPacketData+CJoinBossChallengeRequest") {}

ENGINE_DESCRIBE(CSearchBossChallengeRankingRequest, "Tarnwick.Packet.C2GSPacketData+CSearchBossChallengeRankingRequest")
{
    ENGINE_MEMBERS(PageNo);
}

ENGINE_DESCRIBE(CGetBossChallengeRankerInfoRequest, "Tarnwick.Packet.C2GSPacketData+CGetBossChallengeRankerInfoRequest")
{
    ENGINE_MEMBERS(TargetUserID);
}

ENGINE_DESCRIBE(CSweepBossChallengeStageRequest, "Tarnwick.Packet.C2GSPacketData+CSweepBossChallengeStageRequest")
{
    ENGINE_MEMBERS(StageID);
}

}

namespace Tarnwick::Packet::GS2CPacketData {

ENGINE_DESCRIBE(CJoinBossChallengeResponse, "Tarnwick.Packet.GS2CPacketData+CJoinBossChallengeResponse")
{
    ENGINE_MEMBERS(ErrorCode);
}

ENGINE_DESCRIBE(CSearchBossChallengeRankingResponse,
                "Tarnwick.Packet.GS2CPacketData+CSearchBossChallengeRankingResponse")
{
    // All six fields of the struct are listed; a field added to the struct has to be added here
    // too, since the list is written by hand.
    ENGINE_MEMBERS(ErrorCode, SeasonID, RoundID, LeagueUserCount, RankingSeasonRecordInfoList,
                   MyRankingSeasonRecordInfo);
}

ENGINE_DESCRIBE(CGetBossChallengeRankerInfoResponse,
                "Tarnwick.Packet.GS2CPacketData+CGetBossChallengeRankerInfoResponse")
{
    ENGINE_MEMBERS(ErrorCode, RankingSeasonRecordInfo);
}

ENGINE_DESCRIBE(CSweepBossChallengeStageResponse, "Tarnwick.Packet.GS2CPacketData+CSweepBossChallengeStageResponse")
{
    ENGINE_MEMBERS(ErrorCode, RewardList);
}

ENGINE_DESCRIBE(CNotifyBossChallengeParticipationInfo,
                "Tarnwick.Packet.GS2CPacketData+CNotifyBossChallengeParticipationInfo")
{
    ENGINE_MEMBERS(ParticipationInfo, RankerList);
}

ENGINE_DESCRIBE(CNotifyBossChallengeBestRecordInfo, "Tarnwick.Packet.GS2CPacketData+CNotifyBossChallengeBestRecordInfo")
{
    ENGINE_MEMBERS(SeasonID, RoundID, Score);
}

}
