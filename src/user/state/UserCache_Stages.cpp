/*
 * Holds the user's stage records for each dungeon type, along with the idle reward states. Records
 * are keyed by group and step, and UpdateDungeonData passes each one to the writer for its type.
 * Main stages also feed a highest cleared step, which only rises. The rest answers questions from
 * this state, such as whether star rewards wait or whether a rapid idle ad can be watched yet.
 */
#include "user/rules/DailyUses.h"
#include "user/rules/DateTimeHelper.h"
#include "user/state/UserCache.h"

#include <algorithm>

namespace Tarnwick {

UserCache::HeldDungeons UserCache::GetMainDungeonStates() const
{
    return Share(m_mainDungeonStates);
}

UserCache::HeldDungeons UserCache::GetHardModeDungeonStates() const
{
    return Share(m_hardModeDungeonStates);
}

UserCache::HeldDungeons UserCache::GetEventStageDungeonStates() const
{
    return Share(m_eventDungeonStates);
}

UserCache::HeldDungeons UserCache::GetGoldRushDungeonStates() const
{
    return Share(m_goldRushStageData);
}

UserCache::HeldDungeons UserCache::GetDefenceDungeonStates() const
{
    return Share(m_defenceStageData);
}

UserCache::HeldDungeons UserCache::GetCandyDropDungeonStates() const
{
    return Share(m_candyDropStageData);
}

// A user without main stage records is taken to be at group 1, step 1; the test also keeps back()
// from being called on nothing.
DungeonKey UserCache::GetReachedMainStage() const
{
    return m_mainDungeonStates.empty() ? DungeonKey(1, 1) : m_mainDungeonStates.back().first;
}

std::int32_t UserCache::GetClearStage() const
{
    return m_ClearStage;
}

// Looks only among main and hard stages. Null means either another dungeon type or a stage with no
// record, so callers must check the result.
std::shared_ptr<const UserDungeonData> UserCache::GetDungeonState(DungeonTable::DungeonType dungeonType,
                                                                  std::int32_t groupLv, std::int32_t stepLv) const
{
    const HeldRecords<DungeonKey, UserDungeonData>* stages = nullptr;
    if (dungeonType == DungeonTable::DungeonType::MainStage)
        stages = &m_mainDungeonStates;
    else if (dungeonType == DungeonTable::DungeonType::HardStage)
        stages = &m_hardModeDungeonStates;
    else
        return nullptr;
    // Group comes before step, in the same order as the keys built by the update methods below.
    const auto stage = stages->find({groupLv, stepLv});
    return stage != stages->end() ? stage->second : nullptr;
}

std::shared_ptr<const UserStageIdleSimpleState> UserCache::GetUserStageIdleSimpleState() const
{
    return Share(m_stageIdleSimpleState);
}

std::shared_ptr<const UserStageIdleRapidState> UserCache::GetUserStageIdleRapidState() const
{
    return Share(m_stageIdleRapidState);
}

bool UserCache::CheckStageIdleRapidCanAdsRemainCount() const
{
    // The count must be below the limit: with a limit of 3, counts 0 to 2 allow another ad and 3
    // doesn't.
    return m_stageIdleRapidState.GetTodayAdsCount() < GetGlobalAmount(EGlobalRuleID::FASTIDLE_ADVIEW_DAILY_COUNT);
}

// Returns whether the wait is over and how much of it is left. If the next ad is ready at 12:10,
// asking at 12:04 gives false and six minutes, and asking at 12:15 gives true and zero.
std::pair<bool, engine::TimeSpan> UserCache::CheckStageIdleRapidCanAdsCooltime() const
{
    const DailyUses ads(EDay::Date, {m_stageIdleRapidState.LastAdsTime, m_stageIdleRapidState.LastAdsDayCount});
    const engine::TimeSpan left =
        ads.ReadyTime(GetGlobalAmount(EGlobalRuleID::FASTIDLE_ADVIEW_INTERVAL)) - DateTimeHelper::Now();
    // Once the ready time has passed, the difference is negative, so it is raised to zero for
    // display.
    return {left <= engine::TimeSpan(), std::max(left, engine::TimeSpan())};
}

// A stage has stars to claim while its rewarded grade is below its cleared one: cleared at 3 and
// rewarded up to 2 counts, 3 and 3 doesn't.
bool UserCache::CheckAnyMainStageStarReward() const
{
    return std::ranges::any_of(
        m_mainDungeonStates, [](const auto& stage) { return stage.second->rewardedGrade < stage.second->clearGrade; });
}

// Main stages must go through their own writer, since it also raises the cleared step; storing the
// record alone would leave m_ClearStage behind.
void UserCache::UpdateDungeonData(DungeonTable::DungeonType dungeonType, const UserDungeonData& updateDungeon)
{
    using enum DungeonTable::DungeonType;
    switch (dungeonType) {
    case MainStage:
        return UpdateMainDungeonData(updateDungeon);
    case HardStage:
        return UpdateHardModeDungeonData(updateDungeon);
    case EventStage:
        return UpdateEventStageDungeonData(updateDungeon);
    case GoldRush:
        return UpdateGoldRushDungeonData(updateDungeon);
    case Defence:
        return UpdateDefenceDungeonData(updateDungeon);
    case CandyDrop:
        return UpdateCandyDropDungeonData(updateDungeon);
    default: // the others have no record of their stages
        return;
    }
}

void UserCache::UpdateMainDungeonData(const UserDungeonData& updateDungeon)
{
    RaiseClearStage(updateDungeon);
    // The key is built from the record's own levels, here and in the writers below, so the key and
    // its record agree.
    Hold(m_mainDungeonStates, {updateDungeon.groupLv, updateDungeon.stepLv}, updateDungeon);
}

void UserCache::UpdateHardModeDungeonData(const UserDungeonData& updateHardModeDungeon)
{
    Hold(m_hardModeDungeonStates, {updateHardModeDungeon.groupLv, updateHardModeDungeon.stepLv}, updateHardModeDungeon);
}

void UserCache::UpdateEventStageDungeonData(const UserDungeonData& updateEventStageDungeon)
{
    Hold(m_eventDungeonStates, {updateEventStageDungeon.groupLv, updateEventStageDungeon.stepLv},
         updateEventStageDungeon);
}

void UserCache::UpdateGoldRushDungeonData(const UserDungeonData& updateGoldRushDungeon)
{
    Hold(m_goldRushStageData, {updateGoldRushDungeon.groupLv, updateGoldRushDungeon.stepLv}, updateGoldRushDungeon);
}

void UserCache::UpdateDefenceDungeonData(const UserDungeonData& updateDefenceDungeon)
{
    Hold(m_defenceStageData, {updateDefenceDungeon.groupLv, updateDefenceDungeon.stepLv}, updateDefenceDungeon);
}

void UserCache::UpdateCandyDropDungeonData(const UserDungeonData& updateCandyDropDungeon)
{
    Hold(m_candyDropStageData, {updateCandyDropDungeon.groupLv, updateCandyDropDungeon.stepLv}, updateCandyDropDungeon);
}

void UserCache::UpdateStageIdleSimpleState(const UserStageIdleSimpleState& updateStageIdle)
{
    m_stageIdleSimpleState = updateStageIdle;
}

// Replaced as a whole, including the last ad time and day count that the two ad checks above read.
void UserCache::UpdateStageIdleRapidState(const UserStageIdleRapidState& updateRapid)
{
    m_stageIdleRapidState = updateRapid;
}

// Keeps the highest step among cleared main stages, comparing stepLv alone. With 40 held, clearing
// step 12 again changes nothing, and neither does a record for step 41 that isn't cleared yet.
void UserCache::RaiseClearStage(const UserDungeonData& stage)
{
    if (stage.isClear())
        m_ClearStage = std::max(m_ClearStage, stage.stepLv);
}

}
