/*
 * Spreads questions about walking over the enabled surfaces whose area is in the mask, and gives
 * area names their numbers. FindPath takes the first surface that has a path, while TryFindNearest
 * compares them all. The surfaces do the searching and build their meshes when first asked.
 */
#include "engine/navigation/Navigation.h"

#include "engine/Error.h"
#include "engine/Global.h"
#include "engine/navigation/NavigationObstacle.h"
#include "engine/navigation/NavigationSurface.h"
#include "engine/scene/ComponentRegister.h"

#include <algorithm>
#include <string>
#include <vector>

namespace engine {

namespace {

struct Areas
{
    // A name's index is its area number and its bit in a mask, so names are only added at the end.
    std::vector<std::string> names{"Walkable"};
};
Global<Areas> g_areas;

}

NavigationPath::NavigationPath(std::size_t wantedCorners)
    : m_wanted(std::clamp<std::size_t>(wantedCorners, 2, MostCorners))
{
}

std::int32_t Navigation::AreaNumber(std::string_view name)
{
    std::vector<std::string>& names = g_areas->names;
    const auto number = static_cast<std::int32_t>(std::ranges::find(names, name) - names.begin());
    // An unknown name gets the list's size as its number, so 32 means a new name for which the
    // mask has no bit left.
    if (number == 32)
        throw Error("There are more than 32 navigation areas");
    if (number == std::ssize(names))
        names.emplace_back(name);
    return number;
}

void Navigation::Prepare(std::uint32_t areaMask)
{
    for (NavigationSurface* surface : NavigationSurface::Enabled()) {
        if (surface->IsIn(areaMask))
            surface->Mesh();
    }
}

bool Navigation::FindPath(Vector3 from, Vector3 to, std::uint32_t areaMask, NavigationPath& path)
{
    // Emptied first, so that a path from an earlier call does not survive when no surface matches.
    path.m_count = 0;
    return std::ranges::any_of(NavigationSurface::Enabled(), [&](NavigationSurface* surface) {
        return surface->IsIn(areaMask) && surface->FindPath(from, to, path);
    });
}

bool Navigation::TryFindNearest(Vector3 position, float distance, std::uint32_t areaMask, Vector3& nearest)
{
    nearest = {};
    bool isFound = false;
    for (NavigationSurface* surface : NavigationSurface::Enabled()) {
        if (Vector3 point; surface->IsIn(areaMask) && surface->TryFindNearest(position, distance, point)) {
            nearest = point;
            // Each find narrows the search for the rest: after one at 3 of 5 units, the next
            // surface is searched within 3.
            distance = Distance(position.XZ(), point.XZ());
            isFound = true;
        }
    }
    return isFound;
}

void RegisterNavigationComponents()
{
    ComponentRegister::Add<NavigationSurface, NavigationObstacle>();
}

}
