#pragma once

namespace Tarnwick::UI {

// Lets templates name the views and widgets on the road to a stage.
void RegisterStageViews();

}
