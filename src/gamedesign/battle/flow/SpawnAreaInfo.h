#pragma once

#include "engine/Math.h"

#include <cstdint>
#include <string>
#include <vector>

// Areas in which the spawners place monsters, found by the keys of the spawn rows.

// Rings around the player, or around a cell of the grid.
struct CircleAreaInfo
{
    ENGINE_NESTED_ENUM(ESpawnDirection, std::int32_t, "CircleAreaInfo+ESpawnDirection", Top = 0, Bottom = 1, Left = 2,
                       Right = 3, Center = 4);

    std::string key;
    ESpawnDirection direction{};
    std::uint8_t circleCount = 1; // rings
    float intervalRange = 0;      // from ring to ring, and the first one's radius
    bool useOffset = false;
    engine::Vector2Int gridOffset; // cells from the player's
};
ENGINE_RECORD(CircleAreaInfo);

// Cells of the map tile in which the player is.
struct GridAreaInfo
{
    std::string key;
    engine::Vector2Int startGrid;
    engine::Vector2Int areaSize; // cells
    engine::Vector2 ignoreSize;  // of a rectangle in the middle that stays free
    bool ignorePlayerArea = false;
    float ignorePlayerRadius = 0;
    bool split4Way = false;
};
ENGINE_RECORD(GridAreaInfo);

// A rectangle in a direction from the player.
struct SquareAreaInfo
{
    ENGINE_NESTED_ENUM(ESpawnDirection, std::int32_t, "SquareAreaInfo+ESpawnDirection", Top = 0, TopLeft = 1,
                       TopRight = 2, Left = 3, Right = 4, Bottom = 5, BottomLeft = 6, BottomRight = 7, Center = 8,
                       EOE = 9);

    std::string key;
    ESpawnDirection direction{};
    float distance = 0;
    float width = 0;            // along x
    float height = 0;           // along z
    engine::Vector2 ignoreSize; // of a rectangle in the middle that stays free
    bool ignoreWhenWallOverlap = false;
};
ENGINE_RECORD(SquareAreaInfo);

// A formation of points.
struct GridPointGroupInfo
{
    ENGINE_NESTED_ENUM(ESubType, std::int32_t, "GridPointGroupInfo+ESubType", GridPoint = 0, GridOffset = 1,
                       FixedXGridOffset = 2, FixedYGridOffset = 3);
    ENGINE_NESTED_ENUM(ENoiseType, std::int32_t, "GridPointGroupInfo+ENoiseType", All = 0, OnlyZeroIndex = 1);

    std::string key;
    ESubType subType{};
    std::vector<engine::Vector2Int> gridPoints;
    ENoiseType noiseType{};
    engine::Vector2Int noiseRange;
    float gridPointOffset = 0;        // 0: the monster's size
    std::uint8_t gridPointColumn = 1; // 0 counts as 1
    bool lookPlayer = false;
    bool SortByPlayerDistance = false;
    bool SkipSpawnIfNotFoundSpawnPoint = false;
};
ENGINE_RECORD(GridPointGroupInfo);
