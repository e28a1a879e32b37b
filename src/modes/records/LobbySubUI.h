#pragma once

#include "engine/Enumeration.h"

#include <cstdint>

namespace Tarnwick {

// The lobby's sub-screens, of which one has the focus.
ENGINE_ENUM(LobbySubUI, std::int32_t, "Tarnwick.LobbySubUI", None, Shop, Inven, Stage, Core, Cheat, HotDealPackage,
            CharacterSelect, CharacterUpgrade, WishList, SeasonPass, Event, EventDungeonMode, EventDungeonShop,
            NormalRoulette, BossChallengeMode, BossChallengeShop, BossChallengeRanking, Guild, GuildShop, GuildDungeon,
            GuildQuest, PinBall, InvenMerge = 100, HardMode = 101);

}
