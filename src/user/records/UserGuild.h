#pragma once

#include "engine/DateTime.h"
#include "net/packets/GuildRecords.h"

#include <cstdint>
#include <optional>
#include <vector>

namespace Tarnwick {

// The player's guild as the server last told it.
struct UserGuildData
{
    std::optional<Shared::CGuildInfo> GuildInfo; // none: the player belongs to no guild
    std::vector<Shared::CGuildMemberInfo> GuildMemberInfo;
    std::int16_t JoinRequestCount = 0;
    std::optional<engine::DateTime> WithdrawTime; // none: never left one
    std::int32_t GuildLevel = 0;                  // from GuildInfo's experience; 0 without a guild
};

}
