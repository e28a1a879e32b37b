#pragma once

namespace engine {

// Lets templates name the components of the UI.
void RegisterUiComponents();

}
