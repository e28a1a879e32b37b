#include "server/World.h"

namespace LocalServer {

ENGINE_DESCRIBE(Rival, "LocalServer.Rival")
{
    ENGINE_MEMBERS(userID, experience, profile, decorations);
}

ENGINE_DESCRIBE(Guild, "LocalServer.Guild")
{
    ENGINE_MEMBERS(info, members, applicants, history, points);
}

ENGINE_DESCRIBE(League, "LocalServer.League")
{
    ENGINE_MEMBERS(seasonID, roundID, tierID, leagueID, records);
}

ENGINE_DESCRIBE(World, "LocalServer.World")
{
    ENGINE_MEMBERS(rivals);

    ENGINE_MEMBERS(guilds);

    ENGINE_MEMBERS(leagues);
}

}
