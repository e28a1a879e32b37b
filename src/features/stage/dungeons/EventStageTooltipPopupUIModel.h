#pragma once

#include "lobby/core/IOutGameManager.h"
#include "lobby/core/IUIModelBase.h"
#include "user/records/UserStages.h"

namespace Tarnwick::UI {

// The star missions of an event's stage, beside the cell that was touched.
struct EventStageTooltipPopupUIModel : IUIModelBase
{
    explicit EventStageTooltipPopupUIModel(IOutGameManager& manager)
        : OnCloseImmediately(manager.Bind(&IOutGameManager::OnCloseImmediately))
    {
    }

    void TryClose() const { OnCloseImmediately(UIManager::EUIType::EventStageTooltipPopupUI); }

    bool useSetPosX = false;
    float cellPosRatioX = 0; // these four as in CellExtraInfo
    float cellPosRatioY = 0;
    float cellSizeX = 0;
    float cellSizeY = 0;
    UserDungeonInfo dungeonInfo;
    std::function<void(UIManager::EUIType)> OnCloseImmediately;
};

}
