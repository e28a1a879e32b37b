#pragma once

#include "lobby/core/LobbyFeature.h"

namespace Tarnwick {

class GuildQuestLobby final : public LobbyFeature
{
public:
    explicit GuildQuestLobby(OutGameManager& lobby);

    // Over whatever is open, if the player has a guild.
    void OnGuildQuest();
};

}
