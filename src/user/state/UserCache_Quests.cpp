/*
 * Holds quests of several kinds and the point tracks that go with them, and tells what can be
 * claimed. Updates are merged by quest ID, so quests that an update doesn't name stay. Daily and
 * weekly checks also look at when the state was set, since progress of a former period no longer
 * counts. Getters give a starting record for event quests and points that have none, without
 * storing it.
 */
#include "engine/Clock.h"
#include "engine/Log.h"
#include "engine/text/Format.h"
#include "gamedesign/tables/PointStepTable.h"
#include "user/rules/DateTimeHelper.h"
#include "user/rules/Design.h"
#include "user/rules/QuestProgress.h"
#include "user/state/UserCache.h"

#include <algorithm>

namespace Tarnwick {
namespace {

// Replaces a quest with the same questId whole and appends unknown ones; nothing is removed. Held
// quests 1 and 2 with updates for 2 and 3 end as 1, the new 2, and 3.
void Merge(std::vector<UserEachQuestData>& quests, const std::vector<UserEachQuestData>& updates)
{
    for (const UserEachQuestData& update : updates) {
        const auto held = std::ranges::find(quests, update.questId, &UserEachQuestData::questId);
        if (held != quests.end())
            *held = update;
        else
            quests.push_back(update);
    }
}

void Merge(UserRepeatQuestData& quests, const std::optional<UserRepeatQuestData>& update)
{
    // An absent update leaves both the time and the quests untouched.
    if (!update)
        return;
    quests.setTime = update->setTime;
    Merge(quests.eachList, update->eachList);
}

// Whether a chest of the points or one of the quests waits. What is of a former day or week can't be claimed any more.
bool CheckAnyRewardable(const UserCache& user, EPointType type, const UserRepeatQuestData& quests,
                        bool (*isOfNow)(engine::DateTime))
{
    // The list is searched only if its time belongs to the current period; otherwise the points
    // may still give a yes.
    if (isOfNow(quests.setTime) && QuestProgress::CheckAnyRewardable(quests.eachList))
        return true;
    const PointTable* point = nullptr;
    if (!Design().TryFindPoint(type, point))
        return false;
    // A track without a record comes back with the present time, so it passes the period test and
    // its progress alone decides.
    const UserPointStepData track = user.GetPointStep(point->ID);
    return isOfNow(track.UpdateTime) && QuestProgress::CheckNextStepRewardable(track);
}

// Rows are placed by ID relative to the current quest, so guide IDs must rise along the chain.
// With quest 5 current, row 3 is Rewarded, row 7 is Lock, and row 5 follows the quest's own state.
GuideQuestSlotInfo::SlotState SlotStateOf(const QuestTable& row, const UserEachQuestData& current)
{
    using enum GuideQuestSlotInfo::SlotState;
    if (row.ID != current.questId)
        return row.ID < current.questId ? Rewarded : Lock;
    switch (current.state) {
    case EQuestEachState::rewardable:
        return Rewardable;
    case EQuestEachState::proceeding:
        return Process;
    default:
        return Rewarded;
    }
}

}

std::shared_ptr<const UserQuestState> UserCache::GetUserQuestState() const
{
    return Share(m_quest);
}

// Builds one slot for each guide row, in table order. The gauge is On for rewarded slots and Off
// for the rest, except for the last slot.
std::vector<GuideQuestSlotInfo> UserCache::GetGuideQuestSlotInfoList() const
{
    using GaugeState = GuideQuestSlotInfo::GaugeState;
    IUtilFunction::Rows<QuestTable> rows;
    Design().TryFindEachTypeQuestTable(EQuestType::Guide, rows);
    std::vector<GuideQuestSlotInfo> slots;
    for (const QuestTable* row : rows) {
        const GuideQuestSlotInfo::SlotState state = SlotStateOf(*row, m_quest.guideQuest);
        slots.push_back(
            {.questId = row->ID,
             .questStep = row->step,
             .rewardId = row->rewardID,
             .highlight = row->highlight,
             .slotState = state,
             .gaugeState = state == GuideQuestSlotInfo::SlotState::Rewarded ? GaugeState::On : GaugeState::Off});
    }
    // The last slot gets a disabled gauge whatever its state. The test is needed because back() on
    // an empty vector is undefined.
    if (!slots.empty())
        slots.back().gaugeState = GaugeState::Disabled;
    return slots;
}

// Pairs each table row with a user record under the same quest ID, so readers find an entry for
// every row, even for quests not yet started. The valid flag tells whether the group was found.
EventQuestPairGroup UserCache::GetUserEventQuest(std::int32_t eventQuestGroupID) const
{
    EventQuestPairGroup group{.eventQuestGroupID = eventQuestGroupID};
    group.valid = Design().TryFindEventQuestTable(eventQuestGroupID, group.questTable);
    for (const auto& [questID, row] : group.questTable)
        group.userDataList.emplace(questID, GetUserEventQuestData(questID));
    return group;
}

UserEachQuestData UserCache::GetUserEventQuestData(std::int32_t questID) const
{
    const auto quest = m_eventQuest.find(questID);
    return quest != m_eventQuest.end() ? quest->second : UserEachQuestData::VirtualInit(questID);
}

UserCache::Held<std::int32_t, UserPointStepData> UserCache::GetUserPointState() const
{
    return Share(m_pointStepState);
}

// An unknown point gives a fresh track stamped with the current time; it isn't added to the held
// state.
UserPointStepData UserCache::GetPointStep(std::int32_t pointID) const
{
    const auto point = m_pointStepState.find(pointID);
    return point != m_pointStepState.end()
               ? *point->second
               : UserPointStepData{.PointID = pointID, .UpdateTime = engine::Clock::UtcNow()};
}

// Covers daily, weekly and achievement quests only, stopping at the first hit. Guild, event, guide
// and profile quests don't count here.
bool UserCache::CheckAnyQuestRewardable() const
{
    return CheckAnyDailyQuestRewardable() || CheckAnyWeeklyQuestRewardable() || CheckAnyAchievementRewardable();
}

bool UserCache::CheckAnyDailyQuestRewardable() const
{
    return CheckAnyRewardable(*this, EPointType::DailyQuest, m_quest.dailyQuest,
                              DateTimeHelper::CheckSameDayFromResetHour);
}

bool UserCache::CheckAnyWeeklyQuestRewardable() const
{
    return CheckAnyRewardable(*this, EPointType::WeeklyQuest, m_quest.weeklyQuest,
                              DateTimeHelper::CheckSameWeekFromResetHour);
}

bool UserCache::CheckAnyAchievementRewardable() const
{
    return QuestProgress::CheckAnyRewardable(m_quest.achivement.eachList);
}

bool UserCache::CheckValidGuideQuest() const
{
    IUtilFunction::Rows<QuestTable> rows;
    if (!Design().TryFindEachTypeQuestTable(EQuestType::Guide, rows))
        return false;
    const UserEachQuestData& current = m_quest.guideQuest;
    // The guide is over only when the current quest is the last row and is complete; either one
    // alone still leaves it valid.
    return current.questId != rows.back()->ID || current.state != EQuestEachState::complete;
}

// Finds the first step after the last rewarded one and compares its need with the points held.
// With RewardedStep 2, only step 3 is judged: if it needs 60, then 55 points give false and 60
// give true.
bool UserCache::CheckPointStepRewardable(std::int32_t pointID) const
{
    if (const PointTable* point = nullptr; !Design().TryFindPoint(pointID, point)) {
        engine::Log::Error(engine::Format("{0} 포인트 테이블을 찾을 수 없습니다.", pointID));
        return false;
    }
    const UserPointStepData state = GetPointStep(pointID);
    const PointStepTable* row = nullptr;
    // Steps are numbered from 1 without gaps, as the first missing row ends the loop.
    for (std::int32_t step = 1; Design().TryFindPointStepTable(pointID, step, row); ++step) {
        if (step > state.RewardedStep)
            return state.NowValue >= row->needPoint;
    }
    // Reached when the point has no steps or all of them have been rewarded.
    return false;
}

void UserCache::UpdatePointStep(const ByID<UserPointStepData>& updateValue)
{
    HoldEach(m_pointStepState, updateValue, &UserPointStepData::PointID);
}

// Each absent part leaves its quests as they are. Those with lists are merged, while the guide
// quest is replaced, as there is just one.
void UserCache::UpdateEntireQuest(const std::optional<UserRepeatQuestData>& daily,
                                  const std::optional<UserRepeatQuestData>& weekly,
                                  const std::optional<UserRepeatQuestData>& guild,
                                  const std::optional<UserAchievementData>& achievement,
                                  const std::optional<UserEachQuestData>& guide)
{
    Merge(m_quest.dailyQuest, daily);
    Merge(m_quest.weeklyQuest, weekly);
    Merge(m_quest.guildQuest, guild);
    if (achievement)
        Merge(m_quest.achivement.eachList, achievement->eachList);
    if (guide)
        UpdateGuideQuest(*guide);
}

void UserCache::UpdateEventQuest(const ByID<UserEachQuestData>& eventQuest)
{
    for (const auto& [questID, quest] : eventQuest)
        m_eventQuest[questID] = quest;
}

// Merges only the lists; the set times of daily, weekly and guild quests stay, so a new period has
// to come in through UpdateEntireQuest.
void UserCache::UpdateQuestList(EQuestType type, const std::vector<UserEachQuestData>& updateDatas)
{
    switch (type) {
    case EQuestType::Daily:
        return Merge(m_quest.dailyQuest.eachList, updateDatas);
    case EQuestType::Weekly:
        return Merge(m_quest.weeklyQuest.eachList, updateDatas);
    case EQuestType::GuildQuest:
        return Merge(m_quest.guildQuest.eachList, updateDatas);
    case EQuestType::Achievement:
        return Merge(m_quest.achivement.eachList, updateDatas);
    case EQuestType::ProfileQuest:
        return Merge(m_quest.profileQuest.eachList, updateDatas);
    default: // guide and event quests have writers of their own
        return;
    }
}

void UserCache::UpdateGuideQuest(const UserEachQuestData& updateData)
{
    m_quest.guideQuest = updateData;
}

}
