#pragma once

#include "lobby/core/LobbyFeature.h"

#include <cstdint>

namespace Tarnwick {

namespace Network::OrderListen {
struct CGuildUserProfileResponse;
}

class ProfileLobby final : public LobbyFeature
{
public:
    explicit ProfileLobby(OutGameManager& lobby);

    // Asks for another player's profile; the answer opens it.
    void OpenProfileView(std::int64_t userID);
    void ResultGuildUserProfile(const Network::OrderListen::CGuildUserProfileResponse& result);
};

}
