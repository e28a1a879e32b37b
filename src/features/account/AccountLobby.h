#pragma once

#include "lobby/core/LobbyFeature.h"

namespace Tarnwick {

class AccountLobby final : public LobbyFeature
{
public:
    using LobbyFeature::LobbyFeature;
};

}
