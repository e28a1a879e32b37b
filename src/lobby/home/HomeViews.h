#pragma once

namespace Tarnwick::UI {

// Lets templates name the lobby's controller, its home's views and widgets, and the cheats.
void RegisterHomeViews();

}
