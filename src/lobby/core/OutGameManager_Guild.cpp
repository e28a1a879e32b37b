#include "lobby/core/OutGameManager.h"
#include "master/IGameMasterHandler.h"

namespace Tarnwick {

void OutGameManager::TryGuildInfoRequest()
{
    Master().GuildInfoRequest();
}

}
