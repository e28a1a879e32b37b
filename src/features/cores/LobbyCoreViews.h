#pragma once

namespace Tarnwick::UI {

void RegisterLobbyCoreViews();

}
