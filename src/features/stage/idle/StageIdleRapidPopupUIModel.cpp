#include "features/stage/idle/StageIdleRapidPopupUIModel.h"

#include "lobby/core/IOutGameManager.h"

namespace Tarnwick::UI {

StageIdleRapidPopupUIModel::StageIdleRapidPopupUIModel(IOutGameManager& manager)
    : IdleModelBase(manager),
      OnAds(manager.Bind(&IOutGameManager::OnGetStageIdleRapidAds)),
      OnConsume(manager.Bind(&IOutGameManager::OnGetStageIdleRapidConsume))
{
}

}
