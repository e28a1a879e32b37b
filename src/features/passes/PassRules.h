#pragma once

#include "gamedesign/tables/BattlePassStepTable.h"
#include "gamedesign/tables/BattlePassTable.h"
#include "lobby/rewards/BattlePassInfo.h"

#include <cstddef>
#include <cstdint>

namespace Tarnwick {

enum class EBattlePassExtensionType : std::int32_t
{
    None, // the free lane
    GoldPass,
    PrismPass,
    AllinOnePass, // both at once; no lane of its own
};

// One of the three rewards that each step of a pass has: where its rows and the player's record keep it.
struct PassLane
{
    EBattlePassExtensionType type;
    bool UserBattlePassData::* isBought; // null: it is free
    std::int32_t UserBattlePassData::* rewardedStep;
    std::int32_t BattlePassStepTable::* rewardID;
    std::int32_t BattlePassTable::* bonusRewardID;
    std::int32_t BattlePassTable::* shopID;

    bool IsOpen(const UserBattlePassData& user) const { return isBought == nullptr || user.*isBought; }
};

// By their type.
inline constexpr PassLane PassLanes[] = {{EBattlePassExtensionType::None, nullptr, &UserBattlePassData::rewardedStep,
                                          &BattlePassStepTable::rewardID, &BattlePassTable::bonusRewardID, nullptr},
                                         {EBattlePassExtensionType::GoldPass, &UserBattlePassData::activateGoldPass,
                                          &UserBattlePassData::rewardedGoldStep, &BattlePassStepTable::goldRewardID,
                                          &BattlePassTable::bonusGoldRewardID, &BattlePassTable::goldPassShopID},
                                         {EBattlePassExtensionType::PrismPass, &UserBattlePassData::activatePrismPass,
                                          &UserBattlePassData::rewardedPrismStep, &BattlePassStepTable::prismRewardID,
                                          &BattlePassTable::bonusPrismRewardID, &BattlePassTable::prismPassShopID}};

inline const PassLane& LaneOf(EBattlePassExtensionType type)
{
    return PassLanes[static_cast<std::size_t>(type)];
}

// A step or a bonus unit is still ahead.
bool CanGainPoints(const BattlePassState& pass);
// When the next advert pays points.
engine::DateTime AdPointReadyTime(const BattlePassState& pass);

}
