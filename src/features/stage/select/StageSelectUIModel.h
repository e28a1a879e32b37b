#pragma once

#include "features/stage/StageInfos.h"
#include "features/stage/stars/StageStarTooltipPopupOrder.h"
#include "lobby/core/IOutGameManager.h"
#include "lobby/core/IUIModelBase.h"

namespace Tarnwick::UI {

// The main stages, of which the player chooses the one that the home screen shows.
struct StageSelectUIModel : IUIModelBase
{
    explicit StageSelectUIModel(IOutGameManager& manager)
        : OnStarStatePopup(manager.Bind(&IOutGameManager::OpenStageStarTooltipPopup)),
          ExitSelectlessStage(manager.Bind(&IOutGameManager::ExitSelectlessMainStage)),
          ExitSelectStage(manager.Bind(&IOutGameManager::ExitSelectMainStage)),
          OnClickItemCell(manager.Bind(&IOutGameManager::OnClickItemCell))
    {
    }

    void TryClose() const { ExitSelectlessStage(); }

    Tarnwick::NowDungeonState NowDungeonState; // the focus at the opening
    StageRecords openedDungeonUserDatas;
    std::function<void(const StageStarTooltipPopupOrder&)> OnStarStatePopup;
    std::function<void()> ExitSelectlessStage;
    std::function<void(std::int32_t groupLv, std::int32_t stepLv)> ExitSelectStage;
    std::function<void(const CellClickData&, std::int32_t sortingOrder)> OnClickItemCell;
};

}
