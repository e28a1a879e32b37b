#pragma once

#include "engine/Task.h"

namespace app {

// Brings the first scene onto the screen, whichever there is. Throws Error when the content lacks something for it.
engine::Task<> Start();

}
