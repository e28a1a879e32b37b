/*
 * Describes the shared boss challenge records field by field, so that packets containing them can
 * be described in turn.
 */
#include "net/packets/BossChallengeRecords.h"

namespace Tarnwick::Shared {

ENGINE_DESCRIBE(CRankingSeasonRecordInfo, "Tarnwick.Shared.CRankingSeasonRecordInfo")
{
    ENGINE_MEMBERS(UserID, Rank, Score);
}

ENGINE_DESCRIBE(CBossChallengeSeasonRecordInfo, "Tarnwick.Shared.CBossChallengeSeasonRecordInfo")
{
    // Brings in UserID, Rank and Score, which the list below does not name; without this call the
    // description would cover only the derived fields.
    record.Base<CRankingSeasonRecordInfo>();
    ENGINE_MEMBERS(Nickname, PortraitID, PortraitFrameID, TitleID, TitleFrameID, TitleBGID, GuildID, GuildIconID,
                   GuildBGID, GuildName, RoundBestScore, CharID, CharLevel, EquipItems, Cores, Skills, AttackPower,
                   HealthPoint);
}

ENGINE_DESCRIBE(CBossChallengeSeasonParticipationInfo, "Tarnwick.Shared.CBossChallengeSeasonParticipationInfo")
{
    ENGINE_MEMBERS(SeasonID, RoundID, TierID, LeagueID, PrevTierID, IsPrevRoundNoPlay, UserRank, UserScore, JoinState);
}

}
