#pragma once

namespace engine {

// Lets templates name cameras, lights, renderers and particle systems.
void RegisterWorldComponents();

}
