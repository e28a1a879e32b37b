#pragma once

#include <string_view>

namespace Tarnwick {

// Marks a place where the game goes by itself into a feature that is not there yet. Writes one information line per
// place and run; the caller answers "no".
void NotBuilt(std::string_view feature, std::string_view place);

}
