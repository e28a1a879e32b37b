/*
 * Pays out the rewards of point steps, quests and attendance calendars. Each handler finds the
 * player's entry, checks its state, moves that on and gives the reward, all within one Turn, so
 * that state and reward stand or fall together in CarryOut. Quests.cpp decides what a step is,
 * whether it is complete and which guide follows. Guild points are first copied from the guild
 * into the player's own list, where the claim then treats them like other points.
 */
#include "gamedesign/tables/AttendanceGroupTable.h"
#include "gamedesign/tables/AttendanceTable.h"
#include "gamedesign/tables/QuestTable.h"
#include "server/Guilds.h"
#include "server/Lists.h"
#include "server/Operation.h"
#include "server/Quests.h"

#include <algorithm>
#include <iterator>

namespace LocalServer {

using namespace Tarnwick;
using namespace Tarnwick::Packet;
using Shared::EAttendanceState;
using Shared::EQuestState;

namespace {

// The guild collects the points, each member claims for himself. Both begin anew with the week.
void TakeOverPoints(Turn& turn, const Guild& guild, std::int32_t pointID)
{
    auto& own = EntryOf(turn.player.points.PointStepList, &Shared::CPointSetpInfo::PointID, pointID);
    // Has to compare UpdateTime before it is overwritten below. In a new week the claimed steps
    // are forgotten; within a week RewardedStep stays, so a step is not paid twice although the
    // points are copied at each request.
    if (turn.WeekOf(own.UpdateTime) != turn.WeekOf(turn.now))
        own.RewardedStep = 0;
    own.PointValue = Guilds::PointsOfWeek(turn, guild, pointID);
    own.UpdateTime = turn.now;
}

// All steps that the points have reached.
EErrorCode RewardPointStep(Turn& turn, const Request::CRewardPointStepRequest& request,
                           Answer::CRewardPointStepResponse& answer)
{
    answer.PointID = request.PointID;
    const auto* kind = turn.rows.Find<PointTable>(request.PointID);
    if (kind != nullptr && kind->type == EPointType::GuildPoint) {
        const Guild* guild = Guilds::GuildOf(turn.world, turn.player.userID);
        if (guild == nullptr)
            return EErrorCode::GUILD_QUEST_NOT_EXIST_GUILD;
        TakeOverPoints(turn, *guild, request.PointID);
    }
    // Looked up only now, since TakeOverPoints works on the same list and a pointer from before
    // might not survive that.
    auto* points = FindIn(turn.player.points.PointStepList, &Shared::CPointSetpInfo::PointID, request.PointID);
    if (points == nullptr)
        return EErrorCode::POINTSTEP_NOT_FOUND_POINTSTEP;
    // Without a value when no unclaimed step is within reach, which is also what a second claim of
    // the same steps gets.
    const std::optional<Items> rewards = Quests::ClaimSteps(turn, *points);
    if (!rewards)
        return EErrorCode::POINTSTEP_NOT_EXIST_POINTSTEP_REWARD_TABLE;
    answer.RewardList = turn.Give(*rewards);
    return EErrorCode::SUCCESS;
}

// The next step, or the next guide; a quest without one is over.
void GoOn(Turn& turn, Shared::CQuestInfo& quest, const QuestTable& done)
{
    // The next step is sought by its number: after step 2 comes the row with step 3, wherever it
    // stands in the group. A gap in the numbers ends the quest.
    for (const QuestTable* row : turn.rows.FindGroup<QuestTable>(quest.QuestID)) {
        if (row->step == done.step + 1) {
            quest.Step = row->step;
            // The count is carried over, so goals add up over the steps. With a count of 30 and
            // goals of 10, 20 and 50, claiming step 1 makes step 2 Completed at once, and claiming
            // that leaves step 3 in Progress.
            quest.State = Quests::StateAt(quest.Count, *row);
            return;
        }
    }
    // Comes before GoOnWithGuide, which overwrites the whole entry if there is a later guide. The
    // last guide keeps this state.
    quest.State = EQuestState::Rewarded;
    if (done.questType == EQuestType::Guide)
        Quests::GoOnWithGuide(turn, quest);
}

EErrorCode RewardQuest(Turn& turn, const Request::CRewardQuestRequest& request, Answer::CRewardQuestResponse& answer)
{
    auto* quest = FindIn(turn.player.quests.QuestList, &Shared::CQuestInfo::QuestID, request.QuestID);
    answer.QuestID = request.QuestID;
    if (quest == nullptr)
        return EErrorCode::QUEST_NOT_FOUND_QUEST;
    if (quest->State == EQuestState::Rewarded)
        return EErrorCode::QUEST_ALREADY_GET_QUEST_REWARD;
    if (quest->State != EQuestState::Completed)
        return EErrorCode::QUEST_NOT_ENOUGH_CONDITION_COUNT;
    const QuestTable* asked = Quests::StepOf(turn.rows, *quest);
    if (asked == nullptr)
        return EErrorCode::QUEST_NOT_EXIST_QUEST_REWARD_TABLE;
    const EQuestType type = asked->questType;
    if (type == EQuestType::GuildQuest && Guilds::GuildOf(turn.world, turn.player.userID) == nullptr)
        return EErrorCode::GUILD_QUEST_NOT_EXIST_GUILD;
    // For these three kinds one request claims all completed quests of the same kind, not just the
    // one asked for.
    const bool isAll = type == EQuestType::Daily || type == EQuestType::Weekly || type == EQuestType::GuildQuest;
    Items rewards;
    for (Shared::CQuestInfo& finished : turn.player.quests.QuestList) {
        const QuestTable* step =
            finished.State == EQuestState::Completed ? Quests::StepOf(turn.rows, finished) : nullptr;
        if (step == nullptr || (isAll ? step->questType != type : finished.QuestID != request.QuestID))
            continue;
        // The row belongs to the design tables, not to the quest, so its rewardID still names the
        // finished step after the quest has moved on. Each entry is visited once: if its next step
        // is Completed too, that waits for another request.
        GoOn(turn, finished, *step);
        std::ranges::move(turn.Draw(step->rewardID, 1, turn.random), std::back_inserter(rewards));
        if (!isAll)
            break;
    }
    answer.RewardList = turn.Give(rewards);
    return EErrorCode::SUCCESS;
}

// Once a day, and once more for an advert.
EErrorCode RewardAttendance(Turn& turn, const Request::CRewardAttendanceRequest& request,
                            Answer::CRewardAttendanceResponse& answer)
{
    const auto* calendar = turn.rows.Find<AttendanceTable>(request.AttendanceID);
    auto* attendance =
        FindIn(turn.player.attendance.AttendanceList, &Shared::CAttendanceInfo::AttendanceID, request.AttendanceID);
    answer.AttendanceID = request.AttendanceID;
    if (calendar == nullptr || attendance == nullptr)
        return EErrorCode::ATTENDANCE_NOT_FOUND_ATTENDANCE;
    const auto days = turn.rows.FindGroup<AttendanceGroupTable>(calendar->attendanceGroupID);
    // The advert's reward needs the state NormalRewarded. DaysCount does not move here, so the
    // reward of the same day is given a second time.
    if (request.IsAdView) {
        if (attendance->State == EAttendanceState::NoRewarded)
            return EErrorCode::ATTENDANCE_NOT_GET_NORMAL_REWARD;
        if (attendance->State == EAttendanceState::AdRewarded)
            return EErrorCode::ATTENDANCE_USED_AD_VIEW_MAX_COUNT;
        attendance->State = EAttendanceState::AdRewarded;
        turn.Count(EConditionType::AdView);
    } else {
        // With 7 rows, a DaysCount of 7 means that all days were taken. A calendar with
        // rotationUse then goes on at day 1; another one refuses.
        const bool isOver = attendance->DaysCount >= std::ssize(days);
        if (attendance->State != EAttendanceState::NoRewarded || (isOver && !calendar->rotationUse))
            return EErrorCode::ATTENDANCE_ALREADY_GET_REWARD;
        attendance->DaysCount = isOver ? 1 : attendance->DaysCount + 1;
        attendance->State = EAttendanceState::NormalRewarded;
        ++turn.player.eternal.AttendanceCnt;
        turn.Count(EConditionType::AttendanceReward);
    }
    attendance->RewardedTime = turn.now;
    answer.AttendanceInfo = *attendance;
    // Searched after DaysCount has moved, by step number. Without such a row the day still counts,
    // but the reward list stays empty.
    const auto day = std::ranges::find_if(
        days, [attendance](const AttendanceGroupTable* row) { return row->step == attendance->DaysCount; });
    if (day != days.end())
        answer.RewardList = turn.GiveReward((*day)->rewardID);
    return EErrorCode::SUCCESS;
}

}

std::span<const Operation> QuestOperations()
{
    static constexpr Operation operations[] = {
        On<&RewardPointStep>({GS2CPacket::NotifyPointStepListInfo}),
        On<&RewardQuest>({GS2CPacket::NotifyQuestListInfo}),
        On<&RewardAttendance>({GS2CPacket::NotifyAttendanceListInfo}),
    };
    return operations;
}

}
