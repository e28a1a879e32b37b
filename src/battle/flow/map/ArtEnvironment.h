#pragma once

#include "engine/Math.h"
#include "engine/Ref.h"
#include "engine/scene/Component.h"

#include <vector>

class PortalWall;
namespace engine {
class Collider;
class MeshRenderer;
}

// What the map needs of a stage's tile. A scene lists them, or leaves all three empty and has them collected.
class ArtEnvironment_MeshContainer final : public engine::Component
{
public:
    std::vector<engine::Ref<engine::MeshRenderer>> MeshRenderers; // take the colours of the time of day
    std::vector<engine::Ref<engine::Collider>> Colliders;         // walls and obstacles
    std::vector<engine::Ref<PortalWall>> PortalWallColliders;

    // From all that is active below the tile, but for event-wave triggers and the walls that come and go.
    void SetMeshRenderers(const engine::SceneObject& tile);
};
ENGINE_RECORD(ArtEnvironment_MeshContainer);

// The root of a stage's one tile, which an endless map repeats.
class ArtEnvironment final : public engine::Component
{
public:
    engine::Vector2 TileSize; // along x and z

    // The authored one, else the first below the tile, else a new one.
    const ArtEnvironment_MeshContainer& MeshContainer();

private:
    ENGINE_DESCRIBES_PRIVATE(ArtEnvironment);

    engine::Ref<ArtEnvironment_MeshContainer> m_meshContainer;
};
ENGINE_RECORD(ArtEnvironment);
