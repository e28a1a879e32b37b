#pragma once

#include "engine/Math.h"
#include "engine/Task.h"

#include <optional>

namespace app {

// Where the hero of the running battle must be led by hand, as a direction on the pad: to a power-up, else to a monster
// that he does not see. None when there is nothing of that kind, or when he fights by himself.
std::optional<engine::Vector2> WayForHero();

// Holds the pad that way for half a second, as a finger would.
engine::Task<> Walk(engine::Vector2 way);

}
