/*
 * Turns the state of a pass into the rows of its list, and times the effects that follow a claim.
 * BuildPassRows puts the lane names first, then a row for each step, then the bonus. Given the
 * record from before a claim, it also passes each step to LightUp, which compares that record with
 * the current one. Rewards are filled in the order of PassLanes, so an index means the same lane
 * in each of the arrays.
 */
#include "features/passes/PassRows.h"

#include "resources/items/ItemInfo.h"
#include "user/rules/DateTimeHelper.h"
#include "user/rules/Design.h"

#include <algorithm>

namespace Tarnwick {

ClaimedSteps::ClaimedSteps(const UserBattlePassData& before, const UserBattlePassData& after)
{
    std::tie(first, last) = BattlePassInfo::CalcRewardSoonStepRange(&before, after);
}

// The time per step falls as the claim grows, so the total drops at the borders: 10 steps scroll
// for 5 seconds, but 11 for 4.4; 20 take 8, but 21 take 6.3.
float GetTimeRewardEffectDirection(std::int32_t steps, bool forScroll)
{
    // With no steps a tiny time is returned instead of zero, the same for the scroll and the
    // popup.
    if (steps < 1)
        return 0.01f;
    const float perStep = steps <= 10 ? 0.5f : steps <= 20 ? 0.4f : 0.3f;
    return static_cast<float>(steps) * perStep * (forScroll ? 1.0f : 0.5f);
}

float GetDelayRewardEffectDirection(std::int32_t claimed, std::int32_t visibleRows, std::int32_t distance)
{
    // Rows beyond the visible ones share one delay. With 5 steps claimed and 6 visible rows, a
    // distance of 3 gives 0.24 seconds, a distance of 6 gives 0.48, and any larger one 0.24.
    if (distance > visibleRows)
        return static_cast<float>(visibleRows) * 0.04f;
    return static_cast<float>(distance) * (claimed <= 10 ? 0.08f : claimed <= 20 ? 0.06f : 0.04f);
}

}

namespace Tarnwick::UI {

namespace {

// An ID of zero or less means no reward, and the result is then null.
std::shared_ptr<ItemInfo> FirstItemOf(std::int32_t rewardID)
{
    std::shared_ptr<ItemInfo> item;
    if (rewardID > 0)
        Design().TryBuildRewardFirstItemInfo(rewardID, item);
    return item;
}

// Where a total of points stands between two steps, from 0 to 1.
float RatioBetween(const BattlePassStepTable& step, const BattlePassStepTable& next, std::int32_t points)
{
    // With needs of 100 and 200, a total of 150 gives 0.5. If the next step needs no more points
    // than this one the result is 1, which avoids a division by zero and a clamp with crossed
    // bounds.
    const std::int32_t way = next.needPoint - step.needPoint;
    return way > 0 ? static_cast<float>(std::clamp(points - step.needPoint, 0, way)) / static_cast<float>(way) : 1;
}

std::shared_ptr<PassNormalStateModel> BuildStep(const BattlePassState& pass, const BattlePassStepTable& step)
{
    const auto& [info, user] = pass;
    const BattlePassNormalState state = info.CheckStepState(user.nowValue);
    const bool isOpened = DateTimeHelper::Now() < info.CloseTime;
    auto row = std::make_shared<PassNormalStateModel>();
    row->step = step.step;
    row->number = CountsPoints(info) ? step.needPoint : step.step;
    row->isReached = step.step <= state.completedStep;
    row->isLastReached = step.step == state.completedStep;
    // Once the pass has closed no step is the target any more, which also takes away the jump
    // button below.
    row->IsEndReached = isOpened && step.step == state.focusStep;
    row->IsEndNormal = step.step == info.FinalNormalStep();
    row->IsHighlight = step.highlight;
    row->visibleJumpStep = row->IsEndReached && info.PassTable->pointByConsumeID > 0;
    // The last step has no next one and keeps its ratio of 0.
    if (const BattlePassStepTable* next = nullptr; info.FindStep(step.step + 1, next))
        row->nextStepRatio = RatioBetween(step, *next, user.nowValue);
    // The record keeps just the highest claimed step of each lane, so all steps up to it count as
    // claimed: with 4, steps 1 to 4 are and step 5 is not.
    std::ranges::transform(PassLanes, row->rewards.begin(), [&](const PassLane& lane) {
        return PassReward{FirstItemOf(step.*lane.rewardID), lane.IsOpen(user), user.*lane.rewardedStep >= step.step};
    });
    return row;
}

void LightUp(PassNormalStateModel& row, const UserBattlePassData& before, const UserBattlePassData& after,
             std::int32_t visibleRows)
{
    const ClaimedSteps claimed(before, after);
    // A lane lights up from just above its old step up to its new one: going from 2 to 5 lights
    // steps 3, 4 and 5. Lanes may differ within one row.
    std::ranges::transform(PassLanes, row.rewardedSoon.begin(), [&](const PassLane& lane) {
        return before.*lane.rewardedStep < row.step && row.step <= after.*lane.rewardedStep;
    });
    row.DelayRewardEffect =
        GetDelayRewardEffectDirection(claimed.Count(), visibleRows, std::max(row.step - claimed.first, 0));
}

PassBonusModel BuildBonus(const BattlePassState& pass)
{
    const auto& [info, user] = pass;
    const BattlePassTable& table = *info.PassTable;
    PassBonusModel bonus{.state = info.CheckBonusStepState(user.nowValue, user.bonusRewardedCount),
                         .MaxStep = static_cast<std::int32_t>(info.StepTables.size()),
                         .timeToCanAd = AdPointReadyTime(pass),
                         .adPointUpAmount = table.adPointAmount};
    // The button shows even while the next advert must still be waited for; timeToCanAd says until
    // when.
    bonus.visibleAdBtn = bonus.state.ingBonus && !bonus.state.ToMaxComplete && table.adMaxCount > 0 &&
                         DateTimeHelper::Now() < info.CloseTime;
    // isClaimed stays false here, as the bonus is counted in units by bonusRewardedCount.
    std::ranges::transform(PassLanes, bonus.rewards.begin(), [&](const PassLane& lane) {
        return PassReward{FirstItemOf(table.*lane.bonusRewardID), lane.IsOpen(user)};
    });
    return bonus;
}

}

bool CountsPoints(const BattlePassInfo& pass)
{
    return pass.PassTable->type == EBattlePassType::EventPass;
}

std::vector<PassRow> BuildPassRows(const BattlePassState& pass, const UserBattlePassData* before,
                                   std::int32_t visibleRows)
{
    std::vector<PassRow> rows{PassIntroduceLineModel()};
    for (const BattlePassStepTable* step : pass.info.StepTables) {
        const auto row = BuildStep(pass, *step);
        // Without a record from before a claim, rewardedSoon stays false and no row lights up.
        if (before != nullptr)
            LightUp(*row, *before, pass.user, visibleRows);
        rows.emplace_back(row);
    }
    if (pass.info.BonusExist)
        rows.emplace_back(BuildBonus(pass));
    return rows;
}

}
