/*
 * Answers whether the schedule stands between seasons or rounds by combining three lookups in the
 * design tables, and turns the limits of a tier into ranks. The lookups are used only for whether
 * they find a row and for the number of the next round.
 */
#include "user/rules/BossChallengeHelper.h"

#include "engine/Math.h"
#include "gamedesign/tables/BossChallengeModeTable.h"
#include "user/rules/Design.h"

#include <cmath>

namespace Tarnwick::BossChallengeHelper {
namespace {

bool IsSeasonRunning()
{
    IUtilFunction::RowList<BossChallengeModeTable> season;
    return Design().TryFindBossChallengeNowSeason(season);
}

bool IsRoundRunning()
{
    const BossChallengeModeTable* round = nullptr;
    return Design().TryFindBossChallengeNowSeasonRound(round);
}

// Having no next round at all counts like a new season, so the last season can end too.
bool BeginsNewSeason()
{
    const BossChallengeModeTable* next = nullptr;
    return !Design().TryFindBossChallengeNextSeasonRound(next) || next->round == 1;
}

// A share that gives less than one rank still gives `least`. Single precision: 300 per mille of 100 players are 31.
std::int32_t ToRank(std::int32_t perMille, std::int32_t players, std::int32_t least)
{
    if (perMille < 1)
        return 0;
    const float ranks = static_cast<float>(perMille) / 1000.0F * static_cast<float>(players);
    return ranks > 0 && ranks < 1 ? least : engine::ToInt32(std::ceil(ranks));
}

}

bool CheckNextSeasonPedning()
{
    return !IsSeasonRunning() && BeginsNewSeason();
}

// Can be true while the season still runs, once its last round is over; CheckNextSeasonPedning
// waits for the season's end.
bool CheckEndedSeason()
{
    return !IsRoundRunning() && BeginsNewSeason();
}

bool CheckEndedRound()
{
    return IsSeasonRunning() && !IsRoundRunning();
}

std::pair<std::int32_t, std::int32_t> GetTierRankByEndRankCheckType(std::int32_t tierUp, std::int32_t tierKeep,
                                                                    std::int32_t total,
                                                                    EEndRankCheckType endRankCheckType)
{
    if (endRankCheckType != EEndRankCheckType::Rate)
        return {tierUp, tierKeep};
    // Of 100 players, 5 and 8 per mille are 0.5 and 0.8 ranks, which become 1 and 2.
    const std::int32_t up = ToRank(tierUp, total, 1);
    return {up, ToRank(tierKeep, total, up + 1)};
}

}
