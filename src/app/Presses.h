#pragma once

#include "engine/Math.h"
#include "engine/Task.h"

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Tarnwick {

class PreGameManager;

}

namespace app {

// The middle of the first control with an object of that name that a finger could touch there now.
std::optional<engine::Vector2> FindButton(std::string_view name);

// Presses buttons in place of a player: each by the name of its scene object, as soon as a finger could. While it
// waits for one, it presses the first of the answers that shows and, if it may, walks the hero where he is needed.
engine::Task<> Press(std::vector<std::string> names, std::vector<std::string> answers = {}, bool walks = false);
// Answers the start-up's own popups until the launch: OK, all consents, no update, as a guest, the proposed server. It
// leaves a popup alone while one of the others, which Press waits for, shows.
engine::Task<> Confirm(const Tarnwick::PreGameManager& startUp, std::vector<std::string> others = {});

}
