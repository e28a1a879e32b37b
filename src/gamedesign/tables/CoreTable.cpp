/*
 * Describes a core's name, sprites and unlock level, and links it to its levels through
 * coreLevelID.
 */
#include "gamedesign/tables/CoreTable.h"

ENGINE_DESCRIBE(CoreTable, "CoreTable")
{
    record.Base<CorvexSDK::GameDesignData>();
    ENGINE_MEMBERS(name, unlockAccountLevel, icon, subIcon, image, coreLevelID);
}
