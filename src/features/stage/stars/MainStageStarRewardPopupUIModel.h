#pragma once

#include "features/stage/StageInfos.h"
#include "features/stage/stars/MainStageRewardSlotMethod.h"
#include "lobby/core/IOutGameManager.h"
#include "lobby/core/IUIModelBase.h"

namespace Tarnwick::UI {

// The stars of all main stages, and their rewards.
struct MainStageStarRewardPopupUIModel : IUIModelBase
{
    explicit MainStageStarRewardPopupUIModel(IOutGameManager& manager)
        : TryStarReward(manager.Bind(&IOutGameManager::StageStarReward)),
          TryStarRewardAll(manager.Bind(&IOutGameManager::StageStarRewardAll)),
          OnClose(manager.Bind(&IOutGameManager::OnClose)),
          OnClickItemCell(manager.Bind(&IOutGameManager::OnClickItemCell)),
          slotMethod{.MainStageStarReward = TryStarReward,
                     .OpenStageStarTooltipPopup = manager.Bind(&IOutGameManager::OpenStageStarTooltipPopup)}
    {
    }

    static constexpr UIManager::EUIType UIType() { return UIManager::EUIType::MainStageStarRewardPopupUI; }
    void TryClose() const { OnClose(UIType()); }

    StageRecords openedDungeonUserDatas;
    Tarnwick::NowDungeonState NowDungeonState; // the list opens near it
    std::function<void(std::int32_t groupLv, std::int32_t stepLv)> TryStarReward;
    std::function<void()> TryStarRewardAll;
    std::function<bool()> CheckAnyMainStageStarReward;
    std::function<void(std::string_view text)> PopupToast;
    std::function<void(UIManager::EUIType)> OnClose;
    std::function<void(const CellClickData&, std::int32_t sortingOrder)> OnClickItemCell;
    std::function<void()> RefreshUI;      // installed by the view
    MainStageRewardSlotMethod slotMethod; // the view adds the item click
};

}
