#pragma once

#include "gamedesign/tables/EItemType.h"
#include "gamedesign/tables/ItemReference.h"

#include <cstdint>
#include <optional>

struct ItemEquipGradeTable;
struct ItemEquipLevelTable;
struct ItemEquipTable;
struct ItemTable;

namespace Tarnwick {

// An item row and the kind that its table stands for.
struct FoundItem
{
    const ItemTable* row = nullptr; // null when no table has the ID
    EItemType kind{};
};

// In all item tables except those of profile and miscellaneous items.
FoundItem FindItem(std::int32_t itemID);

// What a piece of equipment is made of.
struct EquipRows
{
    const ItemEquipTable* equip;
    const ItemEquipGradeTable* grade;
    const ItemEquipLevelTable* level;
};

// None unless all three are there.
std::optional<EquipRows> FindEquipRows(std::int32_t equipID, std::int32_t grade, std::int32_t level);

// With `multiple` times the count, which stops at the largest number.
ItemReference Multiply(ItemReference item, std::int32_t multiple);

}
