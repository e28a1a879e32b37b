#pragma once

#include "engine/OrderedMap.h"
#include "gamedesign/battle/flow/DungeonOverride.h"
#include "gamedesign/battle/flow/DungeonScheduleInfo.h"
#include "gamedesign/tables/DungeonTable.h"
#include "resources/items/PureItemData.h"
#include "services/store/SettingData.h"
#include "user/records/UserCharacters.h"
#include "user/records/UserItems.h"
#include "user/records/UserSubscriptions.h"

#include <cstdint>
#include <optional>
#include <utility>
#include <vector>

namespace Tarnwick {

class IInGameManager;

// The battle that the battle mode is activated with.
struct InGameDesc
{
    IInGameManager* inGameManager = nullptr;
    std::int32_t playerID = 0; // of the PlayerActorTable row
    std::optional<DungeonScheduleInfo> dungeonScheduleInfo;
    DungeonTable::DungeonType dungeonType = DungeonTable::DungeonType::MainStage;
    std::pair<std::int32_t, std::int32_t> dungeonLv; // group, step
    std::int32_t characterLevel = 0;
    engine::OrderedMap<std::int32_t, UserCharacterData> ownedCharacters; // none in the tutorial
    std::vector<PureItemEquipData> equipItems;                           // those installed
    std::vector<UserCoreData> coreDatas;                                 // none in the tutorial
    std::int32_t guildLevel = 0;                                         // 0: no guild
    std::int32_t randomSeed = 0;
    bool playTutorialWave = false;
    engine::OrderedMap<EEntryBuffType, EntryBuffState> entryBuffStates; // from subscriptions
    SettingData settingData;
    DungeonOverride dungeonOverride;
};

}
