#pragma once

#include "gamedesign/tables/DungeonTable.h"
#include "modes/records/LobbySubUI.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace Tarnwick {

struct IPureItemData;

// Leaves the battle for a sub-screen of the lobby, with a value for that screen.
using ExitToLobby = std::function<void(LobbySubUI, std::int32_t)>;

// What the game master shows after a stage, once the server has answered.
struct StageResult
{
    DungeonTable::DungeonType dungeonType{};
    std::string stageName; // a text key
    std::int32_t groupLevel = 0;
    std::int32_t stepLevel = 0;
    std::int32_t clearGrade = 0; // stars; after a defeat only new ones
    std::int32_t clearTime = 0;  // seconds
    std::int32_t killCount = 0;
    std::int32_t maxComboCount = 0;
    bool isVictory = false;
    bool isBest = false;
    std::vector<std::shared_ptr<IPureItemData>> rewards;
    ExitToLobby exitMethod;
};

// The same after an event dungeon, which is neither won nor lost.
struct EventModeResult
{
    DungeonTable::DungeonType dungeonType{};
    std::int32_t waveStep = 0; // waves cleared
    std::int32_t noramlKillCount = 0;
    std::int32_t eliteKillCount = 0;
    std::int32_t bossKillCount = 0;
    std::int32_t goldKillCount = 0;
    std::int32_t candyItemCount = 0;
    std::int32_t playerHPRatio = 0; // per cent
    std::int32_t maxHitCount = 0;
    std::int32_t groggyCount = 0;
    bool isBest = false;
    std::int64_t prevBossChallengeRecord = 0; // damage
    std::vector<std::shared_ptr<IPureItemData>> rewards;
    ExitToLobby exitMethod;
};

}
