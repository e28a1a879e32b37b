#pragma once

#include "lobby/core/LobbySubUI.h"
#include "lobby/core/UIManager.h"

#include <string_view>

namespace Tarnwick {

// The feature that will bring the screen; empty for one that exists.
std::string_view UnbuiltFeature(UIManager::EUIType screen);
std::string_view UnbuiltFeature(LobbySubUI subScreen);

}
