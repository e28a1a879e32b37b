/*
 * Sorts the fetched players by rank and divides them into those who go up, stay or go down.
 * LeagueZones holds the two borders, and DivideRanking walks the sorted players with it, adding a
 * closing row wherever the zone changes and after the last player.
 */
#include "features/league/ranking/LeagueZones.h"

#include "user/rules/BossChallengeHelper.h"

#include <algorithm>
#include <unordered_set>

namespace Tarnwick::UI {

LeagueZones::LeagueZones(const BossChallengeTierTable& tier, std::int32_t players)
{
    std::tie(m_lastUp, m_lastKeep) = BossChallengeHelper::GetTierRankByEndRankCheckType(
        tier.tierUp_EndRank, tier.tierKeep_EndRank, players, tier.endRankCheckType);
}

EPromotionType LeagueZones::Of(std::int32_t rank) const
{
    using enum EPromotionType;
    // Both borders belong to the better zone: with m_lastUp 10 and m_lastKeep 30, rank 10 is Up,
    // 30 is Keep and 31 is Down.
    return rank <= m_lastUp ? Up : rank <= m_lastKeep ? Keep : Down;
}

std::vector<UserBossChallengeRankingData> SortRanking(std::vector<UserBossChallengeRankingData> pages)
{
    std::unordered_set<std::int64_t> seen;
    // Reversed so that the first sighting kept is the latest one, then turned back. A player on
    // page 1 with rank 50 and on page 2 with rank 51 remains with 51.
    std::ranges::reverse(pages);
    std::erase_if(pages, [&seen](const auto& entry) { return !seen.insert(entry.UserID).second; });
    std::ranges::reverse(pages);
    std::ranges::stable_sort(pages, {}, &UserBossChallengeRankingData::Rank);
    return pages;
}

namespace {

// The shares add up from zone to zone; the ranks do not.
PromotionViewData EndOf(EPromotionType zone, const BossChallengeTierTable& tier)
{
    const std::int32_t ranks[] = {tier.tierUp_EndRank, tier.tierKeep_EndRank, tier.tierDown_EndRank};
    PromotionViewData end{.endRankCheckType = tier.endRankCheckType};
    float perMille = 0;
    // With 200, 500 and 300 in the table, the end of Keep gets rank 500 and a rate of (200 + 500)
    // / 10 = 70.
    for (std::int32_t number = 0; number <= static_cast<std::int32_t>(zone); ++number) {
        end.rank = ranks[number];
        perMille += static_cast<float>(ranks[number]);
    }
    end.rate = perMille / 10;
    return end;
}

}

std::vector<BossChallengeRankingSlotUIModel> DivideRanking(const std::vector<UserBossChallengeRankingData>& ranking,
                                                           const BossChallengeTierTable& tier, std::int32_t players)
{
    const LeagueZones zones(tier, players);
    std::vector<BossChallengeRankingSlotUIModel> rows;
    // Room for each player and up to three zone ends.
    rows.reserve(ranking.size() + 3);
    const auto endZone = [&] {
        const EPromotionType zone = rows.back().promotionType;
        rows.push_back({.promotionType = zone, .promotionViewData = EndOf(zone, tier)});
    };
    for (const UserBossChallengeRankingData& entry : ranking) {
        const EPromotionType zone = zones.Of(entry.Rank);
        if (!rows.empty() && rows.back().promotionType != zone)
            endZone();
        rows.push_back({.promotionType = zone, .userBossChallengeRankingData = entry});
    }
    if (!rows.empty())
        endZone();
    return rows;
}

}
