#pragma once

#include "engine/scene/Component.h"

#include <string_view>

namespace Tarnwick {

// The settings of the billiards table are in canvas units, its physics in pixels of the logical screen. How many of
// these a unit has where that part moves: forces and speeds are multiplied by it.
float TableScale(const engine::Component& part);

void PlayTableSound(std::string_view clipName);

}
