#pragma once

#include "engine/scene/Component.h"

namespace engine {

// While it is enabled, no path leads over the footprint of its object's collider. It must be in the scene, enabled or
// not, when the surfaces are first asked, and keep its place on them; switching it costs next to nothing.
class NavigationObstacle final : public Component
{
private:
    void OnEnabled() override;
    void OnDisabled() override;
};
ENGINE_RECORD(NavigationObstacle);

}
