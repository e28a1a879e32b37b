/*
 * Finds the level row that a total of experience falls in, and the need of the next level from the
 * row after it.
 */
#include "user/rules/AccountLevel.h"

#include "gamedesign/tables/AccountLevelTable.h"
#include "user/rules/Design.h"

namespace Tarnwick {

AccountExpState AccountExpOf(std::int64_t totalExp)
{
    AccountExpState state{.NowTotalExp = totalExp};
    const AccountLevelTable* level = nullptr;
    if (!Design().TryFindAccountLevelTableByTotalExp(totalExp, state.NowLevelExp, level)) {
        state.NowLevelExp = 1;
        return state;
    }
    state.NowLevel = level->ID;
    // The last level has no such row, so ToNextLevelExp keeps its default.
    if (const AccountLevelTable* next = nullptr; Design().TryFindAccountLevelTable(level->ID + 1, next))
        state.ToNextLevelExp = next->needAccountExp;
    return state;
}

}
