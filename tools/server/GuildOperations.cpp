#include "net/packets/GuildPackets.h"
#include "server/Operation.h"

#include <algorithm>

namespace LocalServer {

namespace {

// Null when the player is in none.
const Guild* GuildOf(const Turn& turn)
{
    const auto guild = std::ranges::find_if(turn.world.guilds, [&turn](const Guild& candidate) {
        return std::ranges::find(candidate.members, turn.player.userID, &Tarnwick::Shared::CGuildMemberInfo::UserID) !=
               candidate.members.end();
    });
    return guild != turn.world.guilds.end() ? &*guild : nullptr;
}

EErrorCode GetGuildInfo(Turn& turn, const Request::CGetGuildInfoRequest&, Answer::CGetGuildInfoResponse& answer)
{
    if (const Guild* guild = GuildOf(turn))
        answer.GuildInfo = guild->info;
    return EErrorCode::SUCCESS;
}

}

std::span<const Operation> GuildOperations()
{
    static constexpr Operation operations[] = {On<&GetGuildInfo>()};
    return operations;
}

}
