/*
 * Gives the C++ shape of a design table's row, with its nested lists, enumerations and inherited
 * ID, and the helpers that read rows from disk. A test reads a file, splits it, lets the engine
 * fill a DungeonTable from a part and compares that with the expected row. The widths of the
 * members matter, since the rows hold binary values.
 */
#pragma once

#include "engine/Math.h"
#include "engine/Record.h"

#include <cstdint>
#include <filesystem>
#include <span>
#include <string>
#include <vector>

// Records for the row files in tests/data/rows.
namespace samples {

// Kept apart from DungeonTable so that the rows also cover a member that comes from a base record.
struct DungeonTableBase
{
    std::int32_t ID = 0;
};
ENGINE_RECORD(DungeonTableBase);

struct DungeonTable : DungeonTableBase
{
    // The nine enumerators count from 0 to 8. ExpectedDungeonRow casts index % 9 to this type, so
    // adding or removing one calls for a change there.
    ENGINE_NESTED_ENUM(DungeonType, std::int32_t, "DungeonTable+DungeonType", MainStage, TempType1, BossChallenge,
                       Defence, TempType2, HardStage, GoldRush, EventStage, CandyDrop);
    ENGINE_NESTED_ENUM(InfiniteType, std::int32_t, "DungeonTable+InfiniteType", None, InfiniteAll, InfiniteVertical,
                       InfiniteHorizontal);

    // The nested records have an operator==, so a test can compare whole vectors of them;
    // DungeonTable itself has none.
    struct StarValue
    {
        std::int32_t Time = 0;
        std::int32_t Star = 0;
        std::int32_t RewardID = 0;
        bool operator==(const StarValue&) const = default;
    };
    struct ClearRewardValue
    {
        std::int32_t Time = 0;
        std::int32_t RewardID = 0;
        bool operator==(const ClearRewardValue&) const = default;
    };
    struct Module
    {
        std::int32_t ID = 0;
        std::int32_t Level = 0;
        bool operator==(const Module&) const = default;
    };

    std::string devName;
    std::int32_t groupLevel = 0;
    std::int32_t stepLevel = 0;
    DungeonType type{};
    std::string stageSceneName;
    std::string stageName;
    std::string stageBgIconName;
    std::string stageActorIconName;
    std::int32_t consumeID = 0;
    std::int32_t randomModuleID = 0;
    std::vector<StarValue> starMissionCondition;
    std::int32_t baseRewardID = 0;
    std::vector<ClearRewardValue> clearRewardID;
    std::uint16_t useAdResurrection = 0;
    InfiniteType infiniteType{};
    // Described after the other members and under a second name too, see ENGINE_MEMBER_AS in
    // SampleRows.cpp.
    engine::Vector2 gridCount;
    engine::Vector2 playerSpawnPoint;
    std::string waveID;
    std::int32_t firstClearRewardID = 0;
    std::string timeOfDayKey;
    std::vector<Module> playerModuleID;
    std::vector<Module> monsterModuleID;
    std::int32_t defenceModeLife = 0;
    float targetDistanceLimit = 0;
    std::string inGamePlayerStatusID;
    std::uint8_t overrideEquipItemGrade = 0;
    std::uint8_t overrideEquipItemLevel = 0;
    std::int32_t validationMonsterKillCount = 0;
    float validationGoldMultiplier = 0;
    float validationCandyMultiplier = 0;
    bool useCorePassiveOnly = false;
    std::uint8_t overrideOutGameHeroLevel = 0;
    bool allResurrectionUse = false;
};
ENGINE_RECORD(DungeonTable);
// Nested types can be named out here only once DungeonTable is complete, so these lines follow the
// struct.
ENGINE_RECORD(DungeonTable::StarValue);
ENGINE_RECORD(DungeonTable::ClearRewardValue);
ENGINE_RECORD(DungeonTable::Module);

// Row `index` of DungeonTableBin.bytes.
DungeonTable ExpectedDungeonRow(std::int32_t index);

// The whole file as bytes. Throws std::runtime_error when it cannot be opened.
std::vector<std::uint8_t> ReadFile(const std::filesystem::path& path);
// The records of a row file, which must outlive them.
std::vector<std::span<const std::uint8_t>> SplitRows(std::span<const std::uint8_t> file);

}
