/*
 * Works out which idle tier a stage belongs to and how many extra rewards each tier has earned
 * over a stretch of idle time. TryGetStageIdleAddRewardTargets cuts that time into spans at the
 * recorded steps, finds a tier for each through TryGetStageIdleTarget, and counts whole intervals
 * up to a cap.
 */
#include "gamedesign/tables/StageIdleTable.h"
#include "resources/lookups/IUtilFunction.h"
#include "user/rules/DateTimeHelper.h"

#include <algorithm>

namespace Tarnwick {

namespace {

constexpr std::int32_t FirstTierID = 1;

std::int64_t Divide(std::int64_t minutes, std::int64_t interval)
{
    // A zero interval gives 0, which ends the reward loop before it grants anything.
    return interval != 0 ? minutes / interval : 0;
}

}

bool IUtilFunction::TryFindStageIdleTable(std::int32_t stageIdleID, const StageIdleTable*& row) const
{
    return (row = StageIdleTable::Find(stageIdleID)) != nullptr;
}

bool IUtilFunction::TryGetStageIdleTarget(DungeonKey reachedStage, const StageIdleTable*& row) const
{
    const DungeonTable* stage = nullptr;
    // A stage that is not a main dungeon falls back to the first tier instead of failing.
    if (!TryFindMainDungeon(reachedStage.first, reachedStage.second, stage))
        return TryFindStageIdleTable(FirstTierID, row);
    row = nullptr;
    for (const StageIdleTable* tier : StageIdleTable::FindAll()) {
        // Keeps the last tier whose clearDungeonID is not above the stage, which needs rows in
        // rising order. The null test lets the first tier through in any case: with borders 10, 20
        // and 30, stage 25 takes the second tier and stage 5 the first.
        if (row != nullptr && stage->ID < tier->clearDungeonID)
            break;
        row = tier;
    }
    return row != nullptr;
}

bool IUtilFunction::TryGetStageIdleTarget(std::int32_t groupLv, std::int32_t stepLv, const UserDungeonData& userData,
                                          const StageIdleTable*& row) const
{
    if (groupLv == 1 && stepLv == 1 && !userData.isClear())
        return TryFindStageIdleTable(FirstTierID, row);
    row = nullptr;
    const DungeonTable* stage = nullptr;
    // An uncleared stage doesn't count yet, so the one before it is used, or stage 0, 0 if there
    // is none.
    const bool hasStage = userData.isClear()
                              ? TryFindMainDungeon(groupLv, stepLv, stage)
                              : TryFindPrevMainDungeon(groupLv, stepLv, stage) || TryFindMainDungeon(0, 0, stage);
    return hasStage && TryGetStageIdleTarget({stage->groupLevel, stage->stepLevel}, row);
}

bool IUtilFunction::TryGetStageIdleAddRewardTargets(std::span<const StageIdleStateStep> steps,
                                                    DungeonKey lastClearStage,
                                                    engine::OrderedMap<std::int32_t, std::int32_t>& counts) const
{
    using engine::TimeSpan;
    const std::int64_t interval = GetGlobalRuleValue(EGlobalRuleID::IDLE_ADD_REWARD_INTERVAL); // minutes
    // Counted in minutes like used. Only whole intervals fit, so a cap of 100 with an interval of
    // 60 allows one reward.
    const std::int64_t cap = GetGlobalRuleValue(EGlobalRuleID::IDLE_REWARD_MAXTIME);
    counts.clear();
    std::int64_t used = 0; // minutes
    TimeSpan carry;
    for (std::size_t index = 0; index < steps.size(); ++index) {
        const std::int64_t left = Divide(cap - used, interval);
        if (left == 0)
            break;
        // The stage reached at the end of a span rules all of it.
        const bool isLast = index + 1 == steps.size();
        // The last step has no successor, so its span runs until now.
        const engine::DateTime end = isLast ? DateTimeHelper::Now() : steps[index + 1].pointTime;
        const DungeonKey stage =
            isLast ? lastClearStage
                   : DungeonKey(steps[index + 1].reachedMainStageGroup, steps[index + 1].reachedMainStageStep);
        const StageIdleTable* tier = nullptr;
        if (!TryGetStageIdleTarget(stage, tier)) {
            counts.clear();
            return false;
        }
        // Time left over from the span before is added. With an interval of 60, spans of 90 and 40
        // minutes earn one reward each, because 30 minutes carry over.
        const TimeSpan span = end - steps[index].pointTime + carry;
        const std::int64_t earned = Divide(span.Ticks() / TimeSpan::TicksPerMinute, interval);
        // The lower bound of 0 keeps a span that runs backwards from taking rewards away.
        const std::int64_t granted = std::max<std::int64_t>(std::min(earned, left), 0);
        if (granted > 0)
            counts[tier->ID] += static_cast<std::int32_t>(granted);
        used += granted * interval;
        // Subtracts in ticks so that seconds below a full minute are carried as well.
        carry = span - TimeSpan(granted * interval * TimeSpan::TicksPerMinute);
    }
    return !counts.empty();
}

}
