#pragma once

#include "gamedesign/tables/GameDesignData.h"

#include <cstdint>
#include <string>
#include <vector>

// A group is the waves of one stage, or one event wave, in file order.
struct WaveTable : CorvexSDK::GameDesignData_String
{
    GAME_DESIGN_LOOKUPS(WaveTable);

    ENGINE_NESTED_ENUM(ESpawnCountMethod, std::int32_t, "WaveTable+ESpawnCountMethod", SumRandom, SumOrder, Each, None);
    ENGINE_NESTED_ENUM(ELevelApplyType, std::int32_t, "WaveTable+ELevelApplyType", FixedLevel, AddPlayerLevel,
                       FollowMainWave);

    std::string speechBubbleKey; // over the player when the wave begins; empty: none
    float startDelay = 0;        // seconds until it runs
    float powerUpDelay = 0;      // seconds until the module pick opens; only before startDelay; 0 or less: none
    float duration = 0;          // seconds; 0: no end by time
    std::vector<std::int16_t> targetKillCount; // normal, elite and boss monsters; all met: the wave ends
    std::string spawnID;                       // SpawnTable group
    std::int16_t spawnCount = 0;
    ESpawnCountMethod spawnCountMethod{};
    float spawnInterval = 0;           // seconds between two ticks
    std::int32_t spawnProbability = 0; // per mille and tick, in event waves
    bool ignoreZeroTick = false;       // no spawn at the first tick
    ELevelApplyType levelApplyType{};
    std::int32_t baseLevel = 0;
    std::vector<std::string> eventWaveIDs_1; // WaveTable groups that run beside this wave, as eventWaveIDs_2
    std::uint8_t skillTokenCount = 0;        // size of the pool that the wave's monsters share
    float skillTokenRegenTime = 0;           // seconds
    std::uint8_t skillTokenRegenCount = 0;
    std::string startDesc;               // text key of the step that this row starts
    std::string progressIcon;            // of the step, like waveBGM: read from its first row
    ESpawnCountMethod spawnAreaMethod{}; // division among the areas of one spawn row
    std::string waveBGM;
    std::vector<std::string> eventWaveIDs_2;
    std::uint8_t waveStep = 0; // from 1; the waves of a step follow each other
    std::string waveDesc;
    float waveDescDuration = 0; // seconds
    float timeLimit = 0;        // seconds added to the stage's limit, which the step's first row caps
    float waveCameraFov = 0;
    std::int32_t powerUpCount = 0; // module picks that follow the one of powerUpDelay
};
ENGINE_RECORD(WaveTable);
