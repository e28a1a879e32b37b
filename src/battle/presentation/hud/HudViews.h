#pragma once

namespace Tarnwick::UI {

// The components of the HUD, with its pad, its damage meter and the pause screen.
void RegisterHudViews();

}
