/*
 * Builds and reads the records of stages: schedules from design rows, stage details, progress
 * written as text, today's uses of the rapid idle reward and the latest tutorial step. Missing
 * input gives a fallback instead of an error: a closed schedule, the values of an empty row, a
 * default state or -1. Callers can therefore use the results without checking first, except for
 * TryParse, which reports failure by its return value.
 */
#include "user/records/UserStages.h"

#include "gamedesign/tables/BossChallengeModeTable.h"
#include "gamedesign/tables/DungeonTable.h"
#include "gamedesign/tables/EventDungeonModeTable.h"
#include "gamedesign/tables/EventTable.h"
#include "kit/core/Well512.h"
#include "user/convert/StringConvert.h"
#include "user/rules/DailyUses.h"
#include "user/rules/DateTimeHelper.h"

#include <charconv>
#include <limits>
#include <optional>

namespace Tarnwick {
namespace {

// A time that is none leaves the stage closed.
DungeonScheduleData Schedule(std::string_view openTime, std::string_view closeTime)
{
    const std::optional<engine::DateTime> open = StringConvert::GetDateTime(openTime);
    const std::optional<engine::DateTime> close = StringConvert::GetDateTime(closeTime);
    // One missing time discards the other as well, so a schedule never has only one end set.
    // isEmpty stays false here too.
    return open && close ? DungeonScheduleData{false, *open, *close} : DungeonScheduleData{.isEmpty = false};
}

const DungeonTable& RowOf(const UserDungeonInfo& info)
{
    // Static because the getters for icons and names return references into the row, which must
    // outlive the call.
    static const DungeonTable none;
    return info.table != nullptr ? *info.table : none;
}

// Takes the number from the front of the text.
bool TryTakeNumber(std::string_view& text, std::int32_t& number)
{
    // Reads a minus sign but no plus sign or leading blanks. Without digits the text stays whole;
    // a number too large for 32 bits is taken off the text but still reported as a failure.
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    text.remove_prefix(static_cast<std::size_t>(end - text.data()));
    return error == std::errc();
}

}

ENGINE_DESCRIBE(UserTutorialData, "Tarnwick.UserTutorialData")
{
    ENGINE_MEMBERS(tutorialList);
}

UserHardModeDungeonData UserHardModeDungeonData::New(const UserDungeonData& data)
{
    // A snapshot: isClear is worked out once here and doesn't follow later changes of the data.
    return {.groupLv = data.groupLv,
            .stepLv = data.stepLv,
            .playCnt = data.playCnt,
            .isClear = data.isClear(),
            .clearGrade = data.clearGrade,
            .bestPlayTime = data.bestPlayTime,
            .nonClearWaveValue = data.nonClearWaveValue};
}

DungeonScheduleData DungeonScheduleData::New(const BossChallengeModeTable& table)
{
    // This row's times go in as they are, while the two event tables hold text that has to be
    // parsed.
    return {false, table.startTime, table.closeTime};
}

DungeonScheduleData DungeonScheduleData::New(const EventTable& table)
{
    return Schedule(table.activeStartTime, table.activeEndTime);
}

DungeonScheduleData DungeonScheduleData::New(const EventDungeonModeTable& table)
{
    return Schedule(table.startTime, table.endTime);
}

std::int32_t UserDungeonInfo::GroupLv() const
{
    return RowOf(*this).groupLevel;
}

std::int32_t UserDungeonInfo::StepLv() const
{
    return RowOf(*this).stepLevel;
}

const std::string& UserDungeonInfo::StageBgIcon() const
{
    return RowOf(*this).stageBgIconName;
}

const std::string& UserDungeonInfo::StageActorIcon() const
{
    return RowOf(*this).stageActorIconName;
}

const std::string& UserDungeonInfo::StageNameKw() const
{
    return RowOf(*this).stageName;
}

bool NowDungeonState::TryParse(std::string_view text, NowDungeonState& state)
{
    // Reset first, so that after a failure the caller finds a default state and not his old one.
    state = {};
    NowDungeonState parsed;
    // Parsing goes into a local copy: "12/x" fails after the 12 was read, and that 12 must not
    // reach the caller.
    if (!TryTakeNumber(text, parsed.chapterLevel) || !text.starts_with('/'))
        return false;
    text.remove_prefix(1);
    // Nothing may follow the second number: "12/5" gives chapter 12 and step 5, but "12/5a" and
    // "12/" fail.
    if (!TryTakeNumber(text, parsed.stepLevel) || !text.empty())
        return false;
    state = parsed;
    return true;
}

std::int32_t UserStageIdleRapidState::GetTodayAdsCount() const
{
    return DailyUses(EDay::Date, {LastAdsTime, LastAdsDayCount}).Today();
}

std::int32_t UserStageIdleRapidState::GetTodayConsumeCount() const
{
    // Kept apart from the ad count, with a time of its own, so one can start anew while the other
    // still runs.
    return DailyUses(EDay::Date, {LastConsumeTime, LastConsumeCount}).Today();
}

UserStageIdleState UserStageIdleState::Default()
{
    // Begins with one step dated now by the game clock, so Steps isn't empty from the start.
    return {.Seed = CorvexSDK::Well512::Random().Next(1, std::numeric_limits<std::int32_t>::max()),
            .Steps = {{.pointTime = DateTimeHelper::Now()}}};
}

std::int32_t UserTutorialData::GetTutorialLatestStep(std::int32_t group) const
{
    const auto step = tutorialList.find(group);
    // -1 tells a group without any record from one whose stored step is 0.
    return step != tutorialList.end() ? step->second : -1;
}

}
