/*
 * Goes through the whole core table and registers each core whose unlock level is reached, on
 * every call, including cores registered by earlier calls.
 */
#include "user/rules/CoreHelper.h"

#include "gamedesign/tables/CoreTable.h"
#include "services/store/ILocalDB.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/IUserHandler.h"

namespace Tarnwick::CoreHelper {

void RegisterReachedCores(const IUserHandler& player)
{
    const std::int32_t level = player.User()->GetAccountExp().NowLevel;
    for (const CoreTable* core : CoreTable::FindAll()) {
        if (core->unlockAccountLevel <= level)
            player.Local()->RegisterCoreFirstUnlock(core->ID, true);
    }
}

}
