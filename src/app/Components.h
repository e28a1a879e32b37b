#pragma once

namespace app {

// Lets templates name every component class of the program: calls the list of each folder that has some.
void RegisterComponents();
// All that must be done before the first template is read, for the program and its tests alike: that, the default font
// and where scenes come from. Throws Error when the content lacks the font.
void PrepareScenes();

}
