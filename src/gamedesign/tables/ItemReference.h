#pragma once

#include "gamedesign/tables/EItemType.h"

// How costs and rewards name an item: the row value_1 of its kind's table, count times. Equipment comes singly, in the
// grade value_2 and at the level value_3.
struct ItemReference
{
    Tarnwick::EItemType itemType{};
    std::int32_t value_1 = 0;
    std::int32_t value_2 = 0;
    std::int32_t value_3 = 0;
    std::int32_t count = 0;
};
