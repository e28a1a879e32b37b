#pragma once

#include "battle/flow/map/QuadTree.h"
#include "engine/Bounds.h"
#include "engine/Ref.h"
#include "gamedesign/battle/flow/ESurfaceType.h"
#include "gamedesign/tables/DungeonTable.h"

#include <array>
#include <cstdint>
#include <memory>
#include <string>
#include <vector>

class PortalWall;
class TimeOfDaySwitcher;
namespace engine {
class Collider;
class NavigationSurface;
class SceneObject;
}

// The stage's ground: its tile, grid, edges and obstacles. On an endless axis a pair of tiles leapfrogs ahead of the
// player. The stage director owns and steps it. The y of a 2D vector is the world's z; cells count from 1 at the left
// and bottom edges of the first tile.
class MapController
{
public:
    using ESurfaceType = ::ESurfaceType;

    MapController();
    ~MapController();

    // With the stage's scene loaded. Throws Error when that has no tile, or tile or grid have no size.
    void Init(engine::Vector2 gridCount, DungeonTable::InfiniteType infiniteType, const std::string& timeOfDayKey);
    void CustomUpdate(float dt);
    void CleanUp();

    void SwitchTime(const std::string& timeOfDayKey);
    void SwitchWaveView(std::int32_t waveIndex); // from 0

    engine::Vector2 GridSize() const { return m_gridSize; } // of one cell
    // The inner faces of the walls.
    engine::Vector2 LeftBottomAnchor() const { return m_leftBottomAnchor; }
    engine::Vector2 RightTopAnchor() const { return m_rightTopAnchor; }
    DungeonTable::InfiniteType InfiniteType() const { return m_infiniteType; }

    // Obstacles repeat with every tile, also on a bounded map. The rectangle is that within the first tile.
    bool IsObstacle(engine::Vector3 position) const;
    bool IsObstacle(engine::Vector3 position, const RectClass*& obstacle) const;
    bool IsOutsideMap(engine::Vector3 position) const;
    // Along the axes that have walls, to this distance from them.
    engine::Vector3 ClampIntoMap(engine::Vector3 position, float distance = 0) const;
    bool IsInsidePortalWall(engine::Vector3 position) const;
    // Within the surface's bounds.
    bool IsInsideMap(ESurfaceType surfaceType, engine::Vector3 position) const;
    // Small monsters can walk within 10 units of it.
    bool IsInsideMap(engine::Vector3 position) const;
    // The nearest walkable place within 10 units, else the player's.
    engine::Vector3 FindSpawnableEdge(engine::Vector3 position) const;

    engine::Vector2Int ConvertGridCoordinate(engine::Vector3 position) const;
    // The cell at the same place of the tile that the player is in.
    engine::Vector2Int ConvertCurrentTileGrid(engine::Vector2Int cell) const;
    // The cell's middle, or beside the obstacle that lies there.
    engine::Vector3 ConvertWorldPosition(engine::Vector2Int cell, bool avoidObstacle) const;
    // Out of the box's side that is nearest to the position.
    static engine::Vector3 GetBoundaryNormal(engine::Vector3 position, const engine::Bounds& bounds);

private:
    // x or z.
    struct Axis
    {
        float engine::Vector3::* coordinate = nullptr;
        bool isEndless = false;
        float size = 0;
        // Where in a tile the player makes the pair move on, and back.
        float forwardFrom = 0;
        float backFrom = 0;
        std::int32_t tileNumber = 0;                                         // that the player is in; 0 is the first
        std::int32_t lowerTile = 0;                                          // of the pair
        std::array<std::vector<engine::Ref<engine::SceneObject>>, 2> groups; // the lower tiles, the upper ones

        float Wrap(float value) const;
    };

    void FindWalkSurfaces();
    void MakeObstacleInfo(engine::Collider& collider);
    void CopyArtEnvirenment(engine::SceneObject& tile);
    void MoveTiles(Axis& axis, engine::Vector3 player);
    static void PlaceGroup(const Axis& axis, std::size_t group, std::int32_t tileNumber);

    DungeonTable::InfiniteType m_infiniteType = DungeonTable::InfiniteType::None;
    Axis m_x;
    Axis m_z;
    engine::Vector2 m_gridCount;
    engine::Vector2 m_gridSize;
    engine::Vector2 m_leftBottomAnchor;
    engine::Vector2 m_rightTopAnchor;
    QuadTree m_quadTree;
    std::vector<engine::Ref<engine::SceneObject>> m_allTiles;
    std::array<engine::Ref<engine::NavigationSurface>, 2> m_walkSurfaces; // by ESurfaceType
    std::uint32_t m_areaMask = 0;
    std::vector<engine::Ref<PortalWall>> m_portalWalls;
    std::unique_ptr<TimeOfDaySwitcher> m_timeOfDaySwitcher;
};
