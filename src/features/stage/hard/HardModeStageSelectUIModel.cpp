#include "features/stage/hard/HardModeStageSelectUIModel.h"

#include "lobby/core/IOutGameManager.h"

namespace Tarnwick::UI {

HardModeStageSelectUIModel::HardModeStageSelectUIModel(IOutGameManager& manager)
    : OnRunExperienceContents(manager.Bind(&IOutGameManager::RunExperienceContents)),
      ActionParams(std::make_shared<HardModeUIActionParams>(HardModeUIActionParams{
          .OpenHardModeInfoUIAction = manager.Bind(&IOutGameManager::OpenHardModeInfoUI),
          .OpenHardModeToolTipPopupAction = manager.Bind(&IOutGameManager::OpenHardModeToolTipPopup),
          .HardStageStarRewardAction = manager.Bind(&IOutGameManager::HardStageStarReward),
          .OnCloseAction = manager.Bind(&IOutGameManager::OnClose),
          .EnterHardStageAction = manager.Bind(&IOutGameManager::EnterHardStage)})),
      SwitchingLobbySideUI(manager.Bind(&IOutGameManager::SwitchingLobbySide)),
      TryEnterSubUI(manager.Bind(&IOutGameManager::TryEnterSubUI)),
      OnClickItemCell(manager.Bind(&IOutGameManager::OnClickItemCell))
{
}

}
