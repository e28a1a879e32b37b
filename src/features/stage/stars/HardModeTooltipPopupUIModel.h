#pragma once

#include "lobby/core/IOutGameManager.h"
#include "lobby/core/IUIModelBase.h"
#include "lobby/popups/TooltipPopupOrder.h"
#include "user/records/UserStages.h"

namespace Tarnwick::UI {

// The star missions of a stage of any kind, and where they were asked for.
struct HardModeTooltipPopupUIModel : IUIModelBase
{
    explicit HardModeTooltipPopupUIModel(IOutGameManager& manager)
        : OnCloseToolTipPopup(manager.Bind(&IOutGameManager::CloseHardModeToolTipPopup))
    {
    }

    std::function<void()> OnCloseToolTipPopup;
    bool useSetPosX = false; // also beside the cell
    float cellPosRatioX = 0; // these four as in the CellExtraInfo of a clicked cell
    float cellPosRatioY = 0;
    float cellSizeX = 0;
    float cellSizeY = 0;
    UserDungeonInfo DungeonInfo;
    std::function<CellExtraInfo()> GetCellExtra; // if set, the box's own position in place of those
};

}
