#pragma once

#include "engine/DateTime.h"
#include "engine/OrderedMap.h"
#include "engine/Record.h"

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

struct BossChallengeModeTable;
struct DungeonTable;
struct EventDungeonModeTable;
struct EventTable;

namespace Tarnwick {

// One opened stage.
struct UserDungeonData
{
    std::int32_t groupLv = 0;
    std::int32_t stepLv = 0;
    std::int32_t playCnt = 0;
    std::int32_t clearCnt = 0;
    std::int32_t clearGrade = 0;
    std::int32_t rewardedGrade = 0;
    engine::TimeSpan bestPlayTime; // the largest span: never cleared
    std::int32_t nonClearWaveValue = 0;
    std::int32_t recordValue = 0;

    bool isClear() const { return clearCnt != 0; }
    static UserDungeonData Open(std::int32_t groupLv, std::int32_t stepLv)
    {
        return {.groupLv = groupLv, .stepLv = stepLv, .bestPlayTime = engine::TimeSpan::Largest()};
    }
};

// Group level and step level.
using DungeonKey = std::pair<std::int32_t, std::int32_t>;
using DungeonMap = engine::OrderedMap<DungeonKey, UserDungeonData>;

struct UserHardModeDungeonData
{
    std::int32_t groupLv = 0;
    std::int32_t stepLv = 0;
    std::int32_t playCnt = 0;
    bool isClear = false;
    std::int32_t clearGrade = 0;
    engine::TimeSpan bestPlayTime; // the largest span: never cleared
    std::int32_t nonClearWaveValue = 0;

    static UserHardModeDungeonData New(const UserDungeonData& data);
    static UserHardModeDungeonData Open(std::int32_t groupLv, std::int32_t stepLv)
    {
        return {.groupLv = groupLv, .stepLv = stepLv, .bestPlayTime = engine::TimeSpan::Largest()};
    }
};

// When a stage is open that is not always.
struct DungeonScheduleData
{
    bool isEmpty = true;
    engine::DateTime openTime;
    engine::DateTime closeTime;

    static DungeonScheduleData Empty() { return {}; }
    static DungeonScheduleData New(const BossChallengeModeTable& table);
    static DungeonScheduleData New(const EventTable& table);
    static DungeonScheduleData New(const EventDungeonModeTable& table);
};

// One stage as a stage screen shows it.
struct UserDungeonInfo
{
    std::shared_ptr<const UserDungeonData> user; // null: not open
    const DungeonTable* table = nullptr;
    DungeonScheduleData schedule;

    static UserDungeonInfo Empty() { return {}; }
    static UserDungeonInfo Opened(std::shared_ptr<const UserDungeonData> user, const DungeonTable* table,
                                  const DungeonScheduleData& schedule = {})
    {
        return {std::move(user), table, schedule};
    }
    static UserDungeonInfo Closed(const DungeonTable* table, const DungeonScheduleData& schedule = {})
    {
        return {nullptr, table, schedule};
    }

    std::int32_t GroupLv() const;
    std::int32_t StepLv() const;
    const std::string& StageBgIcon() const;
    const std::string& StageActorIcon() const;
    const std::string& StageNameKw() const;
    bool IsEmpty() const { return user == nullptr && table == nullptr; }
    bool IsOpen() const { return user != nullptr; }
    bool IsClear() const { return IsOpen() && user->isClear(); }
    std::int32_t ClearGrade() const { return IsOpen() ? user->clearGrade : 0; }
    std::int32_t RewardedGrade() const { return IsOpen() ? user->rewardedGrade : 0; }
    engine::TimeSpan BestTime() const { return IsClear() ? user->bestPlayTime : engine::TimeSpan(); }
};

// The main stage that the stage screen focuses.
struct NowDungeonState
{
    std::int32_t chapterLevel = 0;
    std::int32_t stepLevel = 0;

    // "3/12". False, and both levels 0, for any other text.
    static bool TryParse(std::string_view text, NowDungeonState& state);
    DungeonKey GetDungeonKey() const { return {chapterLevel, stepLevel}; }
    bool CheckState(std::int32_t group, std::int32_t step) const { return chapterLevel >= group && stepLevel >= step; }
};

// When the running idle reward began to grow; the earliest time: it does not.
struct UserStageIdleSimpleState
{
    engine::DateTime StartTime;

    bool IsActive() const { return StartTime != engine::DateTime::Smallest(); }
};

// Use of the quick idle reward. The counts are those of the date of their time.
struct UserStageIdleRapidState
{
    engine::DateTime LastAdsTime;
    std::int32_t LastAdsDayCount = 0;
    engine::DateTime LastConsumeTime;
    std::int32_t LastConsumeCount = 0;
    bool IsNotFree = false; // the free one was used

    std::int32_t GetTodayAdsCount() const;
    std::int32_t GetTodayConsumeCount() const;
    static UserStageIdleRapidState Default() { return {}; }
};

// From pointTime on, until the next step or now, the player had reached this main stage.
struct StageIdleStateStep
{
    engine::DateTime pointTime;
    std::int32_t reachedMainStageGroup = 0;
    std::int32_t reachedMainStageStep = 0;
};

// An idle period that is cut where the player reached a new stage.
struct UserStageIdleState
{
    std::int32_t Seed = -1; // -1: not active
    std::vector<StageIdleStateStep> Steps;

    bool IsActive() const { return Seed != -1; }
    const StageIdleStateStep& StartStep() const { return Steps.front(); }
    // Begins now, with a seed of its own.
    static UserStageIdleState Default();
};

// The latest step that each tutorial group has reached, as the device keeps it.
struct UserTutorialData
{
    engine::OrderedMap<std::int32_t, std::int32_t> tutorialList;

    // -1 when the group was never begun.
    std::int32_t GetTutorialLatestStep(std::int32_t group) const;
    static UserTutorialData Default() { return {}; }
};
ENGINE_RECORD(UserTutorialData);

}
