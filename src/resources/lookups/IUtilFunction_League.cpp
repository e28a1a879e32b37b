/*
 * Finds boss challenge seasons, rounds, tiers and ranking rows by number or by time. A season is
 * one group of BossChallengeModeTable rows, and each row is a round with a start and an end. The
 * searches by time walk either the groups or the flat list from FindRounds and sort nothing, so
 * they rely on the table listing seasons and rounds in time order. The current time is read once
 * per search, so each round is compared with the same instant.
 */
#include "gamedesign/tables/BossChallengeModeTable.h"
#include "gamedesign/tables/BossChallengeRoundRankingTable.h"
#include "gamedesign/tables/BossChallengeTierTable.h"
#include "resources/lookups/IUtilFunction.h"
#include "resources/lookups/RowSearch.h"
#include "user/rules/DateTimeHelper.h"

#include <algorithm>

namespace Tarnwick {

namespace {

// Of all seasons, in their order in time.
std::vector<const BossChallengeModeTable*> FindRounds()
{
    std::vector<const BossChallengeModeTable*> rounds;
    for (const CorvexSDK::RowList<BossChallengeModeTable> season : BossChallengeModeTable::FindGroupAll())
        rounds.insert(rounds.end(), season.begin(), season.end());
    return rounds;
}

// The first season that matches wins. On a miss the list is emptied, so the caller does not keep
// an old season.
template <std::predicate<CorvexSDK::RowList<BossChallengeModeTable>> Predicate>
bool TryFindSeason(CorvexSDK::RowList<BossChallengeModeTable>& rounds, Predicate matches)
{
    for (const CorvexSDK::RowList<BossChallengeModeTable> season : BossChallengeModeTable::FindGroupAll()) {
        if (matches(season)) {
            rounds = season;
            return true;
        }
    }
    rounds = {};
    return false;
}

}

bool IUtilFunction::TryFindBossChallenge(std::int32_t season, RowList<BossChallengeModeTable>& rounds) const
{
    return static_cast<bool>(rounds = BossChallengeModeTable::FindGroup(season));
}

bool IUtilFunction::TryFindBossChallenge(std::int32_t season, std::int32_t round,
                                         const BossChallengeModeTable*& row) const
{
    row = FindRow(BossChallengeModeTable::FindGroup(season), &BossChallengeModeTable::round, round);
    return row != nullptr;
}

bool IUtilFunction::TryFindBossChallenge(engine::DateTime time, const BossChallengeModeTable*& row) const
{
    const auto rounds = FindRounds();
    const auto running = std::ranges::find_if(rounds, [time](const BossChallengeModeTable* round) {
        // Both ends count as inside the round. If one round ends at the very instant the next
        // begins, the earlier one in the list is taken; between rounds the result is null.
        return round->startTime <= time && time <= round->endTime;
    });
    row = running != rounds.end() ? *running : nullptr;
    return row != nullptr;
}

bool IUtilFunction::TryFindBossChallengeNowSeason(RowList<BossChallengeModeTable>& rounds) const
{
    return TryFindSeason(rounds, [now = DateTimeHelper::Now()](RowList<BossChallengeModeTable> season) {
        // The season runs from the start of its first round to the end of its last, so a pause
        // between two rounds still belongs to it, while the search for a round finds none then.
        // front() and back() need a group with at least one row.
        return season.front()->startTime <= now && now <= season.back()->endTime;
    });
}

bool IUtilFunction::TryFindBossChallengeNextSeason(RowList<BossChallengeModeTable>& rounds) const
{
    return TryFindSeason(rounds, [now = DateTimeHelper::Now()](RowList<BossChallengeModeTable> season) {
        // The first season that starts after now is the nearest one only because the groups come
        // in time order.
        return season.front()->startTime > now;
    });
}

bool IUtilFunction::TryFindBossChallengeNowSeasonRound(const BossChallengeModeTable*& row) const
{
    return TryFindBossChallenge(DateTimeHelper::Now(), row);
}

bool IUtilFunction::TryFindBossChallengePrevSeasonRound(const BossChallengeModeTable*& row) const
{
    const engine::DateTime now = DateTimeHelper::Now();
    const auto rounds = FindRounds();
    row = nullptr;
    for (std::size_t index = rounds.size(); index > 1; --index) {
        if (rounds[index - 1]->endTime < now) {
            row = rounds[index - 2];
            break;
        }
    }
    return row != nullptr;
}

bool IUtilFunction::TryFindBossChallengeNextSeasonRound(const BossChallengeModeTable*& row) const
{
    const engine::DateTime now = DateTimeHelper::Now();
    const auto rounds = FindRounds();
    row = nullptr;
    for (std::size_t index = 1; index < rounds.size(); ++index) {
        if (rounds[index]->startTime > now) {
            row = rounds[index];
            break;
        }
    }
    return row != nullptr;
}

bool IUtilFunction::TryFindBossChallengeTier(std::int32_t season, RowList<BossChallengeTierTable>& rows) const
{
    return static_cast<bool>(rows = BossChallengeTierTable::FindGroup(season));
}

// The tier is searched within the season's group, so both numbers are needed to name a row.
bool IUtilFunction::TryFindBossChallengeTier(std::int32_t season, std::int32_t tier,
                                             const BossChallengeTierTable*& row) const
{
    row = FindRow(BossChallengeTierTable::FindGroup(season), &BossChallengeTierTable::tier, tier);
    return row != nullptr;
}

bool IUtilFunction::TryFindBossChallengeRoundRanking(std::int32_t season, std::int32_t tier,
                                                     Rows<BossChallengeRoundRankingTable>& rows) const
{
    // A season's group holds the rows of its different tiers together, so the wanted tier is
    // filtered out into the caller's list. A season or tier without rows gives an empty list and
    // false.
    rows = FilterRows(BossChallengeRoundRankingTable::FindGroup(season),
                      [tier](const BossChallengeRoundRankingTable& row) { return row.tier == tier; });
    return !rows.empty();
}

}
