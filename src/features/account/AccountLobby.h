#pragma once

#include "features/account/CommunityPlace.h"
#include "lobby/core/LobbyFeature.h"

namespace Tarnwick {

class AccountLobby final : public LobbyFeature
{
public:
    using LobbyFeature::LobbyFeature;

    // The page for the player's language, in the browser.
    void ShowCommunity(CommunityPlace place);
};

}
