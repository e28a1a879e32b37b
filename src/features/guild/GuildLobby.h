#pragma once

#include "lobby/core/LobbyFeature.h"

namespace Tarnwick {

class GuildLobby final : public LobbyFeature
{
public:
    using LobbyFeature::LobbyFeature;

    // Each time the lobby wakes.
    void TryGuildInfoRequest();
};

}
