#pragma once

#include "features/stage/StageInfos.h"
#include "features/stage/hard/HardModeUIActionParams.h"
#include "gamedesign/tables/EContentsType.h"
#include "lobby/core/LobbySides.h"
#include "lobby/core/LobbySubUI.h"

namespace Tarnwick {
class IOutGameManager;
}

namespace Tarnwick::UI {

// The hard stages, and the main stages that open them.
struct HardModeStageSelectUIModel : IUIModelBase
{
    using HardModeUIActionParams = UI::HardModeUIActionParams;

    explicit HardModeStageSelectUIModel(IOutGameManager& manager);

    void OnOpen() const { OnRunExperienceContents(EContentsType::HardMode); }
    void Close() const { TryEnterSubUI(LobbySubUI::Stage); }

    StageRecords OpenedMainDungeonUserDatas;
    StageRecords OpenedHardDungeonUserDatas;
    std::function<void()> RefreshUI; // installed by the view
    std::function<void(EContentsType)> OnRunExperienceContents;
    std::shared_ptr<HardModeUIActionParams> ActionParams;
    std::function<void(ELobbySideSwitchingType)> SwitchingLobbySideUI;
    std::function<void(LobbySubUI)> TryEnterSubUI;
    std::function<void(const CellClickData&, std::int32_t sortingOrder)> OnClickItemCell;
};

}
