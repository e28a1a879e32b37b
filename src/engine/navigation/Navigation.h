#pragma once

#include "engine/Math.h"

#include <array>
#include <cstddef>
#include <cstdint>
#include <span>
#include <string_view>

namespace engine {

// The beginning of a way over the ground. Its user keeps it and has it filled again and again.
class NavigationPath
{
public:
    static constexpr std::size_t MostCorners = 16;

    // Walkers need two: where they stand, and where to go next.
    explicit NavigationPath(std::size_t wantedCorners = 2);

    bool IsFound() const { return m_count >= 2; }
    // In the world; the first is the start. Empty when there is no path.
    std::span<const Vector3> Corners() const { return {m_corners.data(), IsFound() ? m_count : 0}; }

private:
    friend class NavigationSurface;
    friend class Navigation;

    std::array<Vector3, MostCorners> m_corners;
    std::size_t m_wanted;
    std::size_t m_count = 0;
};

// Asks the enabled NavigationSurfaces whose area is in a mask where one can walk. Heights do not count.
class Navigation
{
public:
    static constexpr std::uint32_t AllAreas = ~std::uint32_t{0};
    static constexpr float Reach = 2; // how far off the surface a path's ends may lie

    // "Walkable" is 0; other names get their numbers as they are first used. Throws Error for the 33rd.
    static std::int32_t AreaNumber(std::string_view name);
    static std::uint32_t AreaMask(std::string_view name) { return std::uint32_t{1} << AreaNumber(name); }

    // Looks at the ground of the surfaces now. Else the first question does, which takes some frames' time on large
    // ones.
    static void Prepare(std::uint32_t areaMask);
    // Where the way is barred the path ends as near as it can, and counts as found.
    static bool FindPath(Vector3 from, Vector3 to, std::uint32_t areaMask, NavigationPath& path);
    static bool TryFindNearest(Vector3 position, float distance, std::uint32_t areaMask, Vector3& nearest);
};

// Lets templates name NavigationSurface and NavigationObstacle.
void RegisterNavigationComponents();

}
