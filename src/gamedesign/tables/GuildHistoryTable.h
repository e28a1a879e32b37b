#pragma once

#include "gamedesign/tables/GameDesignData.h"

#include <cstdint>
#include <string>

namespace Tarnwick {

ENGINE_ENUM(EGuildHistoryType, std::int32_t, "Tarnwick.EGuildHistoryType", None, Join, Withdrawal, Expulsion,
            LeaderChange, SubLeaderChange, LevelUp, GuildBossRecord, Create);

}

// The lines of a guild's history.
struct GuildHistoryTable : CorvexSDK::GameDesignData
{
    GAME_DESIGN_LOOKUPS(GuildHistoryTable);

    Tarnwick::EGuildHistoryType guildHistoryType{};
    std::string description; // text key; {0} receives what the server tells
};
ENGINE_RECORD(GuildHistoryTable);
