/*
 * Names the shared records and lists their members for the engine; a member added to a struct must
 * be listed here too to be part of its description.
 */
#include "server/World.h"

namespace LocalServer {

ENGINE_DESCRIBE(Person, "LocalServer.Person")
{
    ENGINE_MEMBERS(userID, experience, profile, decorations, lastSeen);
}

ENGINE_DESCRIBE(Guild, "LocalServer.Guild")
{
    ENGINE_MEMBERS(info, members, applicants, history, points);
}

ENGINE_DESCRIBE(League, "LocalServer.League")
{
    ENGINE_MEMBERS(seasonID, roundID, tierID, leagueID, begin, records);
}

ENGINE_DESCRIBE(World, "LocalServer.World")
{
    ENGINE_MEMBERS(begin, day);

    ENGINE_MEMBERS(players);

    ENGINE_MEMBERS(guilds);

    ENGINE_MEMBERS(leagues);
}

}
