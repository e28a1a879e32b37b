/*
 * Forwards an event dungeon update to the lobby feature, if there is one, without reading the
 * result.
 */
#include "features/stage/dungeons/EventDungeonMaster.h"

#include "features/stage/dungeons/EventDungeonLobby.h"

namespace Tarnwick {

void EventDungeonMaster::OftenEventDungeonMode(const Result<Listen::CUserOftenEventDungeonMode>&)
{
    if (auto* lobby = Lobby<EventDungeonLobby>())
        lobby->UpdateEventDungeonMode();
}

}
