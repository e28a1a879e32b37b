#pragma once

#include "modes/records/OutGameDesc.h"

namespace Tarnwick {

// What the game master holds during a battle for the lobby's next activation. Of each result the first stays.
struct Cache2OutGame
{
    std::shared_ptr<DungeonResult> dungeonResult;
    std::shared_ptr<DeltaAccountLevelResult> dAccountLvResult;
    std::shared_ptr<DeltaDungeonRewardResult> dDungeonRewardResult;
    std::shared_ptr<NewShopHotDeal> newShopHotDeal;

    void UpdateDungeonResult(bool victory, bool isFirstComplete, std::int32_t groupLevel, std::int32_t stepLevel);
    void UpdateDeltaAccountLevelResult(std::int32_t prevLevel, std::int32_t afterLevel, PureItemList rewards);
    void UpdateDeltaDungeonRewardResult(PureItemList rewards);
    // Hot deals add up.
    void UpdateNewShopHotDeal(std::int32_t hotDealID);
    void Clear() { *this = {}; }

    bool HaveDungeonResult() const { return dungeonResult != nullptr; }
    bool HaveDeltaAccountLvResult() const { return dAccountLvResult != nullptr; }
    bool HaveDeltaEventCoinResult() const { return dDungeonRewardResult != nullptr; }
    bool HaveNewShopHotDeal() const { return newShopHotDeal != nullptr; }
};

}
