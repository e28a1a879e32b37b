#pragma once

#include "gamedesign/tables/BossChallengeTierTable.h"
#include "user/records/UserBossChallenge.h"

#include <cstdint>
#include <optional>
#include <vector>

namespace Tarnwick::UI {

// What becomes of a player when the round ends.
enum class EPromotionType : std::int32_t
{
    Up,
    Keep,
    Down,
};

// How the ranks of a league are divided.
class LeagueZones
{
public:
    LeagueZones(const BossChallengeTierTable& tier, std::int32_t players);

    EPromotionType Of(std::int32_t rank) const;

private:
    std::int32_t m_lastUp;
    std::int32_t m_lastKeep;
};

// The line that ends a zone.
struct PromotionViewData
{
    EEndRankCheckType endRankCheckType{}; // which of the two it tells
    std::int32_t rank = 0;
    float rate = 0; // per cent of the players
};

// A row of the ranking: a player, or the end of a zone.
struct BossChallengeRankingSlotUIModel
{
    EPromotionType promotionType = EPromotionType::Keep;
    std::optional<UserBossChallengeRankingData> userBossChallengeRankingData; // none: the end of the zone
    bool hasRecord = true;                                                    // false: he has not fought yet
    PromotionViewData promotionViewData;
};

// By rank. Players change ranks between two pages: whoever came twice stands where he was seen last.
std::vector<UserBossChallengeRankingData> SortRanking(std::vector<UserBossChallengeRankingData> pages);
// A zone without players has no end.
std::vector<BossChallengeRankingSlotUIModel> DivideRanking(const std::vector<UserBossChallengeRankingData>& ranking,
                                                           const BossChallengeTierTable& tier, std::int32_t players);

}
