/*
 * Switching an obstacle only marks the surfaces; each sets its gates anew when it is next asked.
 */
#include "engine/navigation/NavigationObstacle.h"

#include "engine/navigation/NavigationSurface.h"

namespace engine {

ENGINE_DESCRIBE(NavigationObstacle, "engine.NavigationObstacle")
{
    record.Base<Component>();
}

void NavigationObstacle::OnEnabled()
{
    NavigationSurface::OnObstacleSwitched();
}

void NavigationObstacle::OnDisabled()
{
    NavigationSurface::OnObstacleSwitched();
}

}
