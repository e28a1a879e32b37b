/*
 * Binds the requests of the core popups to the game manager; the data fields stay at their
 * defaults until a builder fills them.
 */
#include "lobby/widgets/cores/CorePopupModels.h"

#include "lobby/core/IOutGameManager.h"

namespace Tarnwick::UI {

CoreDetailUIModel::CoreDetailUIModel(IOutGameManager& manager)
    : OpenTooltipPopup(manager.Bind(&IOutGameManager::OpenToolTipPopup)),
      OnClose(manager.Bind(&IOutGameManager::OnClose))
{
}

LobbyCoreUnlockPopupUIModel::LobbyCoreUnlockPopupUIModel(IOutGameManager& manager)
    : OpenTooltipPopup(manager.Bind(&IOutGameManager::OpenToolTipPopup)),
      OnClose(manager.Bind(&IOutGameManager::OnClose))
{
}

CoreEvolveGuideModel::CoreEvolveGuideModel(IOutGameManager& manager) : OnClose(manager.Bind(&IOutGameManager::OnClose))
{
    const auto tellNotBuilt = manager.Bind(&IOutGameManager::TellNotBuilt);
    // Both arguments are ignored and no order is sent: the player only gets the notice.
    TryCoreLevelUp = [=](std::int32_t, std::int32_t) { tellNotBuilt("Shop", "raising a core"); };
}

}
