/*
 * Stores the boss challenge state as optionals, where an empty one means that nothing is held. The
 * updates differ in how they treat an empty argument: participation, rankers and the user's own
 * ranking are overwritten by it, while the round record and the ranking list keep what they have.
 * The ranking list grows by appending, so a fresh list needs ClearBossChallengeRankingList before
 * the first UpdateBossChallengeRankingList.
 */
#include "user/state/UserCache.h"

namespace Tarnwick {

std::optional<UserBossChallengeParticipationData> UserCache::GetBossChallengeParticipation() const
{
    return m_bossChallengeParticipation;
}

std::optional<std::vector<UserBossChallengeRankingData>> UserCache::GetBossChallengeRankerData() const
{
    return m_bossChallengeRanker;
}

std::optional<UserBossChallengeRoundRecordData> UserCache::GetBossChallengeRoundRecord() const
{
    return m_bossChallengeRoundRecord;
}

std::optional<UserBossChallengeLeagueData> UserCache::GetBossChallengeLeague() const
{
    return m_bossChallengeLeague;
}

std::optional<std::vector<UserBossChallengeRankingData>> UserCache::GetBossChallengeRankings() const
{
    return m_bossChallengeRankings;
}

std::optional<UserBossChallengeRankingData> UserCache::GetBossChallengeMyRanking() const
{
    return m_bossChallengeMyRanking;
}

void UserCache::UpdateBossChallengeParticipation(const std::optional<UserBossChallengeParticipationData>& updateValue)
{
    m_bossChallengeParticipation = updateValue;
}

void UserCache::UpdateBossChallengeRanker(const std::optional<std::vector<UserBossChallengeRankingData>>& updateValue)
{
    m_bossChallengeRanker = updateValue;
}

void UserCache::UpdateBossChallengeRoundRecord(const std::optional<UserBossChallengeRoundRecordData>& updateValue)
{
    // An empty value leaves the earlier record in place, so this method cannot be used to remove
    // it.
    if (updateValue)
        m_bossChallengeRoundRecord = updateValue;
}

void UserCache::UpdateBossChallengeLeague(const UserBossChallengeLeagueData& updateValue)
{
    m_bossChallengeLeague = updateValue;
}

void UserCache::UpdateBossChallengeRankingList(
    const std::optional<std::vector<UserBossChallengeRankingData>>& updateValue)
{
    if (!updateValue)
        return;
    if (!m_bossChallengeRankings)
        m_bossChallengeRankings.emplace();
    // Appends without looking for duplicates: with 20 entries held and 20 given, 40 remain even if
    // some repeat.
    m_bossChallengeRankings->insert(m_bossChallengeRankings->end(), updateValue->begin(), updateValue->end());
}

void UserCache::UpdateBossChallengeMyRanking(const std::optional<UserBossChallengeRankingData>& updateValue)
{
    m_bossChallengeMyRanking = updateValue;
}

void UserCache::ClearBossChallengeRankingList()
{
    // Leaves an empty list and not nullopt, so a cleared list can still be told from one that was
    // never filled.
    if (m_bossChallengeRankings)
        m_bossChallengeRankings->clear();
}

}
