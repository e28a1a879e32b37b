#pragma once

#include "lobby/core/LobbyFeature.h"

namespace Tarnwick {

namespace Network::OrderListen {
struct CGuildUserProfileResponse;
}

class ProfileLobby final : public LobbyFeature
{
public:
    explicit ProfileLobby(OutGameManager& lobby);

    // Shows another player's profile.
    void ResultGuildUserProfile(const Network::OrderListen::CGuildUserProfileResponse& result);
};

}
