#pragma once

#include "gamedesign/tables/EShortCutEx.h"
#include "gamedesign/tables/GameDesignData.h"

#include <cstdint>
#include <string>
#include <vector>

namespace Tarnwick {

ENGINE_ENUM(EIntroduceType, std::int32_t, "Tarnwick.EIntroduceType", PlayerActor);

}

// The introduction popups of characters.
struct IntroduceTable : CorvexSDK::GameDesignData
{
    GAME_DESIGN_LOOKUPS(IntroduceTable);

    struct EquipGroup
    {
        std::int32_t ID = 0; // ItemEquipTable
        std::int32_t Grade = 0;
    };

    Tarnwick::EIntroduceType introduceType{};
    std::int32_t introduceTypeValue = 0; // character ID
    std::string popupStartTime;          // "yyyy-MM-dd HH:mm", as popupEndTime
    std::string popupEndTime;
    std::int32_t popupContentsUnlockID = 0; // ContentsUnlockTable row that gates the popup
    Tarnwick::EShortCutEx shortCutExType{}; // runs when the popup closes
    std::int32_t shortCutExValue = 0;
    std::string cutSceneTemplate; // object template
    std::string titleName;
    std::vector<EquipGroup> sampleEquip;
};
ENGINE_RECORD(IntroduceTable::EquipGroup);
ENGINE_RECORD(IntroduceTable);
