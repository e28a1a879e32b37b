/*
 * Builds the stage results by way of two basic forms. Fail fills in the stage alone, while Victory
 * fills in all that a played stage reports. FirstVictory and Defeat both go through Victory and
 * differ from it only in a flag or in fixed arguments, so a field added to Victory reaches them
 * too.
 */
#include "resources/items/DungeonEndResult.h"

#include <utility>

namespace Tarnwick {

DungeonEndResult DungeonEndResult::Fail(std::int32_t groupLv, std::int32_t stepLv)
{
    // Fields not named here keep their defaults from the struct: no rewards, no time, both flags
    // false.
    return {.GroupLv = groupLv, .StepLv = stepLv};
}

DungeonEndResult DungeonEndResult::Victory(std::int32_t groupLv, std::int32_t stepLv, std::int32_t playTimeSec,
                                           std::int32_t waveStep, std::int32_t clearGrade, bool isBest,
                                           PureItemList rewards)
{
    return {.GroupLv = groupLv,
            .StepLv = stepLv,
            .WaveStep = waveStep,
            .ClearGrade = clearGrade,
            .Rewards = std::move(rewards),
            .PlayTimeSec = playTimeSec,
            .isBest = isBest};
}

DungeonEndResult DungeonEndResult::FirstVictory(std::int32_t groupLv, std::int32_t stepLv, std::int32_t playTimeSec,
                                                std::int32_t waveStep, std::int32_t clearGrade, bool isBest,
                                                PureItemList rewards)
{
    // The list is moved on, since this parameter is a copy of its own and is not read again.
    DungeonEndResult result = Victory(groupLv, stepLv, playTimeSec, waveStep, clearGrade, isBest, std::move(rewards));
    result.isFirstComepleted = true;
    return result;
}

DungeonEndResult DungeonEndResult::Defeat(std::int32_t groupLv, std::int32_t stepLv, std::int32_t playTimeSec,
                                          std::int32_t waveStep, PureItemList rewards)
{
    // A lost stage can still bring rewards, time and a wave step; only the grade is fixed at 0 and
    // the best mark at false.
    return Victory(groupLv, stepLv, playTimeSec, waveStep, 0, false, std::move(rewards));
}

}
