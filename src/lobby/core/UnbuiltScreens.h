#pragma once

#include "lobby/core/LobbySubUI.h"

#include <string_view>

namespace Tarnwick {

// The feature that will bring the sub-screen; empty for one that exists.
std::string_view UnbuiltFeature(LobbySubUI subScreen);

}
