/*
 * Registers the guild quest screen with the lobby and opens it on request, but only for a player
 * who has a guild.
 */
#include "features/guild/quests/GuildQuestLobby.h"

#include "features/guild/quests/LobbyGuildQuestUIModel.h"
#include "lobby/core/OutGameManager.h"

namespace Tarnwick {

GuildQuestLobby::GuildQuestLobby(OutGameManager& lobby) : LobbyFeature(lobby)
{
    lobby.AddScreen<UI::LobbyGuildQuestUIModel>();
}

void GuildQuestLobby::OnGuildQuest()
{
    if (User().GetMyGuildInfo())
        Lobby().OpenSubUI(LobbySubUI::GuildQuest);
}

}
