/*
 * Defines the values and records that the boss challenge packets are built from. A general ranking
 * record holds user, rank and score; the boss challenge record derives from it and adds profile,
 * guild and character data, while a separate record describes one user's participation in a
 * season.
 */
#pragma once

#include "engine/Record.h"

#include <cstdint>
#include <string>

namespace Tarnwick::Shared {

ENGINE_ENUM(ERankingSeason, std::uint8_t, "Tarnwick.Shared.ERankingSeason", None, BossChallenge);
ENGINE_ENUM(EBossChallengeJoinState, std::int32_t, "Tarnwick.Shared.EBossChallengeJoinState", None, JoinSeason,
            JoinRound);
ENGINE_ENUM(EBossChallengeTierChangeReason, std::int32_t, "Tarnwick.Shared.EBossChallengeTierChangeReason", None,
            TierUp, TierDown, NoPlay);
ENGINE_ENUM(EBossChallengeTier, std::int32_t, "Tarnwick.Shared.EBossChallengeTier", None, Probationer, Silver, Gold,
            Platinum, Diamond, Master, Supreme);

struct CRankingSeasonRecordInfo
{
    std::int64_t UserID = 0;
    std::int32_t Rank = 0;
    std::int64_t Score = 0;
};
ENGINE_RECORD(CRankingSeasonRecordInfo);

// Inherits the ranking fields, so Score exists beside RoundBestScore and the two have to be filled
// separately.
struct CBossChallengeSeasonRecordInfo : CRankingSeasonRecordInfo
{
    std::string Nickname;
    std::int32_t PortraitID = 0;
    std::int32_t PortraitFrameID = 0;
    std::int32_t TitleID = 0;
    std::int32_t TitleFrameID = 0;
    std::int32_t TitleBGID = 0;
    std::int32_t GuildID = 0;
    std::int32_t GuildIconID = 0;
    std::int32_t GuildBGID = 0;
    std::string GuildName;
    // 64 bits, as for Score: a value above 2147483647 would not fit the 32-bit fields around it.
    std::int64_t RoundBestScore = 0;
    std::int32_t CharID = 0;
    std::int16_t CharLevel = 0;
    std::string EquipItems; // item:grade:level, separated by commas
    std::string Cores;      // core:level, separated by commas
    std::string Skills;     // module:level, separated by commas
    std::int32_t AttackPower = 0;
    std::int32_t HealthPoint = 0;
};
ENGINE_RECORD(CBossChallengeSeasonRecordInfo);

struct CBossChallengeSeasonParticipationInfo
{
    std::int32_t SeasonID = 0;
    // A 16-bit number, at most 32767, as in the packets that carry a RoundID.
    std::int16_t RoundID = 0;
    std::int32_t TierID = 0;
    std::int32_t LeagueID = 0;
    std::int32_t PrevTierID = 0;
    bool IsPrevRoundNoPlay = false;
    std::int32_t UserRank = 0;
    std::int64_t UserScore = 0;
    // The empty braces set the state to its zero value instead of leaving it indeterminate.
    EBossChallengeJoinState JoinState{};
};
ENGINE_RECORD(CBossChallengeSeasonParticipationInfo);

}
