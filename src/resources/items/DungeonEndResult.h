/*
 * Carries the outcome of a stage as a plain record, made by one of four factories and then open to
 * change. No field names the outcome itself: what Defeat returns differs from what Victory returns
 * only by ClearGrade 0 and isBest false. The eternal state and the two counters are set by none of
 * the factories, so whoever needs them fills them in afterwards.
 */
#pragma once

#include "resources/items/PureItemData.h"
#include "user/records/UserAccount.h"

#include <cstdint>

namespace Tarnwick {

// The end of one stage as the server's answer reports it.
struct DungeonEndResult
{
    // The factories name these fields in designated initialisers, which must follow the order of
    // declaration, so moving a field here means moving it there.
    std::int32_t GroupLv = 0;
    std::int32_t StepLv = 0;
    std::int32_t WaveStep = 0;
    std::int32_t ClearGrade = 0;
    PureItemList Rewards;
    std::int32_t PlayTimeSec = 0;
    EternalState updateEternalState;
    std::int32_t playStageCnt = 0;
    std::int32_t victoryCnt = 0;
    // Set by FirstVictory alone; the other factories leave it false.
    bool isFirstComepleted = false;
    bool isBest = false;

    static DungeonEndResult Fail(std::int32_t groupLv, std::int32_t stepLv);
    static DungeonEndResult Victory(std::int32_t groupLv, std::int32_t stepLv, std::int32_t playTimeSec,
                                    std::int32_t waveStep, std::int32_t clearGrade, bool isBest, PureItemList rewards);
    static DungeonEndResult FirstVictory(std::int32_t groupLv, std::int32_t stepLv, std::int32_t playTimeSec,
                                         std::int32_t waveStep, std::int32_t clearGrade, bool isBest,
                                         PureItemList rewards);
    static DungeonEndResult Defeat(std::int32_t groupLv, std::int32_t stepLv, std::int32_t playTimeSec,
                                   std::int32_t waveStep, PureItemList rewards);
};

}
