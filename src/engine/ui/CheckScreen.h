#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace engine {

class SceneObject;

// Of an object that is meant to keep touches from what lies under it.
inline constexpr std::string_view CoverTag = "Cover";

// What a player would find wrong with all that is shown at and below an object, one line each with the object's path:
// texts that leave their rectangle or the screen, that overlap or that show a key or a placeholder, and controls that
// cannot be touched. The layout must have run.
std::vector<std::string> CheckScreen(const SceneObject& root);

}
