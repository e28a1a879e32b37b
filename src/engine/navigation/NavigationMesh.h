#pragma once

#include "engine/Bounds.h"
#include "engine/FunctionRef.h"
#include "engine/physics/Shape.h"

#include <cstddef>
#include <cstdint>
#include <memory>
#include <span>
#include <unordered_map>
#include <vector>

namespace engine {

// The polygons of one NavigationSurface, in its space and at height 0, and the searches on them. Recast makes them and
// Detour searches; no other file sees those.
class NavigationMesh
{
public:
    // In the world.
    struct Plan
    {
        Bounds ground;
        Vector3 origin;
        float agentRadius = 0;
        std::vector<Shape> walls;
        std::vector<Shape> gates; // get polygons of their own, open at first
    };

    struct Place
    {
        std::uint32_t polygon = 0; // 0: none
        Vector3 point;
    };

    // Ground that gives no polygons is one warning, and nothing is ever found on it.
    explicit NavigationMesh(const Plan& plan);
    ~NavigationMesh();

    void CloseGates(FunctionRef<bool(std::size_t gate)> isClosed);
    Place FindPlace(Vector3 point, float distance) const;
    // Answers how many it has filled in.
    std::size_t FindCorners(Vector3 from, Vector3 to, float reach, std::span<Vector3> corners);

private:
    struct Detour;

    Place FindPlaceWithin(Vector3 point, float distance) const;
    bool IsInSight(const Place& start, const Place& end) const;
    const std::vector<std::uint32_t>& Corridor(const Place& start, const Place& end);

    std::unique_ptr<Detour> m_detour; // null without polygons
    std::vector<std::vector<std::size_t>> m_gatesOfArea;
    // Walkers ask the same again and again: the polygons between a pair of them, and where the last goal lay.
    std::unordered_map<std::uint64_t, std::vector<std::uint32_t>> m_corridors;
    Vector3 m_lastGoal;
    Place m_lastGoalPlace;
};

}
