#pragma once

namespace Tarnwick::UI {

void RegisterGuildViews();

}
