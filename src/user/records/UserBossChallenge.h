/*
 * Holds plain records of the boss challenge: the player's own standing, the size of his league,
 * the entries of the ranking list and the score of a single round. They are data without rules,
 * apart from the ranking entry. Its equality and its hash both look at UserID alone, so hashed
 * containers keep one entry per player.
 */
#pragma once

#include "net/packets/BossChallengeRecords.h"

#include <cstddef>
#include <cstdint>
#include <functional>
#include <string>

namespace Tarnwick {

struct UserBossChallengeParticipationData
{
    std::int32_t SeasonID = 0;
    std::int32_t RoundID = 0;
    std::int32_t TierID = 0;
    std::int32_t LeagueID = 0;
    std::int32_t PrevTierID = 0;
    bool IsPrevRoundNoPlay = false;
    std::int32_t UserRank = 0;
    std::int64_t UserScore = 0;
    Shared::EBossChallengeJoinState JoinState = Shared::EBossChallengeJoinState::None;
};

struct UserBossChallengeLeagueData
{
    std::int32_t LeagueUserCount = 0;
    std::int32_t SeasonID = 0;
    std::int32_t RoundID = 0;
};

struct UserBossChallengeRankingData
{
    std::int64_t UserID = 0;
    std::int32_t Rank = 0;
    std::int64_t AccumulatedScore = 0; // over the season
    std::int64_t BestScore = 0;        // of one round
    std::string Nickname;
    std::int32_t PortraitID = 0;
    std::int32_t PortraitFrameID = 0;
    std::int32_t TitleID = 0;
    std::int32_t TitleFrameID = 0;
    std::int32_t TitleBGID = 0;
    std::int32_t GuildID = 0;
    std::int32_t GuildMark = 0;
    std::int32_t GuildBG = 0;
    std::string GuildName;
    std::int32_t CharID = 0;
    std::int32_t CharLevel = 0;
    std::string EquipItems; // item:grade:level, separated by commas
    std::string Cores;      // core:level, separated by commas
    std::string Skills;     // module:level, separated by commas
    std::int32_t AttackPower = 0;
    std::int32_t HealthPoint = 0;

    // An entry is its player.
    friend bool operator==(const UserBossChallengeRankingData& left, const UserBossChallengeRankingData& right)
    {
        // Rank, scores and outfit don't count: UserID 7 at rank 3 equals UserID 7 at rank 1. So
        // this can't tell whether an entry has changed.
        return left.UserID == right.UserID;
    }
};

struct UserBossChallengeRoundRecordData
{
    std::int32_t SeasonID = 0;
    std::int32_t RoundID = 0;
    std::int64_t Record = 0;
};

}

template <>
struct std::hash<Tarnwick::UserBossChallengeRankingData>
{
    std::size_t operator()(const Tarnwick::UserBossChallengeRankingData& entry) const
    {
        // Must use the same field as operator==. If equal entries hashed differently, unordered
        // containers would fail to find them.
        return std::hash<std::int64_t>()(entry.UserID);
    }
};
