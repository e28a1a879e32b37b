/*
 * Describes the circle, grid and square spawn areas and the groups of grid points. No common base
 * is declared, so each record lists its own key, and shared names such as ignoreSize recur.
 */
#include "gamedesign/battle/flow/SpawnAreaInfo.h"

ENGINE_DESCRIBE(CircleAreaInfo, "CircleAreaInfo")
{
    ENGINE_MEMBERS(key, direction, circleCount, intervalRange, useOffset, gridOffset);
}

ENGINE_DESCRIBE(GridAreaInfo, "GridAreaInfo")
{
    ENGINE_MEMBERS(key, startGrid, areaSize, ignoreSize, ignorePlayerArea, ignorePlayerRadius, split4Way);
}

ENGINE_DESCRIBE(SquareAreaInfo, "SquareAreaInfo")
{
    ENGINE_MEMBERS(key, direction, distance, width, height, ignoreSize, ignoreWhenWallOverlap);
}

ENGINE_DESCRIBE(GridPointGroupInfo, "GridPointGroupInfo")
{
    ENGINE_MEMBERS(key, subType, gridPoints, noiseType, noiseRange, gridPointOffset, gridPointColumn, lookPlayer,
                   SortByPlayerDistance, SkipSpawnIfNotFoundSpawnPoint);
}
