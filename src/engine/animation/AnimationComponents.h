#pragma once

namespace engine {

// Lets templates name the three players of clips.
void RegisterAnimationComponents();

}
