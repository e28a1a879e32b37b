#pragma once

#include "gamedesign/tables/DungeonTable.h"

#include <cstdint>

namespace Tarnwick {

struct CompleteDungeonDesc;

// The game master as its modes and their screens ask things of it.
class IGameMasterHandler
{
public:
    virtual ~IGameMasterHandler() = default;

    // The server's answer brings the result screen.
    virtual void CompleteDungeon(const CompleteDungeonDesc& desc) = 0;
    // Returns to the lobby. The play time is in ticks of 100 ns.
    virtual void GiveUpGame(DungeonTable::DungeonType dungeonType, std::int32_t groupLv, std::int32_t stepLv,
                            std::int64_t playTimeTick) = 0;
    // Shows a rewarded ad, and revives the player if it was watched.
    virtual void Resurrect(std::int32_t dungeonID) = 0;

    // Answered through IGameMasterSlaveInGame::ResultTutorialData.
    virtual void RequestTutorialData() = 0;
    virtual void SetTutorialStep(std::int32_t tutorialID, std::int32_t step) = 0;

    virtual void OnApplicationPause(bool isPaused, bool isInBattle) = 0;
};

}
