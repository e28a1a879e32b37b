#pragma once

#include <functional>
#include <string>

namespace Tarnwick::UI {

// Opens a panel. When it answers false, the key names the text that tells the player why.
using OpenUIDelegate = std::function<bool(std::string& errorKey)>;

}
