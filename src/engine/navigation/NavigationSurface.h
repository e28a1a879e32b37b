#pragma once

#include "engine/Bounds.h"
#include "engine/Ref.h"
#include "engine/scene/Component.h"

#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <vector>

namespace engine {

class NavigationMesh;
class NavigationObstacle;
class NavigationPath;

// The ground on which walkers of one radius can go: a flat rectangle round its object, less what stands on it. That is
// looked at once, at the first question or by Navigation::Prepare. The surface may be moved afterwards, but not turned
// or scaled.
class NavigationSurface final : public Component
{
public:
    NavigationSurface();
    ~NavigationSurface() override;

    // On an endless axis it covers two tiles of its size: the one round its object, and the next.
    void SetEndless(bool alongX, bool alongZ);
    // In the world.
    Bounds GetBounds() const;

private:
    friend class Navigation;
    friend class NavigationObstacle;
    ENGINE_DESCRIBES_PRIVATE(NavigationSurface);

    // Those of a named area before the "Walkable" ones.
    static std::span<NavigationSurface* const> Enabled();
    static void OnObstacleSwitched();

    void OnEnabled() override;
    void OnDisabled() override;

    bool IsIn(std::uint32_t areaMask) const { return (m_areaMask & areaMask) != 0; }
    bool FindPath(Vector3 from, Vector3 to, NavigationPath& path);
    bool TryFindNearest(Vector3 position, float distance, Vector3& nearest);
    NavigationMesh& Mesh();
    void Build();

    std::string m_area = "Walkable";
    Vector2 m_size{40, 40};               // along x and z
    float m_agentRadius = 0.5f;           // kept from all that is cut out
    std::vector<std::string> m_cutLayers; // whose colliders are cut out; triggers never are

    bool m_isEndlessX = false;
    bool m_isEndlessZ = false;
    std::uint32_t m_areaMask = 0;
    std::unique_ptr<NavigationMesh> m_mesh;
    std::vector<Ref<NavigationObstacle>> m_obstacles; // in the order of the mesh's gates
    bool m_haveObstaclesSwitched = false;
};
ENGINE_RECORD(NavigationSurface);

}
