#pragma once

#include "engine/Enumeration.h"

#include <cstdint>

namespace Tarnwick {

// The sprite atlases.
ENGINE_ENUM(AtlasTarget, std::int32_t, "Tarnwick.TextureAssetManager+AtlasTarget", ModuleIcon, StageIcon, EquipIcon,
            ItemSlot, CurrencyIcon, StackItemIcon, TotalItemMini, OnGameGachaBox, Core, ContentsIcon, HelpCenter,
            OutGameShopBox, InGameHUD, EntityUI, OutGameInven, OutGameBattlePass, OutGameEventDungeonMode,
            OutGameRulletUI, OutGameBossChallenge, InGameIndicatorUI, OutGameLobbyGuildEmblem);

}
