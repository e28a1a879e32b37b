#include "features/guild/GuildLobby.h"

#include "features/guild/GuildMaster.h"

namespace Tarnwick {

void GuildLobby::TryGuildInfoRequest()
{
    Master<GuildMaster>().GuildInfoRequest();
}

}
