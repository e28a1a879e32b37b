/*
 * Numbers the kinds of entry in a guild's history, from None at 0 to Create at 8.
 */
#pragma once

#include "engine/Enumeration.h"

namespace Tarnwick {

ENGINE_ENUM(EGuildHistoryType, std::int32_t, "Tarnwick.EGuildHistoryType", None = 0, Join, Withdrawal, Expulsion,
            LeaderChange, SubLeaderChange, LevelUp, GuildBossRecord, Create);

}
