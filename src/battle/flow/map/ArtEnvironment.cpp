/*
 * Finds or creates the container of a tile's renderers, colliders and portal walls, and fills it
 * from the scene when it is first asked for. The two ENGINE_DESCRIBE blocks name the members that
 * belong to each component's record.
 */
#include "battle/flow/map/ArtEnvironment.h"

#include "battle/flow/map/WaveWalls.h"
#include "engine/physics/Collider.h"
#include "engine/scene/SceneObject.h"
#include "engine/world/MeshRenderer.h"
#include "kit/util/ELayer.h"

ENGINE_DESCRIBE(ArtEnvironment_MeshContainer, "ArtEnvironment_MeshContainer")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(MeshRenderers, Colliders, PortalWallColliders);
}

ENGINE_DESCRIBE(ArtEnvironment, "ArtEnvironment")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(TileSize, m_meshContainer);
}

void ArtEnvironment_MeshContainer::SetMeshRenderers(const engine::SceneObject& tile)
{
    MeshRenderers.clear();
    Colliders.clear();
    PortalWallColliders.clear();
    const auto add = [](auto& list, const auto& found) { list.insert(list.end(), found.begin(), found.end()); };
    tile.Visit(engine::ESearch::Active, [&](const engine::SceneObject& object) {
        // Taken before the tag is tested, so a portal wall on an event-wave trigger is listed too,
        // though the trigger's renderers and colliders are not.
        add(PortalWallColliders, object.GetComponents<PortalWall>());
        if (object.Tag() == "EventWaveTrigger")
            return true;
        add(MeshRenderers, object.GetComponents<engine::MeshRenderer>());
        // Renderers on these two layers have already been added; only their colliders are left
        // out.
        if (const auto layer = static_cast<ELayer>(object.Layer());
            layer != ELayer::PortalWall && layer != ELayer::MonsterWall)
            add(Colliders, object.GetComponents<engine::Collider>());
        return true;
    });
}

const ArtEnvironment_MeshContainer& ArtEnvironment::MeshContainer()
{
    if (!m_meshContainer)
        m_meshContainer = GetComponentInChildren<ArtEnvironment_MeshContainer>();
    if (!m_meshContainer)
        m_meshContainer = Object().AddComponent<ArtEnvironment_MeshContainer>();
    ArtEnvironment_MeshContainer& container = *m_meshContainer;
    // A single filled list is enough to stop the collecting, so a scene that lists only its
    // colliders gets no renderers added.
    if (container.MeshRenderers.empty() && container.Colliders.empty() && container.PortalWallColliders.empty())
        container.SetMeshRenderers(Object());
    return container;
}
