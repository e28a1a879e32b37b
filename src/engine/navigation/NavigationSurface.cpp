/*
 * Gathers the colliders on a piece of ground into a plan, keeps the mesh made from it, and moves
 * questions between the world and the mesh's space. Mesh is the way to it: it builds when there is
 * none, then sets the gates if an obstacle was switched since. Switches only leave a mark, so many
 * in one frame cost a single update.
 */
#include "engine/navigation/NavigationSurface.h"

#include "engine/Global.h"
#include "engine/navigation/Navigation.h"
#include "engine/navigation/NavigationMesh.h"
#include "engine/navigation/NavigationObstacle.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Layers.h"
#include "engine/scene/SceneManager.h"
#include "engine/scene/Transform.h"

#include <algorithm>

namespace engine {

namespace {

constexpr float WalkerHeight = 2;    // what hangs higher is no hindrance
constexpr float FloorHeight = 0.05f; // nor is what ends below this

// Surfaces of "Walkable" stand behind those of other areas, so FindPath in Navigation tries the
// others first.
Global<std::vector<NavigationSurface*>> g_enabled;

bool StandsOn(const Bounds& ground, const Collider& collider, float margin)
{
    const Bounds bounds = collider.GetBounds();
    // The gap between the boxes along each axis, negative where they overlap. Half sizes of 5 and
    // 1 with middles 6.3 apart leave 0.3, which counts for a margin of 0.5.
    const Vector3 apart = Abs(bounds.center - ground.center) - bounds.halfSize - ground.halfSize;
    return apart.x < margin && apart.z < margin && bounds.Max().y > ground.center.y + FloorHeight &&
           bounds.Min().y < ground.center.y + WalkerHeight;
}

}

ENGINE_DESCRIBE(NavigationSurface, "engine.NavigationSurface")
{
    record.Base<Component>();
    ENGINE_MEMBER_AS(m_area, "area");
    ENGINE_MEMBER_AS(m_size, "size");
    ENGINE_MEMBER_AS(m_agentRadius, "agentRadius");
    ENGINE_MEMBER_AS(m_cutLayers, "cutLayers");
}

NavigationSurface::NavigationSurface() = default;
NavigationSurface::~NavigationSurface() = default;

std::span<NavigationSurface* const> NavigationSurface::Enabled()
{
    return *g_enabled;
}

void NavigationSurface::OnObstacleSwitched()
{
    for (NavigationSurface* surface : *g_enabled)
        surface->m_haveObstaclesSwitched = true;
}

void NavigationSurface::OnEnabled()
{
    m_areaMask = Navigation::AreaMask(m_area);
    // Switches made while this was disabled were not noted, as only enabled surfaces are told.
    m_haveObstaclesSwitched = true;
    g_enabled->insert(m_areaMask == Navigation::AreaMask("Walkable") ? g_enabled->end() : g_enabled->begin(), this);
}

void NavigationSurface::OnDisabled()
{
    std::erase(*g_enabled, this);
}

void NavigationSurface::SetEndless(bool alongX, bool alongZ)
{
    m_isEndlessX = alongX;
    m_isEndlessZ = alongZ;
    // The size of the ground changes with this, so the next question builds a new mesh.
    m_mesh.reset();
}

Bounds NavigationSurface::GetBounds() const
{
    const Vector3 half = Abs(Vector3::FromXZ(m_size)) / 2;
    // Endless ground is twice as long, towards the positive side: 20 along x reaches from -10 to
    // 30 instead of 10, seen from the object.
    const Vector3 further{m_isEndlessX ? half.x : 0, 0, m_isEndlessZ ? half.z : 0};
    return {GetTransform().Position() + further, half + further};
}

void NavigationSurface::Build()
{
    const Bounds ground = GetBounds();
    const std::uint32_t cutMask = Layers::Mask(m_cutLayers);
    NavigationMesh::Plan plan{.ground = ground, .origin = GetTransform().Position(), .agentRadius = m_agentRadius};
    m_obstacles.clear();
    // Disabled colliders are looked at too, since an obstacle that is off now needs its gate for
    // later.
    for (const Collider* collider : SceneManager::FindComponents<Collider>(ESearch::All)) {
        if (!StandsOn(ground, *collider, m_agentRadius))
            continue;
        // Asked before the rest, so an obstacle's collider becomes a gate whatever its layer, and
        // never a wall. Both lists grow together: gate number n belongs to m_obstacles[n].
        if (NavigationObstacle* obstacle = collider->GetComponent<NavigationObstacle>()) {
            m_obstacles.emplace_back(obstacle);
            plan.gates.push_back(collider->GetShape());
        } else if (collider->IsActiveAndEnabled() && !collider->IsTrigger() &&
                   Layers::Has(cutMask, collider->Object().Layer())) {
            plan.walls.push_back(collider->GetShape());
        }
    }
    m_mesh = std::make_unique<NavigationMesh>(plan);
    // The gates of a new mesh are all open, so Mesh must close those of the enabled obstacles.
    m_haveObstaclesSwitched = true;
}

NavigationMesh& NavigationSurface::Mesh()
{
    if (!m_mesh)
        Build();
    // Has to follow Build, which sets the mark and fills m_obstacles. An entry that no longer
    // holds an obstacle leaves its gate open.
    if (std::exchange(m_haveObstaclesSwitched, false))
        m_mesh->CloseGates(
            [this](std::size_t gate) { return m_obstacles[gate] && m_obstacles[gate]->IsActiveAndEnabled(); });
    return *m_mesh;
}

bool NavigationSurface::FindPath(Vector3 from, Vector3 to, NavigationPath& path)
{
    // Read anew for each question, so the mesh goes along when the object is moved. The corners
    // get the object's height.
    const Vector3 origin = GetTransform().Position();
    path.m_count = Mesh().FindCorners((from - origin).Flat(), (to - origin).Flat(), Navigation::Reach,
                                      {path.m_corners.data(), path.m_wanted});
    for (std::size_t corner = 0; corner < path.m_count; ++corner)
        path.m_corners[corner] = origin + path.m_corners[corner].Flat();
    return path.IsFound();
}

bool NavigationSurface::TryFindNearest(Vector3 position, float distance, Vector3& nearest)
{
    const Vector3 origin = GetTransform().Position();
    const NavigationMesh::Place place = Mesh().FindPlace((position - origin).Flat(), distance);
    // Written even when nothing is found, so only the answer tells whether it counts.
    nearest = origin + place.point;
    return place.polygon != 0;
}

}
