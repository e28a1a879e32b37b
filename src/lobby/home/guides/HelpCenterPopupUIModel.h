#pragma once

#include "features/quests/QuestLobby.h"
#include "gamedesign/tables/HelpCenterTable.h"
#include "lobby/core/ScreenModel.h"

namespace Tarnwick::UI {

// Names a help page, by its topic or by its row.
struct HelpCenterPopupUIModel : ScreenModel<UIManager::EUIType::HelpCenterPopupUI>
{
    using ScreenModel::ScreenModel;

    EHelpCenter type = EHelpCenter::None; // None: the row counts
    std::int32_t tableID = -1;
    std::function<void(EContentJoinType)> OnContentsJoin = Bind(&QuestLobby::TryContentsJoin);
};

}
