#pragma once

#include "engine/Math.h"
#include "gamedesign/tables/GameDesignData.h"

#include <cstdint>
#include <string>
#include <string_view>

// One row per kind of item that drops on the battlefield.
struct InGameItemTable : CorvexSDK::GameDesignData
{
    GAME_DESIGN_LOOKUPS(InGameItemTable);

    ENGINE_NESTED_ENUM(EItemType, std::int32_t, "InGameItemTable+EItemType", Exp, InstantEffect);

    static constexpr std::string_view ConstructionOrder =
        "ID name description passiveID template itemType pushKey optimization currencyID";

    std::string name;
    std::string description;
    std::string passiveID; // applied when picked up; empty: none
    std::string template_; // address of the object template
    EItemType itemType{};
    std::string pushKey;            // movement data of the drop and the pick-up
    engine::Vector3 positionOffset; // from the drop position, turned with the dropping actor
    bool optimization = false;      // counts against the quality setting's limit of visible items
    std::int32_t currencyID = 0;
};
ENGINE_RECORD(InGameItemTable);
