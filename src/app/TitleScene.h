#pragma once

#include "engine/Task.h"

namespace Tarnwick {

class PreGameManager;

}

namespace app {

// Loads the title scene, whose entry begins the start-up, and yields that: never null, and there until the process
// ends. The device's facts, the deployment's settings and the providers must be set. Throws Error when what ships with
// the program lacks something for the title.
engine::Task<Tarnwick::PreGameManager*> EnterTitleScene();

}
