#pragma once

#include "gamedesign/tables/DungeonTable.h"
#include "net/packets/CharacterRecords.h"
#include "net/packets/StageRecords.h"

#include <cstdint>
#include <vector>

namespace Tarnwick {

// How a battle ended, for the game master to tell the server.
struct CompleteDungeonDesc
{
    DungeonTable::DungeonType dungeonType{};
    std::int32_t groupLv = 0;
    std::int32_t stepLv = 0;
    std::int32_t waveStep = 0;
    bool result = false; // victory
    std::int32_t resultGold = 0;
    std::int64_t playTimeTick = 0; // 100 ns, in whole milliseconds
    std::vector<Shared::CMonsterKillInfo> monsterKillInfoList;
    std::vector<Shared::CModuleInfo> userOwnedModuleList;
    std::vector<Shared::CModuleInfo> userOwnedCoreModuleList;
    std::int32_t countRemainHPPercent = 0; // rounded up
    std::int32_t maxHitCount = 0;
    std::vector<Shared::CInGameItemInfo> consumedItemList;
    std::vector<Shared::CMonsterGroggyInfo> monsterGroggyInfoList;
    std::int64_t totalDamage = 0;
};

}
