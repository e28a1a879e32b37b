#pragma once

namespace Tarnwick::UI {

// Lets templates name the views and controls that screens of all kinds use.
void RegisterCoreViews();

}
