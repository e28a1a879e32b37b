#pragma once

#include "engine/Task.h"

#include <functional>
#include <string>

namespace app {

struct StartSettings
{
    std::string frontEnd;      // "https://host/CheckClient": says whether the player may play, and where
    std::string contentServer; // "https://host"
    std::string account;       // whom to sign in as; empty: the player of this device
    // Hears what is in the way, in the words that the player is about to read.
    std::function<void(const std::string& reason)> onFailure = [](const std::string&) {};
};

// The way from the title to the player's own screen. False when something is in the way: the player was told, and has
// ended the program. Throws Error when what ships with the program lacks something for it.
engine::Task<bool> Start(StartSettings settings);

}
