#pragma once

#include "lobby/core/IUIModelBase.h"

namespace Tarnwick {
class IOutGameManager;
}

namespace Tarnwick::UI {

// The frame of the lobby, which shows no data of its own.
struct LobbyBaseUIModel : IUIModelBase
{
    explicit LobbyBaseUIModel(IOutGameManager&) {}
};

}
