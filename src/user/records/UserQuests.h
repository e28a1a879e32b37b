#pragma once

#include "engine/DateTime.h"
#include "engine/Enumeration.h"
#include "engine/OrderedMap.h"

#include <cstdint>
#include <vector>

struct QuestTable;

namespace Tarnwick {

ENGINE_ENUM(EQuestEachState, std::int32_t, "Tarnwick.EQuestEachState", none, proceeding, rewardable, complete);

struct UserEachQuestData
{
    std::int32_t questId = 0;
    std::int32_t focusStep = 0;
    std::int64_t nowValue = 0;
    EQuestEachState state = EQuestEachState::none;

    // A quest that the server has not reported yet.
    static UserEachQuestData VirtualInit(std::int32_t questID) { return {questID, 1, 0, EQuestEachState::proceeding}; }
};

// What TryGetQuest finds in these lists lasts until the next write of quests; copy it to keep it.

struct UserAchievementData
{
    std::vector<UserEachQuestData> eachList;

    bool TryGetQuest(std::int32_t questID, const UserEachQuestData*& quest) const;
};

struct UserProfileQuestData
{
    std::vector<UserEachQuestData> eachList;

    bool TryGetQuest(std::int32_t questID, const UserEachQuestData*& quest) const;
};

// The daily, weekly or guild quests.
struct UserRepeatQuestData
{
    engine::DateTime setTime;
    std::vector<UserEachQuestData> eachList;

    bool TryGetQuest(std::int32_t questID, const UserEachQuestData*& quest) const;
};

struct UserQuestState
{
    UserRepeatQuestData dailyQuest;
    UserRepeatQuestData weeklyQuest;
    UserRepeatQuestData guildQuest;
    UserAchievementData achivement;
    UserEachQuestData guideQuest;
    UserProfileQuestData profileQuest;
};

ENGINE_ENUM(EAttendanceState, std::int32_t, "Tarnwick.EAttendanceState", NotYetAttended, Attended, Ads, EOE);

struct UserAttendanceData
{
    std::int32_t attendanceID = 0;
    engine::DateTime lastRewardTime;
    std::int32_t step = 0;  // days attended
    std::int32_t state = 0; // today's, as the server's number

    EAttendanceState attendanceState() const
    {
        return state >= 0 && state <= 2 ? static_cast<EAttendanceState>(state) : EAttendanceState::EOE;
    }
};

struct UserPointStepData
{
    std::int32_t PointID = 0;
    std::int32_t NowValue = 0;
    std::int32_t RewardedStep = 0;
    engine::DateTime UpdateTime;
};

// The quests of one event, by quest ID.
struct EventQuestPairGroup
{
    std::int32_t eventQuestGroupID = 0;
    bool valid = false;
    engine::OrderedMap<std::int32_t, const QuestTable*> questTable; // of step 1
    engine::OrderedMap<std::int32_t, UserEachQuestData> userDataList;
};

// One step of the guide.
struct GuideQuestSlotInfo
{
    ENGINE_NESTED_ENUM(SlotState, std::int32_t, "Tarnwick.GuideQuestSlotInfo+SlotState", Rewarded, Rewardable, Process,
                       Lock);
    ENGINE_NESTED_ENUM(GaugeState, std::int32_t, "Tarnwick.GuideQuestSlotInfo+GaugeState", On, Off, Disabled);

    std::int32_t questId = 0;
    std::int32_t questStep = 0;
    std::int32_t rewardId = 0;
    bool highlight = false;
    SlotState slotState{};
    GaugeState gaugeState{}; // of the line to the next step
};

}
