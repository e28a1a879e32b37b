#pragma once

#include "engine/OrderedMap.h"
#include "engine/Record.h"
#include "gamedesign/battle/flow/DungeonScheduleInfo.h"

#include <cstddef>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

// An interrupted battle as the device keeps it: enough to resume at the start of its wave. The battle's
// ContinueGameService writes it; what is read back is input, and may hold any numbers and lengths.
struct ContinueGameData
{
    static constexpr std::string_view StoreKey = "ContinueGame"; // holds a std::shared_ptr<ContinueGameData>
    static constexpr std::int32_t MaxSaveCount = 3;              // how often a record may be resumed
    static constexpr std::size_t MonsterClasses = 7;             // Normal to Exp
    static constexpr std::size_t TargetClasses = 3;              // Normal, Elite, Boss
    using CountByID = engine::OrderedMap<std::int32_t, std::int32_t>;

    struct DungeonScheduleInfo
    {
        bool hasDungeonCloseTime = false;
        std::string dungeonCloseTime; // "yyyy-MM-dd HH:mm"

        static DungeonScheduleInfo From(const Tarnwick::DungeonScheduleInfo& schedule);
        std::optional<Tarnwick::DungeonScheduleInfo> Parse() const;
    };

    struct ModuleSelectInfo
    {
        std::vector<std::int32_t> moduleSelections; // the module IDs of one offer
        std::int32_t selectedIndex = 0;             // -1: not answered yet

        bool IsEmpty() const { return moduleSelections.empty(); }
    };

    struct DungeonOverrideInfo
    {
        bool useGlobalMonsterLevel = false;
        std::int32_t globalMonsterLevel = 0;
    };

    DungeonScheduleInfo dungeonScheduleInfo;
    std::int32_t groupLevel = 0;
    std::int32_t stepLevel = 0;
    std::int32_t stageID = 0; // of the DungeonTable row; 0: no battle
    std::int32_t gold = 0;
    std::int32_t exp = 0; // within the level
    std::int32_t level = 1;
    std::int32_t remainADResurrection = 0;
    std::int32_t remainStatusResurrection = 0;
    std::int32_t wave = 0; // the one before the wave that was starting
    std::int32_t remainReroll = 0;
    std::vector<ModuleSelectInfo> modules;      // every pick, in order
    ModuleSelectInfo lastRequestModule;         // the last offer shown
    std::vector<std::int32_t> passiveModuleIds; // from items picked up
    std::vector<std::int32_t> killCountPerStage = std::vector<std::int32_t>(MonsterClasses);
    std::vector<std::int32_t> killCountPerGoldRushStage = std::vector<std::int32_t>(MonsterClasses);
    std::string uniqueToken; // the server's, of this attempt
    float timeLimit = 0;     // seconds left in the wave step
    float playTime = 0;      // seconds
    std::vector<std::int16_t> totalKillCount = std::vector<std::int16_t>(TargetClasses); // targets of all steps begun
    std::vector<std::int16_t> killCount = std::vector<std::int16_t>(TargetClasses);
    std::int32_t saveCount = 0; // start-ups that have loaded it
    std::int32_t maxHitCount = 0;
    std::int32_t currentPlayerHP = 0;        // 0: not saved
    std::vector<std::int32_t> powerUpPodIDs; // monster IDs of the pods on the field
    std::int32_t defenceModeLife = 0;        // monsters that have reached a portal
    CountByID consumedItemIDToCount;
    CountByID monsterIDToGroggyCount;
    CountByID monsterIDToKillCountPerStage;
    CountByID monsterIDToKillCountPerGoldRushStage;
    DungeonOverrideInfo dungeonOverrideInfo;
    std::int32_t guildLevel = 0;
    std::string version; // of the program that wrote it

    static ContinueGameData Default() { return {}; }
    // It names a battle, was written by this version and has not been resumed too often.
    bool CanResume() const;
};
ENGINE_RECORD(ContinueGameData);
ENGINE_RECORD(ContinueGameData::DungeonScheduleInfo);
ENGINE_RECORD(ContinueGameData::ModuleSelectInfo);
ENGINE_RECORD(ContinueGameData::DungeonOverrideInfo);
