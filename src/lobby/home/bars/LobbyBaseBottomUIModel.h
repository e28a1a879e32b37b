#pragma once

#include "engine/OrderedMap.h"
#include "lobby/core/IOutGameManager.h"
#include "screens/core/IUIModelBase.h"

namespace Tarnwick::UI {

// The tabs at the foot of the lobby: which can be entered, and which has the focus.
struct LobbyBaseBottomUIModel : IUIModelBase
{
    explicit LobbyBaseBottomUIModel(IOutGameManager& manager)
        : TryEnterSubUI(manager.Bind(&IOutGameManager::TryEnterSubUI)),
          RegisterContentsCellGuide(manager.Bind(&IOutGameManager::RegisterContentsGuidsCellData)),
          UnRegisterContentsCellGuide(manager.Bind(&IOutGameManager::UnRegisterContentsGuideCellData)),
          RegisterRedDotCell(manager.Bind(&IOutGameManager::RegisterRedDotCellData)),
          UnRegisterRedDotCell(manager.Bind(&IOutGameManager::UnRegisterRedDotCellData))
    {
    }

    bool CanEnter(LobbySubUI subUI) const
    {
        const auto found = SubUIState.find(subUI);
        return found != SubUIState.end() && found->second;
    }

    engine::OrderedMap<LobbySubUI, bool> SubUIState;
    LobbySubUI FocusSub = LobbySubUI::None;

    std::function<void(LobbySubUI)> TryEnterSubUI;
    std::function<void(EContentsType, const CellContentsData&)> RegisterContentsCellGuide;
    std::function<void(EContentsType)> UnRegisterContentsCellGuide;
    std::function<void(ERedDotCase, const CellRedDotData&)> RegisterRedDotCell;
    std::function<void(ERedDotCase)> UnRegisterRedDotCell;
    std::function<bool(EContentsType)> CheckContentsUnlock;
    std::function<std::int32_t()> GetGuildGuideCompleted;

    // Installed by the view; write the new values first
    std::function<void()> ForceUpdateFocus;
    std::function<void()> ForceUpdateRedDot;
};

}
