#pragma once

#include "gamedesign/tables/GameDesignData.h"

#include <array>
#include <cstdint>
#include <string>

namespace Tarnwick {

ENGINE_ENUM(EShopCostType, std::int32_t, "Tarnwick.EShopCostType", None, Free, AdView, ConsumeID, IAP);
ENGINE_ENUM(EShopTag, std::int32_t, "Tarnwick.EShopTag", None, Hot, Event, Free);

}

// What an offer sells, and for what.
struct ShopProductTable : CorvexSDK::GameDesignData
{
    GAME_DESIGN_LOOKUPS(ShopProductTable);

    std::string name;
    std::string description;
    std::int32_t periodHour = 0;
    std::int32_t buyLimitCount = 0; // within the offer's limit period; 0: no limit
    std::string imageName;
    std::int32_t adCoolTime = 0; // seconds between two purchases by advert
    Tarnwick::EShopCostType costType{};
    std::int32_t costValue = 0; // ConsumeTable group of a ConsumeID product
    std::string storeProductID; // platform store
    std::int32_t rewardID = 0;
    std::string tagLabel;  // text key; empty: none
    float marginPrice = 0; // factor that gives the crossed-out price
    Tarnwick::EShopTag tagIcon{};
    std::int32_t selectSlot1RewardID = 0; // choices of a SelectPackage
    std::int32_t selectSlot2RewardID = 0;
    std::int32_t selectSlot3RewardID = 0;

    std::array<std::int32_t, 3> selectSlotRewardIDs() const
    {
        return {selectSlot1RewardID, selectSlot2RewardID, selectSlot3RewardID};
    }
};
ENGINE_RECORD(ShopProductTable);
