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
#include <functional>
#include <optional>
#include <utility>
#include <vector>

namespace Tarnwick {
class IClockHandler;
class IEffectHandler;
class IInGameManager;
class IObjectPool;
class ISoundHandler;
namespace UI {
class IEntityUI;
class IMainUI;
struct TutorialStartingOrder;
}
}

// What a run of the battle's logic starts from: a battle, or the lobby's figures. The mode that builds it keeps the
// services and screens alive until it has cleaned the logic up.
struct GameLogicDesc
{
    Tarnwick::IInGameManager* inGameManager = nullptr; // none in the lobby
    Tarnwick::IClockHandler* clock = nullptr;
    Tarnwick::IEffectHandler* effect = nullptr;
    Tarnwick::ISoundHandler* sound = nullptr;
    Tarnwick::UI::IMainUI* mainUI = nullptr;     // in the lobby the empty form
    Tarnwick::UI::IEntityUI* entityUI = nullptr; // in the lobby the empty form
    Tarnwick::IObjectPool* objectPool = nullptr;

    std::int32_t playerID = 0; // of the PlayerActorTable row
    std::optional<Tarnwick::DungeonScheduleInfo> dungeonScheduleInfo;
    DungeonTable::DungeonType dungeonType = DungeonTable::DungeonType::MainStage;
    std::pair<std::int32_t, std::int32_t> dungeonLv; // group, step
    bool playTutorialWave = false;
    DungeonOverride dungeonOverride;

    std::int32_t outGameCharacterLevel = 0;
    engine::OrderedMap<std::int32_t, Tarnwick::UserCharacterData> ownedCharacters;
    std::vector<Tarnwick::PureItemEquipData> equipItems; // those installed
    std::vector<Tarnwick::UserCoreData> coreDatas;
    std::int32_t guildLevel = 0;

    std::int32_t randomSeed = 0;
    std::function<void(const Tarnwick::UI::TutorialStartingOrder&)> OnTutorialStart_In;
    Tarnwick::SettingData settingData;
    engine::OrderedMap<Tarnwick::EEntryBuffType, Tarnwick::EntryBuffState> entryBuffStates;
};
