#pragma once

#include "engine/Task.h"

namespace Tarnwick {

// Gives the word filter the game's own forbidden words, once per process. It waits 30 s each for the filter, the design
// tables and their rows, and then gives up without a word. The launch starts it and does not wait.
engine::Task<> PushDataWordFilter();

}
