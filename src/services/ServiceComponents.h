#pragma once

namespace Tarnwick {

// The services' components that templates and scenes name.
void RegisterServiceComponents();

}
