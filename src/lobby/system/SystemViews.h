#pragma once

namespace Tarnwick::UI {

// Lets templates name the views of this folder.
void RegisterSystemViews();

}
