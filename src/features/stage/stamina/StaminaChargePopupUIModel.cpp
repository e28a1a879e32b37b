/*
 * Binds the popup's gem, ad and close callbacks to the manager's handlers, so a press ends in a
 * manager call.
 */
#include "features/stage/stamina/StaminaChargePopupUIModel.h"

#include "lobby/core/IOutGameManager.h"

namespace Tarnwick::UI {

StaminaChargePopupUIModel::StaminaChargePopupUIModel(IOutGameManager& manager)
    : TryChargeStaminaByGem(manager.Bind(&IOutGameManager::TryStaminaByGem)),
      TryChargeStaminaByAds(manager.Bind(&IOutGameManager::TryStaminaByAds)),
      OnClose(manager.Bind(&IOutGameManager::OnClose))
{
}

}
