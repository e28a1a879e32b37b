#include "features/stage/idle/StageIdleSimplePopupUIModel.h"

#include "engine/Log.h"
#include "engine/text/Format.h"
#include "lobby/core/IOutGameManager.h"
#include "resources/items/RewardParam.h"
#include "resources/items/RewardResult.h"
#include "user/rules/DateTimeHelper.h"
#include "user/rules/RewardHelper.h"

namespace Tarnwick::UI {

StageIdleSimplePopupUIModel::StageIdleSimplePopupUIModel(IOutGameManager& manager)
    : IdleModelBase(manager),
      OnRunStageIdle(manager.Bind(&IOutGameManager::OnGetStageIdle)),
      OnOpenRapid(manager.Bind(&IOutGameManager::OnOpenStageIdleRapid)),
      OnRequestRefresh(manager.Bind(&IOutGameManager::OnRefreshStageIdle)),
      OnClickItemCell(manager.Bind(&IOutGameManager::OnClickItemCell)),
      TryHelpCenterOpen(manager.Bind(IOutGameManager::OpenHelpTopic)),
      OnRunExperienceContents(manager.Bind(&IOutGameManager::RunExperienceContents)),
      OnRunTutoGuide(manager.Bind(&IOutGameManager::RunTutoGuide))
{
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
