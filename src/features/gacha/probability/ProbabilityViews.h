#pragma once

namespace Tarnwick::UI {

void RegisterProbabilityViews();

}
