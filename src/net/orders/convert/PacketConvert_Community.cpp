/*
 * Converts boss challenge rankings and the guild's bundle. Both boss challenge results go through
 * one converter for a ranked player and one helper for lists, so a player looks the same in the
 * participation, the search and as a single entry. What the server left out becomes an empty
 * optional.
 */
#include "net/orders/convert/PacketConvert.h"
#include "net/orders/convert/PacketLists.h"
#include "net/packets/GuildPackets.h"

namespace Tarnwick::PacketConvert {
namespace {

std::optional<std::vector<UserBossChallengeRankingData>>
Rankings(const std::vector<Shared::CBossChallengeSeasonRecordInfo>& infos)
{
    // An empty list becomes none, so callers have one case for "no rankings" and may read the
    // first entry of any list they get.
    if (infos.empty())
        return std::nullopt;
    return ListOf(infos, FromGetBossChallengeRanker);
}

}

BossChallengeParticipationResult
FromNotifyBossChallengeParticipation(const std::optional<Shared::CBossChallengeSeasonParticipationInfo>& participation,
                                     const std::vector<Shared::CBossChallengeSeasonRecordInfo>& rankers)
{
    BossChallengeParticipationResult result;
    // Without a participation the optional stays empty, but the rankers below are still converted.
    if (participation) {
        result.participation = {.SeasonID = participation->SeasonID,
                                .RoundID = participation->RoundID,
                                .TierID = participation->TierID,
                                .LeagueID = participation->LeagueID,
                                .PrevTierID = participation->PrevTierID,
                                .IsPrevRoundNoPlay = participation->IsPrevRoundNoPlay,
                                .UserRank = participation->UserRank,
                                .UserScore = participation->UserScore,
                                .JoinState = participation->JoinState};
    }
    result.rankers = Rankings(rankers);
    return result;
}

UserBossChallengeRankingData FromGetBossChallengeRanker(const Shared::CBossChallengeSeasonRecordInfo& info)
{
    // Some names change on the way: Score becomes AccumulatedScore, RoundBestScore becomes
    // BestScore, and the guild's icon becomes GuildMark. Designated initialisers must follow the
    // order in which the target declares its members.
    return {.UserID = info.UserID,
            .Rank = info.Rank,
            .AccumulatedScore = info.Score,
            .BestScore = info.RoundBestScore,
            .Nickname = info.Nickname,
            .PortraitID = info.PortraitID,
            .PortraitFrameID = info.PortraitFrameID,
            .TitleID = info.TitleID,
            .TitleFrameID = info.TitleFrameID,
            .TitleBGID = info.TitleBGID,
            .GuildID = info.GuildID,
            .GuildMark = info.GuildIconID,
            .GuildBG = info.GuildBGID,
            .GuildName = info.GuildName,
            .CharID = info.CharID,
            .CharLevel = info.CharLevel,
            .EquipItems = info.EquipItems,
            .Cores = info.Cores,
            .Skills = info.Skills,
            .AttackPower = info.AttackPower,
            .HealthPoint = info.HealthPoint};
}

BossChallengeSearchResult
FromSearchBossChallengeRanking(std::int32_t leagueUserCount, std::int32_t seasonID, std::int32_t roundID,
                               const std::vector<Shared::CBossChallengeSeasonRecordInfo>& rankings,
                               const std::optional<Shared::CBossChallengeSeasonRecordInfo>& myRanking)
{
    // The league is filled by position with three numbers of one type. A new order of its members
    // would still compile and would exchange, say, the season and the round.
    BossChallengeSearchResult result{.league = {leagueUserCount, seasonID, roundID}, .rankings = Rankings(rankings)};
    // The player's own entry is separate from the list: it can be there when the rankings are
    // none, and the reverse.
    if (myRanking)
        result.myRanking = FromGetBossChallengeRanker(*myRanking);
    return result;
}

UserGuildData FromGuildBundleData(const Packet::GS2CPacketData::CGetGuildBundleResponse& response)
{
    // Copies the lists out of the response, so the result does not depend on how long the response
    // lives.
    return {.GuildInfo = response.GuildInfo,
            .GuildMemberInfo = response.GuildMemberInfo,
            .JoinRequestCount = response.JoinRequestCount,
            .WithdrawTime = response.WithdrawTime};
}

}
