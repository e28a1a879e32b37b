/*
 * Reads a module's level bounds from the ends of its row list, which holds only while the rows
 * ascend by level.
 */
#include "gamedesign/tables/ModuleTableExtension.h"

namespace Script::GameDesign::Data::ModuleTableExtension {

bool IsStartZeroLevel(CorvexSDK::RowList<ModuleTable> rows)
{
    return rows.front()->level == 0;
}

std::int32_t MinLevel(CorvexSDK::RowList<ModuleTable> rows, bool isNoneFreeSlot)
{
    if (isNoneFreeSlot) {
        // With levels 0 (free), 1 and 2, true gives 1 and false gives 0. If every row is free, the
        // first row's level is the answer.
        for (const ModuleTable* row : rows) {
            if (!row->freeSlot)
                return row->level;
        }
    }
    return rows.front()->level;
}

std::int32_t Maxlevel(CorvexSDK::RowList<ModuleTable> rows)
{
    return rows.back()->level;
}

}
