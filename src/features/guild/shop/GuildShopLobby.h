#pragma once

#include "lobby/core/LobbyFeature.h"

#include <cstdint>

namespace Tarnwick {

// What a guild offers its members, and how that grows with its level.
class GuildShopLobby final : public LobbyFeature
{
public:
    explicit GuildShopLobby(OutGameManager& lobby);

    void OpenGuildBenefitPopupUI(std::int32_t guildLv);
    void OpenGuildGuidePopup();
    // Tells the player when his guild has risen since he last saw it.
    void TryCheckGuildLevelChange(std::int64_t guildExp);
    void QueueGuildLevelUp(std::int32_t afterLv);
};

}
