#pragma once

#include <map>
#include <string>
#include <vector>

namespace LocalServer {

struct Player;

}

// What the game knows of its player, by names such as "stack 3001".
using PlayerState = std::map<std::string, std::string>;

// As the device has it.
PlayerState StateOnDevice();
// As the player would have it after a login that brought this. The game and its session notice nothing.
PlayerState StateAfterLogin(const LocalServer::Player& player);
// "stack 3001: 5 and 6".
std::vector<std::string> Differences(const PlayerState& left, const PlayerState& right);
