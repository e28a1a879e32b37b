#pragma once

namespace Tarnwick::UI {

// Makes the components of this folder known to templates.
void RegisterRewardViews();

}
