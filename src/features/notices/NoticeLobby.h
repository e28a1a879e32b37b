#pragma once

#include "lobby/core/LobbyFeature.h"

namespace Tarnwick {

class NoticeLobby final : public LobbyFeature
{
public:
    using LobbyFeature::LobbyFeature;
};

}
