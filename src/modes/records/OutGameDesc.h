#pragma once

#include "modes/records/LobbySubUI.h"
#include "resources/items/PureItemData.h"

#include <cstdint>
#include <memory>
#include <utility>
#include <vector>

namespace Tarnwick {

struct DungeonResult
{
    bool isFirstComplete = false;
    std::pair<std::int32_t, std::int32_t> dungeonLevel; // group, step
    bool victory = false;
    bool usedOnce = false; // set by the stage screen, which shows it only the first time
};

struct DeltaAccountLevelResult
{
    std::int32_t prevLevel = 0;
    std::int32_t afterLevel = 0;
    PureItemList rewards;
};

struct DeltaDungeonRewardResult
{
    PureItemList rewards;
};

struct NewShopHotDeal
{
    std::vector<std::int32_t> focusIDs; // in the order of their arrival
};

struct LobbySubUIState
{
    LobbySubUI InitSubUI = LobbySubUI::None;
    std::int32_t SubValue = 0; // where in it: OutGameManager::AddSubScreen
};

// What the lobby is activated with: where it opens, and what it has to tell of the battle just left, if anything.
struct OutGameDesc
{
    std::shared_ptr<Tarnwick::DungeonResult> DungeonResult;
    std::shared_ptr<DeltaAccountLevelResult> DeltaAccountLvResult;
    std::shared_ptr<DeltaDungeonRewardResult> DeltaDungeonRewardRsult;
    std::shared_ptr<Tarnwick::NewShopHotDeal> NewShopHotDeal;
    LobbySubUIState SubUIState;
};

}
