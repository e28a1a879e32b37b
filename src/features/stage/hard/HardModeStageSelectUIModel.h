/*
 * Holds the records behind the hard stage list and the calls its view makes. Read fills the
 * records, and the view installs RefreshUI on opening and clears it on release.
 */
#pragma once

#include "features/stage/StageInfos.h"
#include "features/stage/hard/HardModeUIActionParams.h"
#include "lobby/core/ScreenModel.h"

namespace Tarnwick::UI {

// The hard stages, and the main stages that open them.
struct HardModeStageSelectUIModel : ScreenModel<UIManager::EUIType::HardModeStageSelectUI>
{
    explicit HardModeStageSelectUIModel(IOutGameManager& lobby);

    void Read(const IUserHandler& player) override;
    void OnOpen() const { OnRunExperienceContents(EContentsType::HardMode); }
    // Goes back to the stage sub-screen.
    void TryClose() override { TryEnterSubUI(LobbySubUI::Stage); }

    StageRecords OpenedMainDungeonUserDatas;
    StageRecords OpenedHardDungeonUserDatas;
    std::function<void()> RefreshUI; // installed by the view
    // Not const here, so that the view can add the item click; the cells get it as a pointer to
    // const.
    std::shared_ptr<HardModeUIActionParams> ActionParams;
    std::function<void(EContentsType)> OnRunExperienceContents = Bind(&IOutGameManager::RunExperienceContents);
    std::function<void(ELobbySideSwitchingType)> SwitchingLobbySideUI = Bind(&IOutGameManager::SwitchingLobbySide);
    std::function<void(LobbySubUI)> TryEnterSubUI = Bind(&IOutGameManager::TryEnterSubUI);
    // Also needs a sorting order, which the cells' action of the same name doesn't take.
    std::function<void(const CellClickData&, std::int32_t sortingOrder)> OnClickItemCell =
        Bind(&IOutGameManager::OnClickItemCell);
};

}
