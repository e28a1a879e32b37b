#pragma once

namespace engine {

// Lets templates name the components of this folder.
void RegisterAudioComponents();

}
