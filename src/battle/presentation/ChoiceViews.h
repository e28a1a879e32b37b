#pragma once

namespace Tarnwick::UI {

// The screens of a battle that wait for the player: pick, revive, results and tutorial.
void RegisterChoiceViews();

}
