#pragma once

#include "features/quests/QuestLobby.h"
#include "gamedesign/tables/HelpCenterTable.h"
#include "lobby/core/IOutGameManager.h"
#include "lobby/core/IUIModelBase.h"

#include <functional>

namespace Tarnwick::UI {

// Names a help page, by its topic or by its row.
struct HelpCenterPopupUIModel : IUIModelBase
{
    HelpCenterPopupUIModel(IOutGameManager& manager, EHelpCenter topic) : HelpCenterPopupUIModel(manager, -1)
    {
        type = topic;
    }
    HelpCenterPopupUIModel(IOutGameManager& manager, std::int32_t rowID)
        : tableID(rowID),
          OnClose(manager.Bind(&IOutGameManager::OnClose)),
          OnContentsJoin(manager.Bind(&QuestLobby::TryContentsJoin))
    {
    }

    void TryClose() const { OnClose(UIManager::EUIType::HelpCenterPopupUI); }

    EHelpCenter type = EHelpCenter::None; // None: the row counts
    std::int32_t tableID;
    std::function<void(UIManager::EUIType)> OnClose;
    std::function<void(EContentJoinType)> OnContentsJoin;
};

}
