#pragma once

#include "gamedesign/tables/PointTable.h"
#include "lobby/rewards/BattlePassInfo.h"
#include "screens/core/CellContentsData.h"
#include "screens/core/IUIModelBase.h"
#include "screens/core/UIManager.h"
#include "user/records/UserAccount.h"
#include "user/records/UserSubscriptions.h"

#include <functional>
#include <memory>
#include <vector>

namespace Tarnwick {
class ItemInfo;
}

namespace Tarnwick::UI {

// Received items, and the player's state with them counted in.
struct ItemExperienceGuideUIModel : IUIModelBase
{
    static constexpr UIManager::EUIType Screen = UIManager::EUIType::ItemExperienceGuideUI;

    std::vector<std::shared_ptr<ItemInfo>> itemList;
    AccountExpState accountExpState;
    BattlePassInfo firstBattlePassInfo; // of the season passes that have not ended; may be not valid
    UserBattlePassData firstBattlePassUserData;
    UserEventDungeonModeData userEventDungeonModeData;
    engine::OrderedMap<EEntryBuffType, EntryBuffState> entryBuffStates;

    // All three are the lobby's.
    std::function<CellContentsData(EItemExperienceGuide)> GetItemExperienceCellData;
    std::function<bool(std::int32_t passID, BattlePassState&)> TryGetValidBattlePass;
    std::function<void(UIManager::EUIType)> OnClose;

    void TryClose() const
    {
        if (OnClose)
            OnClose(Screen);
    }
};

}
