#pragma once

#include "gamedesign/tables/GameDesignData.h"

#include <cstdint>

// Guild levels, ascending from 1; the ID is the level.
struct GuildLevelTable : CorvexSDK::GameDesignData
{
    GAME_DESIGN_LOOKUPS(GuildLevelTable);

    std::int32_t needGuildEXP = 0; // total
    std::int32_t maxMember = 0;
    std::int32_t playerModuleID = 0; // given to members in battle, with those of the levels below
};
ENGINE_RECORD(GuildLevelTable);
