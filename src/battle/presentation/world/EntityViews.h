#pragma once

namespace Tarnwick::UI {

// Lets templates name what the battle shows over its actors, its markers and its counters.
void RegisterEntityViews();

}
