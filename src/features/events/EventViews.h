#pragma once

namespace Tarnwick::UI {

// Lets templates name the views and widgets of the events.
void RegisterEventViews();

}
