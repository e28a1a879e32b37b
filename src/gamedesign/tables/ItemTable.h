#pragma once

#include "gamedesign/tables/EItemType.h"
#include "gamedesign/tables/GameDesignData.h"

#include <string>

// The part that all item tables share. It is no table itself: its own look-ups find nothing. Item IDs are unique across
// the item tables.
struct ItemTable : CorvexSDK::GameDesignData
{
    GAME_DESIGN_LOOKUPS(ItemTable);
    virtual ~ItemTable() = default;

    std::string name; // text key
    Tarnwick::EItemType itemType{};
    std::string icon; // sprite
};
ENGINE_RECORD(ItemTable);
