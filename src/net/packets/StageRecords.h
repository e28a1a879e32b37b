/*
 * Holds the data that the stage packets share: results per stage, the idle reward state, and
 * counts of kills, groggy monsters and items. The structs have no methods, so limits and resets
 * are up to the code that fills them. Each ENGINE_RECORD has its member list in StageRecords.cpp.
 */
#pragma once

#include "engine/DateTime.h"
#include "engine/Record.h"

#include <cstdint>
#include <optional>

namespace Tarnwick::Shared {

ENGINE_ENUM(EStagePlayResultState, std::uint8_t, "Tarnwick.Shared.EStagePlayResultState", None, Victory, Defeat,
            Surrender);
/* Ad stands at different places in the two cost enums. Counted from zero it is 4 here and 2 in
   ECostFreeType, so a cast from there would turn Ad into Gem; convert by name. */
ENGINE_ENUM(ECostType, std::uint8_t, "Tarnwick.Shared.ECostType", None, Gold, Gem, Ticket, Ad);
ENGINE_ENUM(ECostFreeType, std::uint8_t, "Tarnwick.Shared.ECostFreeType", None, Free, Ad);

struct CStageInfo
{
    std::int32_t StageID = 0;
    std::int32_t PlayCount = 0;
    std::int32_t ClearCount = 0;
    std::uint8_t BestClearGrade = 0;
    std::int32_t BestClearSec = 0;
    std::uint8_t ClearWave = 0;
    std::uint8_t RewardedGrade = 0;
    std::int64_t NormalMonsterKill = 0;
    std::int64_t EliteMonsterKill = 0;
    std::int64_t BossMonsterKill = 0;
    std::int32_t AccumulateValue = 0;
};
ENGINE_RECORD(CStageInfo);

struct CStageIdelInfo
{
    engine::DateTime AutoIdleStartTime;
    /* An int16 ends at 32767, which in minutes is 22 days, 18 hours and 7 minutes. */
    std::int16_t RewardProcessedMins = 0;
    std::uint8_t UseStaminaCount = 0;
    engine::DateTime UseStaminaTime;
    std::uint8_t AdViewCount = 0;
    engine::DateTime AdViewTime;
    bool IsUsedFree = false;
};
ENGINE_RECORD(CStageIdelInfo);

struct CMonsterKillInfo
{
    std::int32_t MonsterID = 0;
    std::int32_t KillCount = 0;
};
ENGINE_RECORD(CMonsterKillInfo);

struct CMonsterGroggyInfo
{
    std::int32_t MonsterID = 0;
    std::int32_t GroggyCount = 0;
};
ENGINE_RECORD(CMonsterGroggyInfo);

struct CInGameItemInfo
{
    std::int32_t ItemTableID = 0;
    std::int32_t Quantity = 0;
};
ENGINE_RECORD(CInGameItemInfo);

struct CStageEventAdViewInfo
{
    std::int32_t StageID = 0;
    std::uint8_t AdViewCount = 0;
    engine::DateTime AdViewTime;
};
ENGINE_RECORD(CStageEventAdViewInfo);

struct CContentsUnlockInfo
{
    std::int32_t UnlockTableID = 0;
    std::int32_t Count = 0;
    bool IsUnlock = false;
    /* Independent of IsUnlock, so a true flag does not prove that a time is present; test the
       optional itself. */
    std::optional<engine::DateTime> UnlockTime;
};
ENGINE_RECORD(CContentsUnlockInfo);

}
