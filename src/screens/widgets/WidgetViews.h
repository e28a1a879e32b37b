#pragma once

namespace Tarnwick::UI {

// Lets templates name the widgets that lobby and battle share, and their tooltip.
void RegisterWidgetViews();

}
