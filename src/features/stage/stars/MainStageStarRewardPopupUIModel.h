#pragma once

#include "features/stage/StageInfos.h"
#include "features/stage/stars/MainStageRewardSlotMethod.h"
#include "features/stage/stars/StarLobby.h"
#include "lobby/core/ScreenModel.h"

namespace Tarnwick::UI {

// The stars of all main stages, and their rewards.
struct MainStageStarRewardPopupUIModel : ScreenModel<UIManager::EUIType::MainStageStarRewardPopupUI>
{
    using ScreenModel::ScreenModel;

    void Read(const IUserHandler& player) override;

    StageRecords openedDungeonUserDatas;
    Tarnwick::NowDungeonState NowDungeonState; // the list opens near it
    std::function<void(std::int32_t groupLv, std::int32_t stepLv)> TryStarReward = Bind(&StarLobby::StageStarReward);
    std::function<void()> TryStarRewardAll = Bind(&StarLobby::StageStarRewardAll);
    std::function<bool()> CheckAnyMainStageStarReward;
    std::function<void(std::string_view text)> PopupToast = Bind(&IOutGameManager::PopupToast);
    std::function<void(const CellClickData&, std::int32_t sortingOrder)> OnClickItemCell =
        Bind(&IOutGameManager::OnClickItemCell);
    std::function<void()> RefreshUI; // installed by the view
    MainStageRewardSlotMethod slotMethod{
        .MainStageStarReward = TryStarReward,
        .OpenStageStarTooltipPopup = Bind(&StarLobby::OpenStageStarTooltipPopup)}; // the view adds the item click
};

}
