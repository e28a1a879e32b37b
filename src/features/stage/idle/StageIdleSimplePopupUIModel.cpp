/*
 * Fills the idle popup's model from the player's state and works out extra reward for a preview.
 * Read stores the idle state and the last entry of the main dungeon states; AddBaseReward passes
 * that entry to RewardHelper through SetLastStage, so Read has to come first.
 */
#include "features/stage/idle/StageIdleSimplePopupUIModel.h"

#include "engine/Log.h"
#include "engine/text/Format.h"
#include "resources/items/RewardParam.h"
#include "resources/items/RewardResult.h"
#include "user/rules/DateTimeHelper.h"
#include "user/rules/RewardHelper.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/IUserHandler.h"

namespace Tarnwick::UI {

void StageIdleSimplePopupUIModel::Read(const IUserHandler& player)
{
    IdleModelBase::Read(player);
    simpleState = player.User()->GetUserStageIdleSimpleState();
    // Reset first: a player without any main stage falls back to group 1, step 1 and a blank
    // record, not to what an earlier reading left.
    lastDungeonData = {};
    if (const IUserCacheReader::HeldDungeons stages = player.User()->GetMainDungeonStates(); !stages->empty()) {
        const auto& [level, record] = stages->back();
        lastDungeonData = {level.first, level.second, record};
    }
}

engine::DateTime StageIdleSimplePopupUIModel::Now() const
{
    return DateTimeHelper::Now();
}

void StageIdleSimplePopupUIModel::AddBaseReward(std::int32_t minutes)
{
    RewardStageIdleFixParam param;
    param.RewardType = EIdleRewardType::BothBase;
    param.RewardTimeMinutes = minutes;
    SetLastStage(param);
    const RewardHelper::Result result = RewardHelper::ProcessResultReward_StageIdle(param);
    // Success appends, so two calls with 60 minutes leave two sets of items. On failure the list
    // stays as it was.
    if (result->Response == EOrderResponse::Success)
        expectedRewards.insert(expectedRewards.end(), result->ResultItems.begin(), result->ResultItems.end());
    else
        engine::Log::Error(engine::Format("Error Calculate AddReward {0}", result->Response));
}

void StageIdleSimplePopupUIModel::SetLastStage(IRewardParam& param) const
{
    param.lastDungenGroupLv = lastDungeonData.groupLv;
    param.lastDungeonStepLv = lastDungeonData.stepLv;
    param.lastDungeonUserData = lastDungeonData.record;
}

}
