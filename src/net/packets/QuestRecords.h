/*
 * Defines the progress records for point counters, quests, attendance and battle passes, with the
 * enums for their states. These records are what the notifications in QuestPackets.h carry.
 * CContentUnlockParams and QuestParams are different: they pair an EConditionType with plain
 * parameters and are not passed to ENGINE_RECORD.
 */
#pragma once

#include "engine/DateTime.h"
#include "engine/Record.h"
#include "gamedesign/tables/EConditionType.h"

#include <cstdint>

namespace Tarnwick::Shared {

ENGINE_ENUM(EQuestState, std::int32_t, "Tarnwick.Shared.EQuestState", None, Progress, Completed, Rewarded);
/* Has no None entry, so a value-initialised state is NoRewarded, whereas a value-initialised
   EQuestState is None and not Progress. */
ENGINE_ENUM(EAttendanceState, std::int32_t, "Tarnwick.Shared.EAttendanceState", NoRewarded, NormalRewarded, AdRewarded);
ENGINE_ENUM(EPassRewardType, std::int32_t, "Tarnwick.Shared.EPassRewardType", None, Free, Gold, Prism);

struct CPointSetpInfo
{
    std::int32_t PointID = 0;
    std::int32_t PointValue = 0;
    std::int32_t RewardedStep = 0;
    engine::DateTime UpdateTime;
};
ENGINE_RECORD(CPointSetpInfo);

struct CQuestInfo
{
    std::int32_t QuestID = 0;
    std::int32_t Step = 0;
    std::int32_t Count = 0;
    EQuestState State{};
};
ENGINE_RECORD(CQuestInfo);

struct CAttendanceInfo
{
    std::int32_t AttendanceID = 0;
    std::int32_t DaysCount = 0;
    engine::DateTime RewardedTime;
    EAttendanceState State{};
};
ENGINE_RECORD(CAttendanceInfo);

struct CBattlePassInfo
{
    std::int32_t PassID = 0;
    std::int32_t TotalPoint = 0;
    /* Progress is kept separately for three reward tracks, so one can be ahead of another: 10 here
       with 4 in RewardedStepGold is a valid state. These are 16-bit, while RewardedStep in
       CPointSetpInfo is 32-bit. */
    std::int16_t RewardedStep = 0;
    std::int16_t RewardedStepGold = 0;
    std::int16_t RewardedStepPrism = 0;
    std::int16_t BonusGetCount = 0;
    bool IsBuyGoldPass = false;
    bool IsBuyPrismPass = false;
    std::uint8_t AdViewCount = 0;
    engine::DateTime AdViewTime;
};
ENGINE_RECORD(CBattlePassInfo);

struct CContentUnlockParams
{
    EConditionType Type{};
};

struct QuestParams
{
    /* Count sits between Value and Value2, so positional initialisation as {type, 5, 1} sets Value
       to 5 and Count to 1, and leaves Value2 and Value3 at 0. */
    EConditionType Type;
    std::int32_t Value;
    std::int32_t Count;
    std::int32_t Value2;
    std::int32_t Value3;
};

}
