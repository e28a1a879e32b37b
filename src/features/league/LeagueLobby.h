#pragma once

#include "lobby/core/LobbyFeature.h"

namespace Tarnwick {

struct UserBossChallengeRankingData;

class LeagueLobby final : public LobbyFeature
{
public:
    explicit LeagueLobby(OutGameManager& lobby);

    void OpenRankingUserInfo(const UserBossChallengeRankingData& entry);
};

}
