/*
 * Turns the design rows of a battle pass into its times and point totals, and answers questions
 * about a player's progress from them. Create has to succeed first, since the other methods read
 * the rows and totals it fills in. CheckStepState places a number of points among the normal
 * steps; CheckBonusStepState builds on it for the units behind the last step, and
 * CheckAnyCanReward combines both with what the player has claimed. Nothing here changes the
 * player's record.
 */
#include "lobby/rewards/BattlePassInfo.h"

#include "engine/Log.h"
#include "gamedesign/tables/BattlePassStepTable.h"
#include "gamedesign/tables/BattlePassTable.h"
#include "resources/ResourceHandler.h"
#include "user/convert/StringConvert.h"

#include <algorithm>
#include <limits>

namespace Tarnwick {

using Limits = std::numeric_limits<std::int32_t>;

BattlePassInfo BattlePassInfo::Create(std::int32_t passID)
{
    const IUtilFunction& design = *ResourceHandler::Instance();
    BattlePassInfo info{.Valid = true, .PassID = passID};
    if (!design.TryFindBattlePassTable(passID, info.PassTable) ||
        !design.TryFindBattlePassStepTables(passID, info.StepTables) ||
        !design.TryFindPoint(info.PassTable->pointID, info.SourcePointTable))
        return NonValid();

    const BattlePassTable& row = *info.PassTable;
    const auto start = StringConvert::GetDateTime(row.startTime);
    const auto close = StringConvert::GetDateTime(row.closeTime);
    const auto end = StringConvert::GetDateTime(row.endTime);
    if (!start || !close || !end) {
        engine::Log::WarningOnce("A time of the pass " + std::to_string(passID) + " cannot be read");
        return NonValid();
    }
    info.StartTime = *start;
    info.CloseTime = info.StackingEndTime = *close;
    info.EndTime = *end;
    info.AdEndTime =
        *close - engine::TimeSpan::FromSeconds(design.GetGlobalRuleValue(EGlobalRuleID::BATTLE_PASS_ADVIEW_CLOSETIME));

    info.TotalNormalPoint = info.StepTables.back()->needPoint;
    // Multiplied in 64 bits, because the product of two large 32-bit values could overflow before
    // the clamp. With a last step at 1000 points and 5 units of 50, the total is 1250.
    const std::int64_t bonusPoints = std::int64_t{row.bonusMaxCount} * row.bonusNeedPoint;
    info.TotalEndPoint = static_cast<std::int32_t>(
        std::clamp<std::int64_t>(info.TotalNormalPoint + bonusPoints, Limits::min(), Limits::max()));
    info.BonusExist = row.bonusMaxCount != 0;
    return info;
}

// Each period includes its first moment and excludes its last, so a time equal to CloseTime is
// already in CloseBetweenEnd. Nothing follows the end, hence the largest span there. The checks
// rely on start, close and end being in that order.
std::pair<BattlePassInfo::EPeriodState, engine::TimeSpan> BattlePassInfo::CheckTimeValid(engine::DateTime now) const
{
    if (now < StartTime)
        return {EPeriodState::BeforeStart, StartTime - now};
    if (now < CloseTime)
        return {EPeriodState::StartBetweenClose, CloseTime - now};
    if (now < EndTime)
        return {EPeriodState::CloseBetweenEnd, EndTime - now};
    return {EPeriodState::AfterEnd, engine::TimeSpan::Largest()};
}

BattlePassNormalState BattlePassInfo::CheckStepState(std::int32_t points) const
{
    std::int32_t reachedStep = 0;
    std::int32_t reachedPoints = 0;
    // The first step that needs more than the points is the next one, which relies on ascending
    // rows. With step 1 at 100 and step 2 at 250, 180 points give completed step 1, focus step 2,
    // 80 points gained of 150, and 250 as the raw need.
    for (const BattlePassStepTable* row : StepTables) {
        if (row->needPoint > points)
            return {true,          reachedStep, row->step, points - reachedPoints, row->needPoint - reachedPoints,
                    row->needPoint};
        reachedStep = row->step;
        reachedPoints = row->needPoint;
    }
    return {.completedStep = reachedStep};
}

BattlePassBonusState BattlePassInfo::CheckBonusStepState(std::int32_t points, std::int32_t rewardedUnits) const
{
    const std::int32_t unit = PassTable->bonusNeedPoint;
    // Bonus units count only once every normal step is reached.
    if (!BonusExist || CheckStepState(points).ingNormal)
        return {.needPoint = unit};
    const std::int32_t beyond = points - TotalNormalPoint;
    // With all units claimed, the bar gets the whole surplus, not the remainder within a unit.
    if (rewardedUnits >= PassTable->bonusMaxCount)
        return {.ingBonus = true, .progressValue = beyond, .needPoint = unit, .ToMaxComplete = true};

    // With units of 50 and 120 points beyond the last step, 2 units are earned. If 1 is claimed, a
    // reward is due and the bar shows a full 50; if 2 are claimed, it shows the remaining 20. A
    // unit of zero points earns nothing, which avoids a division by zero.
    const std::int32_t earned = unit != 0 ? beyond / unit : 0;
    const bool isDue = rewardedUnits < earned;
    return {.ingBonus = true,
            .canBonusReward = isDue,
            .canPointUp = earned < PassTable->bonusMaxCount,
            .progressValue = isDue ? unit : beyond - earned * unit,
            .needPoint = unit,
            .ToMaxComplete = earned >= PassTable->bonusMaxCount};
}

bool BattlePassInfo::CheckAnyCanReward(const UserBattlePassData& user) const
{
    const std::int32_t reached = CheckStepState(user.nowValue).completedStep;
    // The gold and prism tracks count only when activated, while the normal track needs no
    // activation.
    return user.rewardedStep < reached || (user.activateGoldPass && user.rewardedGoldStep < reached) ||
           (user.activatePrismPass && user.rewardedPrismStep < reached) ||
           CheckBonusStepState(user.nowValue, user.bonusRewardedCount).canBonusReward;
}

std::pair<std::int32_t, std::int32_t> BattlePassInfo::CalcRewardSoonStepRange(const UserBattlePassData* before,
                                                                              const UserBattlePassData& after)
{
    if (before == nullptr)
        return {0, 0};
    // The inverted limits let the first changed track set both ends. If the normal track goes from
    // 3 to 5 and gold from 1 to 4, the range is (1, 5).
    std::pair range{Limits::max(), Limits::min()};
    for (const auto track : {&UserBattlePassData::rewardedStep, &UserBattlePassData::rewardedGoldStep,
                             &UserBattlePassData::rewardedPrismStep}) {
        if (before->*track != after.*track)
            range = {std::min(range.first, before->*track), std::max(range.second, after.*track)};
    }
    return range;
}

bool BattlePassInfo::FindStep(std::int32_t step, const BattlePassStepTable*& row) const
{
    const auto found = std::ranges::find(StepTables, step, &BattlePassStepTable::step);
    // The row is written in either case, so a failed search leaves null instead of the caller's
    // old pointer.
    row = found != StepTables.end() ? *found : nullptr;
    return row != nullptr;
}

std::int32_t BattlePassInfo::FinalNormalStep() const
{
    return StepTables.empty() ? -1 : StepTables.back()->step;
}

std::int32_t BattlePassInfo::SourcePointID() const
{
    return SourcePointTable != nullptr ? SourcePointTable->ID : -1;
}

}
