/*
 * Describes the wall reactions and the two maps that hold them and their groups to the engine.
 */
#include "gamedesign/tuning/WallConstants.h"

ENGINE_DESCRIBE(WallConstants::DynamicWallData, "WallConstants+DynamicWallData")
{
    ENGINE_MEMBERS(type, baseValue, knockOutInfo, hitStopDuration, hitStopTimeScale);
}

ENGINE_DESCRIBE(WallConstants, "WallConstants")
{
    ENGINE_MEMBERS(WallDataDict, WallDataGroupDict);
}
