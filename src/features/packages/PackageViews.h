#pragma once

namespace Tarnwick::UI {

// The screens that open packages and sell them, and their widgets.
void RegisterPackageViews();

}
