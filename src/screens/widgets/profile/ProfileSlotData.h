#pragma once

#include "gamedesign/tables/ItemProfileTable.h"
#include "screens/core/lists/BaseScrollListSlotUI.h"

#include <cstdint>

namespace Tarnwick::UI {

// A decoration in a list to choose from.
struct ProfileSlotData : BaseScrollListData
{
    explicit ProfileSlotData(std::int32_t itemID) : RefItemProfileTable(ItemProfileTable::Find(itemID)) {}

    // 0 without a row.
    std::int32_t ID() const { return RefItemProfileTable != nullptr ? RefItemProfileTable->ID : 0; }

    const ItemProfileTable* RefItemProfileTable; // may be null
    bool IsRewardAble = false; // the quest that unlocks it can be claimed; its slot writes this whenever it shows it
};

}
