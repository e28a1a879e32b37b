/*
 * Describes an entry of a module pool: the base, then three integers.
 */
#include "gamedesign/tables/ModuleRandomTable.h"

ENGINE_DESCRIBE(ModuleRandomTable, "ModuleRandomTable")
{
    record.Base<CorvexSDK::GameDesignData>();
    ENGINE_MEMBERS(moduleID, weight, playerLevel);
}
