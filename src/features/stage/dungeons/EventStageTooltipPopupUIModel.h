#pragma once

#include "lobby/core/ScreenModel.h"
#include "user/records/UserStages.h"

namespace Tarnwick::UI {

// The star missions of an event's stage, beside the cell that was touched.
struct EventStageTooltipPopupUIModel : ScreenModel<UIManager::EUIType::EventStageTooltipPopupUI>
{
    using ScreenModel::ScreenModel;

    void TryClose() override { OnCloseImmediately(UIType()); }

    bool useSetPosX = false;
    float cellPosRatioX = 0; // the cell's place and size are as in CellExtraInfo
    float cellPosRatioY = 0;
    float cellSizeX = 0;
    float cellSizeY = 0;
    UserDungeonInfo dungeonInfo;
    std::function<void(UIManager::EUIType)> OnCloseImmediately = Bind(&IOutGameManager::OnCloseImmediately);
};

}
