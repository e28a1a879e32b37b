#pragma once

namespace Tarnwick::UI {

void RegisterProfileViews();

}
