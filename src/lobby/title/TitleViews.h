#pragma once

namespace Tarnwick::UI {

// Lets templates name the views of the title scene.
void RegisterTitleViews();

}
