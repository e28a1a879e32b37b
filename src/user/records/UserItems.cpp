/*
 * Works out how many keys a player holds now, without changing the stored record.
 */
#include "user/records/UserItems.h"

#include "gamedesign/tables/ItemKeyTable.h"
#include "user/rules/DateTimeHelper.h"

#include <algorithm>

namespace Tarnwick {

std::int32_t UserItemKeyData::GetTodayCount(const UserItemKeyData* user, const ItemKeyTable& table)
{
    if (user == nullptr)
        return table.resetKeyCount;
    const bool isRefilled =
        table.keyResetType == EResetPeriodType::Daily && !DateTimeHelper::CheckSameDayFromResetHour(user->UpdateTime);
    // A refill only tops up: with resetKeyCount 5, a count of 2 becomes 5 on a new day, but 8
    // stays 8.
    return isRefilled ? std::max(user->Count, table.resetKeyCount) : user->Count;
}

}
