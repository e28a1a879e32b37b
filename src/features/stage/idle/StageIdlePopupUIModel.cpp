/*
 * Prepares a local preview of the idle reward. Read turns the stored period into a single step,
 * and RollPreview computes the items again from the seed and the steps.
 */
#include "features/stage/idle/StageIdlePopupUIModel.h"

#include "engine/Clock.h"
#include "kit/core/Well512.h"
#include "resources/items/RewardParam.h"
#include "resources/items/RewardResult.h"
#include "user/rules/RewardHelper.h"

namespace Tarnwick::UI {

// The player's state keeps no steps, so the whole period is one.
void StageIdlePopupUIModel::Read(const IUserHandler& player)
{
    StageIdleSimplePopupUIModel::Read(player);
    // The popup does not call ReadBuffs for this model, so the buffs are taken here.
    buffState = GetEntryBuffState();
    idleState = UserStageIdleState::Default();
    idleState.Steps = {{simpleState->StartTime, lastDungeonData.groupLv, lastDungeonData.stepLv}};
}

engine::DateTime StageIdlePopupUIModel::Now() const
{
    return engine::Clock::UtcNow();
}

void StageIdlePopupUIModel::RollPreview()
{
    // Seeded anew for each roll, so a roll does not depend on how many numbers earlier ones drew.
    CorvexSDK::Well512 random(idleState.Seed);
    RewardStageIdleParam param;
    param.random = &random;
    param.Seed = idleState.Seed;
    param.Steps = idleState.Steps;
    SetLastStage(param);
    expectedRewards = RewardHelper::ProcessResultReward_StageIdle_Display(param)->ResultItems;
}

}
