#pragma once

#include "engine/OrderedMap.h"
#include "gamedesign/tables/ItemProfileTable.h"
#include "lobby/core/LobbyFeature.h"

#include <cstdint>
#include <string>

namespace Tarnwick {

namespace Network::OrderListen {
struct CGuildUserProfileResponse;
}

// The player's name, decorations and best results, and those of others.
class ProfileLobby final : public LobbyFeature
{
public:
    explicit ProfileLobby(OutGameManager& lobby);

    // Whether the home screen points at a profile that the player has never opened.
    bool InvitesToProfile() const;
    void OpenProfile();
    void OpenNickNameChange();
    void OpenProfileUICustomizePortrait();
    void OpenProfileUICustomizeTitle();

    // False if it can't be asked now.
    bool SendChangeNickName(const std::string& name);
    // Places that are not named keep their decoration.
    void SendAttachUserItemProfile(const engine::OrderedMap<EProfileItemSlotType, std::int32_t>& changes);
    void ResultProfile();

    // Asks for another player's profile; the answer opens it.
    void OpenProfileView(std::int64_t userID);
    void ResultGuildUserProfile(const Network::OrderListen::CGuildUserProfileResponse& result);
};

}
