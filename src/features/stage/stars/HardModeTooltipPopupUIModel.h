#pragma once

#include "features/stage/stars/StarLobby.h"
#include "lobby/core/ScreenModel.h"
#include "screens/popups/TooltipPopupOrder.h"

namespace Tarnwick::UI {

// The star missions of a stage of any kind, and where they were asked for.
struct HardModeTooltipPopupUIModel : ScreenModel<UIManager::EUIType::HardModeMissionToolTipPopupUI>
{
    using ScreenModel::ScreenModel;

    std::function<void()> OnCloseToolTipPopup = Bind(&StarLobby::CloseHardModeToolTipPopup);
    bool useSetPosX = false; // also beside the cell
    float cellPosRatioX = 0; // the cell's place and size are as in the CellExtraInfo of a clicked cell
    float cellPosRatioY = 0;
    float cellSizeX = 0;
    float cellSizeY = 0;
    UserDungeonInfo DungeonInfo;
    std::function<CellExtraInfo()> GetCellExtra; // if set, the box's own position in place of those
};

}
