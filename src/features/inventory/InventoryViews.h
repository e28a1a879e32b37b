#pragma once

namespace Tarnwick::UI {

// The screen with the player's goods.
void RegisterInventoryViews();

}
