#pragma once

#include "gamedesign/tables/GameDesignData.h"

#include <cstdint>
#include <string>
#include <vector>

// A group is what one wave spawns.
struct SpawnTable : CorvexSDK::GameDesignData_String
{
    GAME_DESIGN_LOOKUPS(SpawnTable);

    ENGINE_NESTED_ENUM(ESpawnType, std::int32_t, "SpawnTable+ESpawnType", GridArea, CircleArea, SquareArea,
                       GridPointGroup, EOE);
    ENGINE_NESTED_ENUM(ELookPlayerType, std::int32_t, "SpawnTable+ELookPlayerType", None, LookPlayer, LookPlayerAxis);

    struct GridPoint
    {
        std::int32_t x = 0;
        std::int32_t y = 0;
    };

    std::int32_t monsterID = 0;
    float waitingTime = 0;                      // seconds until the spawn points show
    std::vector<std::string> spawnAreaKeys;     // of the areas that belong to spawnType
    std::vector<std::uint8_t> circleAreaNumber; // ring of each key's area, from 1; 0: any
    ESpawnType spawnType{};
    ELookPlayerType lookPlayer{};
    bool lookCircleDirection = false; // faces as its spawn point says, whatever lookPlayer is
    bool includeKillCount = false;
    bool ignoreNormalMonsterMaxCount = false; // may exceed the limit of alive monsters by 50
};
ENGINE_RECORD(SpawnTable::GridPoint);
ENGINE_RECORD(SpawnTable);
