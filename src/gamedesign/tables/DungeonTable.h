#pragma once

#include "engine/Math.h"
#include "gamedesign/tables/GameDesignData.h"

#include <cstdint>
#include <string>
#include <vector>

// One row per stage. Type, groupLevel and stepLevel together also name it.
struct DungeonTable : CorvexSDK::GameDesignData
{
    GAME_DESIGN_LOOKUPS(DungeonTable);

    ENGINE_NESTED_ENUM(DungeonType, std::int32_t, "DungeonTable+DungeonType", MainStage, TempType1, BossChallenge,
                       Defence, TempType2, HardStage, GoldRush, EventStage, CandyDrop);
    ENGINE_NESTED_ENUM(InfiniteType, std::int32_t, "DungeonTable+InfiniteType", None, InfiniteAll, InfiniteVertical,
                       InfiniteHorizontal);

    // A clear time that earns a star grade.
    struct StarValue
    {
        std::int32_t Time = 0; // at least, in seconds
        std::int32_t Star = 0;
        std::int32_t RewardID = 0;
    };

    struct ClearRewardValue
    {
        std::int32_t Time = 0;
        std::int32_t RewardID = 0; // 0: none
    };

    // A level of a ModuleTable group.
    struct Module
    {
        std::int32_t ID = 0;
        std::int32_t Level = 0;
    };

    std::string devName;
    std::int32_t groupLevel = 0; // chapter
    std::int32_t stepLevel = 0;  // within the chapter, from 1
    DungeonType type{};
    std::string stageSceneName;
    std::string stageName;       // text key
    std::string stageBgIconName; // sprites of the stage-icon atlas
    std::string stageActorIconName;
    std::int32_t consumeID = 0;                  // entry cost
    std::int32_t randomModuleID = 0;             // ModuleRandomTable group added to the level-up picks; 0 or less: none
    std::vector<StarValue> starMissionCondition; // by star grade, from 0
    std::int32_t baseRewardID = 0;               // below 1: none
    std::vector<ClearRewardValue> clearRewardID;
    std::uint16_t useAdResurrection = 0; // resurrections for watching an advert
    InfiniteType infiniteType{};
    engine::Vector2 gridCount;        // cells across (x) and in depth (y)
    engine::Vector2 playerSpawnPoint; // cell; the fractions are cut off
    std::string waveID;               // WaveTable group
    std::int32_t firstClearRewardID = 0;
    std::string timeOfDayKey;
    std::vector<Module> playerModuleID;  // the player's from the start: handicaps
    std::vector<Module> monsterModuleID; // every monster's: boons
    std::int32_t defenceModeLife = 0;    // monsters in the portal that end a Defence stage
    float targetDistanceLimit = 0;       // a monster farther from the player takes a new position
    std::string inGamePlayerStatusID;    // StatusTable group of the player's battle levels
    std::uint8_t overrideEquipItemGrade = 0;
    std::uint8_t overrideEquipItemLevel = 0;
    std::int32_t validationMonsterKillCount = 0;
    float validationGoldMultiplier = 0;
    float validationCandyMultiplier = 0;
    bool useCorePassiveOnly = false; // cores give their modules but no statistics
    std::uint8_t overrideOutGameHeroLevel = 0;
    bool allResurrectionUse = false; // false: no resurrection of any kind
};
ENGINE_RECORD(DungeonTable::StarValue);
ENGINE_RECORD(DungeonTable::ClearRewardValue);
ENGINE_RECORD(DungeonTable::Module);
ENGINE_RECORD(DungeonTable);
