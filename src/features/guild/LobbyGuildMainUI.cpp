#include "features/guild/LobbyGuildMainUIModel.h"
#include "lobby/widgets/WidgetParts.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/IUserHandler.h"

namespace Tarnwick::UI {

void LobbyGuildMainUIModel::Read(const IUserHandler& player)
{
    GuildData = player.User()->GetMyGuildData();
}

void LobbyGuildMainUIModel::OnQuestsChanged(const IUserHandler& player)
{
    Read(player);
    CallIfSet(RefreshUI);
}

}
