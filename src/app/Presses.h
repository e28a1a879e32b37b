#pragma once

#include "engine/Task.h"

#include <string>
#include <vector>

namespace app {

// Presses buttons in place of a player: each by the name of its scene object, as soon as a finger could.
engine::Task<> Press(std::vector<std::string> names);
// Presses the OK button of every message that shows, until stopped, but leaves to Press what that one waits for.
engine::Task<> Confirm(std::vector<std::string> others);

}
