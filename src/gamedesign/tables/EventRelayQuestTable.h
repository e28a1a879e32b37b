#pragma once

#include "gamedesign/tables/GameDesignData.h"

#include <cstdint>
#include <string>
#include <vector>

// Events with a chain of quests.
struct EventRelayQuestTable : CorvexSDK::GameDesignData
{
    GAME_DESIGN_LOOKUPS(EventRelayQuestTable);

    std::vector<std::int32_t> questID; // in their order
    std::int32_t resetCurrencyID = 0;
    std::string purchaseDesc;
    std::int32_t adMaxCount = 0; // purchases by advert a day; 0: none
    std::int32_t adCoolTime = 0; // seconds
    std::int32_t adRewardID = 0;
    std::int32_t consumeID_1 = 0; // price of the first purchase; 0 or less: none
    std::int32_t rewardID_1 = 0;
    std::string buttonDesc_1;
    std::int32_t consumeID_2 = 0; // 0 or less: none
    std::int32_t rewardID_2 = 0;
    std::string buttonDesc_2;
    std::string templateName;
};
ENGINE_RECORD(EventRelayQuestTable);
