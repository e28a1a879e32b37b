#include "features/stage/idle/StageIdlePopupUIModel.h"

#include "engine/Clock.h"
#include "kit/core/Well512.h"
#include "resources/items/RewardParam.h"
#include "resources/items/RewardResult.h"
#include "user/rules/RewardHelper.h"

namespace Tarnwick::UI {

engine::DateTime StageIdlePopupUIModel::Now() const
{
    return engine::Clock::UtcNow();
}

void StageIdlePopupUIModel::RollPreview()
{
    CorvexSDK::Well512 random(idleState.Seed);
    RewardStageIdleParam param;
    param.random = &random;
    param.Seed = idleState.Seed;
    param.Steps = idleState.Steps;
    SetLastStage(param);
    expectedRewards = RewardHelper::ProcessResultReward_StageIdle_Display(param)->ResultItems;
}

}
