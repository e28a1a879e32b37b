#pragma once

#include "engine/Task.h"

namespace Tarnwick {

class PreGameManager;

}

namespace app {

// All that the title scene needs and that can be had before there is a window. Throws Error as PrepareScenes does.
void PrepareTitleScene();
// Loads the title scene, whose entry begins the start-up, and yields that: never null, and there until the process
// ends. The scenes must be prepared; the device's facts, the deployment's settings and the providers set. Throws Error
// when what ships with the program lacks something for the title.
engine::Task<Tarnwick::PreGameManager*> EnterTitleScene();

}
