#pragma once

#include "gamedesign/tables/GameDesignData.h"

#include <array>
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace Tarnwick {

ENGINE_ENUM(ERandomBoxGroup, std::uint8_t, "Tarnwick.ERandomBoxGroup", RandomBox, SRandomBox);
ENGINE_ENUM(ERandomBoxSubType, std::int32_t, "Tarnwick.ERandomBoxSubType", None, Normal, PickUp);

}

// The boxes of the summon tab.
struct ShopRandomBoxTable : CorvexSDK::GameDesignData
{
    GAME_DESIGN_LOOKUPS(ShopRandomBoxTable);

    struct Time
    {
        std::int32_t Year = 0;
        std::int32_t Month = 0;
        std::int32_t Day = 0;
        std::int32_t Hour = 0;
    };

    Tarnwick::ERandomBoxGroup type{};
    std::string name;
    std::string desc;
    std::string skinName;
    std::string bonus1Desc; // {0} receives the openings still needed
    std::string bonus2Desc;
    std::string templateName;
    std::string startTime; // "yyyy-MM-dd HH:mm", as endTime
    std::string endTime;
    std::int32_t ADMaxCount_Open1 = 0;        // a day; 0: none
    std::int32_t ADCoolTime_Open1 = 0;        // seconds
    std::int32_t priorityConsumeID_Open1 = 0; // paid when the player has it, else consumeID_Open1; 0: none
    std::int32_t consumeID_Open1 = 0;
    std::int32_t priorityConsumeID_Open10 = 0;
    std::int32_t consumeID_Open10 = 0;
    std::int32_t rewardID = 0;
    std::int32_t bonus1Count = 0; // openings that earn the bonus; 0: no bonus
    std::int32_t bonus1Grade = 0;
    std::int32_t rewardID_Bonus1 = 0;
    Tarnwick::ERandomBoxSubType bonus2UseType{};
    std::int32_t bonus2Count = 0;
    std::int32_t bonus2Grade = 0; // lowest grade that can be wished
    std::int32_t rewardID_Bonus2 = 0;
    std::int32_t pickUpSlotCount = 0;
    std::int32_t pickUpWeightRate = 0;        // further weight of a wished item, in 1/10000
    std::vector<std::int32_t> pickUpItemList; // items that can be wished
    std::string probabilityDesc;

    std::array<std::string_view, 2> bonusDescs() const { return {bonus1Desc, bonus2Desc}; }
    std::array<std::int32_t, 2> bonusCounts() const { return {bonus1Count, bonus2Count}; }
    std::array<std::int32_t, 2> bonusGrades() const { return {bonus1Grade, bonus2Grade}; }
    std::array<Tarnwick::ERandomBoxSubType, 1> bonusUseTypes() const { return {bonus2UseType}; }
};
ENGINE_RECORD(ShopRandomBoxTable::Time);
ENGINE_RECORD(ShopRandomBoxTable);
