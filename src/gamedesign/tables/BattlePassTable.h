#pragma once

#include "gamedesign/tables/EConditionType.h"
#include "gamedesign/tables/GameDesignData.h"

#include <cstdint>
#include <string>

namespace Tarnwick {

ENGINE_ENUM(EBattlePassType, std::int32_t, "Tarnwick.EBattlePassType", None, SeasonPass, SupportPass, EventPass);

}

// Passes: tracks of rewards for points.
struct BattlePassTable : CorvexSDK::GameDesignData
{
    GAME_DESIGN_LOOKUPS(BattlePassTable);

    Tarnwick::EBattlePassType type{};
    std::int32_t tabOrder = 0;
    std::int32_t pointID = 0;
    std::string startTime; // "yyyy-MM-dd HH:mm"
    std::string closeTime; // "yyyy-MM-dd HH:mm", end of earning points
    std::string endTime;   // "yyyy-MM-dd HH:mm", end of claiming rewards
    Tarnwick::EConditionType conditionType{};
    std::int32_t conditionValue = 0;
    std::string tapName;
    std::string titleName;
    std::string description;
    std::string getPointDescription;
    std::string imageName;
    std::string tabImageName;
    std::int32_t pointByConsumeID = 0; // price of the points up to the next step; 0 or less: not sold
    std::int32_t goldPassShopID = 0;
    std::int32_t prismPassShopID = 0;
    std::int32_t allPassShopID = 0;
    std::int32_t introduceID = 0;
    std::int32_t bonusNeedPoint = 0; // points of each bonus behind the last step
    std::int32_t bonusMaxCount = 0;  // 0: no bonus
    std::int32_t bonusRewardID = 0;
    std::int32_t bonusGoldRewardID = 0;
    std::int32_t bonusPrismRewardID = 0;
    std::int32_t adMaxCount = 0; // point boosts by advert a day
    std::int32_t adCoolTime = 0; // seconds
    std::int32_t adPointAmount = 0;
    std::string templateName;
};
ENGINE_RECORD(BattlePassTable);
