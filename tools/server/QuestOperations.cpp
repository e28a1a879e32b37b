#include "gamedesign/tables/AttendanceGroupTable.h"
#include "gamedesign/tables/AttendanceTable.h"
#include "gamedesign/tables/PointStepTable.h"
#include "gamedesign/tables/QuestTable.h"
#include "server/Lists.h"
#include "server/Operation.h"

#include <algorithm>
#include <iterator>

namespace LocalServer {

using namespace Tarnwick;
using namespace Tarnwick::Packet;
using Shared::EAttendanceState;
using Shared::EQuestState;

namespace {

// All steps that the points have reached.
EErrorCode RewardPointStep(Turn& turn, const Request::CRewardPointStepRequest& request,
                           Answer::CRewardPointStepResponse& answer)
{
    auto* points = FindIn(turn.player.points.PointStepList, &Shared::CPointSetpInfo::PointID, request.PointID);
    answer.PointID = request.PointID;
    if (points == nullptr)
        return EErrorCode::POINTSTEP_NOT_FOUND_POINTSTEP;
    Items rewards;
    bool isReached = false;
    for (const PointStepTable* row : turn.rows.FindGroup<PointStepTable>(request.PointID)) {
        if (row->step <= points->RewardedStep || points->PointValue < row->needPoint)
            continue;
        isReached = true;
        points->RewardedStep = row->step;
        std::ranges::move(turn.Draw(row->rewardID, 1, turn.random), std::back_inserter(rewards));
    }
    if (!isReached)
        return EErrorCode::POINTSTEP_NOT_EXIST_POINTSTEP_REWARD_TABLE;
    answer.RewardList = turn.Give(rewards);
    return EErrorCode::SUCCESS;
}

// What the player has done for a guide before it began; stars and first victories do not come twice.
std::int32_t CountSoFar(const Player& player, const QuestTable& guide)
{
    std::int32_t count = 0;
    for (const Shared::CStageInfo& stage : player.stages.StageList) {
        if (guide.conditionValue != 0 && guide.conditionValue != stage.StageID)
            continue;
        if (guide.conditionType == EConditionType::ClearDungeonID)
            count += stage.ClearCount;
        if (guide.conditionType == EConditionType::MainStageFirstClear && guide.conditionValue != 0)
            count += stage.ClearCount > 0 ? 1 : 0;
        if (guide.conditionType == EConditionType::StageStarReward)
            count += stage.RewardedGrade;
    }
    return count;
}

EQuestState StateAt(std::int32_t count, const QuestTable& step)
{
    return count >= step.goalCount ? EQuestState::Completed : EQuestState::Progress;
}

// The next step, or the next guide; a quest without one is over.
void GoOn(Turn& turn, Shared::CQuestInfo& quest, const QuestTable& done)
{
    for (const QuestTable* row : turn.rows.FindGroup<QuestTable>(quest.QuestID)) {
        if (row->step == done.step + 1) {
            quest.Step = row->step;
            quest.State = StateAt(quest.Count, *row);
            return;
        }
    }
    quest.State = EQuestState::Rewarded;
    const QuestTable* next = turn.rows.Find<QuestTable>(
        [&](const QuestTable& row) { return row.questType == EQuestType::Guide && row.ID > quest.QuestID; });
    if (done.questType != EQuestType::Guide || next == nullptr)
        return;
    quest = {.QuestID = next->ID, .Step = next->step};
    quest.Count = CountSoFar(turn.player, *next);
    quest.State = StateAt(quest.Count, *next);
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
    for (const QuestTable* row : turn.rows.FindGroup<QuestTable>(request.QuestID)) {
        if (row->step == quest->Step) {
            GoOn(turn, *quest, *row);
            answer.RewardList = turn.GiveReward(row->rewardID);
            return EErrorCode::SUCCESS;
        }
    }
    return EErrorCode::QUEST_NOT_EXIST_QUEST_REWARD_TABLE;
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
    if (request.IsAdView) {
        if (attendance->State == EAttendanceState::NoRewarded)
            return EErrorCode::ATTENDANCE_NOT_GET_NORMAL_REWARD;
        if (attendance->State == EAttendanceState::AdRewarded)
            return EErrorCode::ATTENDANCE_USED_AD_VIEW_MAX_COUNT;
        attendance->State = EAttendanceState::AdRewarded;
        turn.Count(EConditionType::AdView);
    } else {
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
