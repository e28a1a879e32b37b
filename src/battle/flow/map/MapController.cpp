/*
 * Builds the stage's ground from one authored tile and answers questions about places on it. Init
 * measures the tile, records its obstacles and walls in coordinates centred on the origin, and
 * clones it along the endless axes; queries about obstacles then fold a world position back into
 * that first tile with Axis::Wrap. CustomUpdate follows the player and shifts the tile pair of an
 * endless axis together with the walk surfaces. Init has to come before the update and the time
 * switches, which use the switcher it creates.
 */
#include "battle/flow/map/MapController.h"

#include "battle/actors/player/PlayerActor.h"
#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/map/ArtEnvironment.h"
#include "battle/flow/map/TimeOfDaySwitcher.h"
#include "battle/flow/map/WaveWalls.h"
#include "engine/Error.h"
#include "engine/Log.h"
#include "engine/navigation/Navigation.h"
#include "engine/navigation/NavigationSurface.h"
#include "engine/physics/Collider.h"
#include "engine/scene/SceneManager.h"
#include "engine/scene/Transform.h"
#include "engine/text/Format.h"

#include <algorithm>
#include <cmath>

using engine::Vector2;
using engine::Vector2Int;
using engine::Vector3;

namespace {

constexpr float WalkableWithin = 10;
constexpr float ObstacleClearance = 0.5f;

// The scene has to name its surface objects after the enumerators, because FindWalkSurfaces looks
// them up by this text.
std::string MakeSurfaceName(ESurfaceType type)
{
    return "WalkSurface_" + std::string(engine::EnumerationText(type));
}

// Changes one coordinate and keeps the other two. Each tile belongs to one x group and one z
// group, so moving it along one axis must not disturb its place on the other.
void SetCoordinate(engine::Transform& transform, float Vector3::* coordinate, float value)
{
    Vector3 position = transform.Position();
    position.*coordinate = value;
    transform.SetPosition(position);
}

// Leaves the span on the side nearer to the value, half a unit clear of it. For a span from 2 to
// 6, the value 3 gives 1.5 and 5 gives 6.5; the exact middle goes to the lower side.
float BesideSpan(float value, float from, float to)
{
    return (from + to) / 2 >= value ? from - ObstacleClearance : to + ObstacleClearance;
}

}

// Folds a world coordinate into the first tile, which reaches from -size / 2 to size / 2. With
// size 20, 23 becomes fmod(33, 20) - 10 = 3, and -23 becomes 10 + fmod(-33, 20) = -3. The signs
// are handled apart because fmod keeps the sign of its dividend. A tile's edge folds to the
// opposite edge: 10 gives -10.
float MapController::Axis::Wrap(float value) const
{
    const float half = size / 2;
    return value < 0 ? half + std::fmod(value - half, size) : value > 0 ? std::fmod(value + half, size) - half : 0;
}

MapController::MapController() = default;
MapController::~MapController() = default;

void MapController::Init(Vector2 gridCount, DungeonTable::InfiniteType infiniteType, const std::string& timeOfDayKey)
{
    auto* tile = engine::SceneManager::FindComponent<ArtEnvironment>();
    if (tile == nullptr)
        throw engine::Error("The stage's scene has no ArtEnvironment");
    const Vector2 size = tile->TileSize;
    // Written as a negated conjunction so that NaN fails as well. Later code divides by these
    // sizes and takes remainders of them.
    if (!(size.x > 0 && size.y > 0 && gridCount.x > 0 && gridCount.y > 0))
        throw engine::Error("The stage's tile or grid has no size");

    using enum DungeonTable::InfiniteType;
    m_infiniteType = infiniteType;
    // The two thresholds lie apart so that a player who wavers near one does not make the tiles
    // jump back and forth. A size of 20 gives 3 and -3 along x, but -2 and -8 along z, where the
    // pair therefore moves on earlier.
    m_x = {.coordinate = &Vector3::x,
           .isEndless = infiniteType == InfiniteAll || infiniteType == InfiniteHorizontal,
           .size = size.x,
           .forwardFrom = size.x / 2 * 0.3f,
           .backFrom = -size.x / 2 * 0.3f};
    // The camera looks far ahead along z.
    m_z = {.coordinate = &Vector3::z,
           .isEndless = infiniteType == InfiniteAll || infiniteType == InfiniteVertical,
           .size = size.y,
           .forwardFrom = -0.1f * size.y,
           .backFrom = -size.y / 2 * 0.8f};
    m_gridCount = gridCount;
    m_gridSize = {size.x / gridCount.x, size.y / gridCount.y};
    // Needs the axes filled in above, since it passes their endless flags on to the surfaces.
    FindWalkSurfaces();

    const ArtEnvironment_MeshContainer& parts = tile->MeshContainer();
    // The tree covers the tile centred on the origin, the same range that Axis::Wrap folds
    // positions into.
    m_quadTree = QuadTree({-size.x / 2, -size.y / 2, size.x, size.y});
    for (const engine::Ref<engine::Collider>& collider : parts.Colliders) {
        if (collider && collider->IsEnabled())
            MakeObstacleInfo(*collider);
    }
    m_portalWalls = parts.PortalWallColliders;
    // Comes before the cloning, so that the clones are made from a tile whose renderers already
    // hold the switcher's material copies. The switcher is given the renderers of the original
    // tile alone.
    m_timeOfDaySwitcher = std::make_unique<TimeOfDaySwitcher>(timeOfDayKey, parts.MeshRenderers);
    CopyArtEnvirenment(tile->Object());
    engine::Navigation::Prepare(m_areaMask); // while the curtain is down; few stages have big monsters
}

// A missing surface is only warned about. Its slot stays null, which MoveTiles skips and
// IsInsideMap answers with false.
void MapController::FindWalkSurfaces()
{
    for (const ESurfaceType type : {ESurfaceType::Small, ESurfaceType::Big}) {
        const engine::SceneObject* object = engine::SceneManager::Find(MakeSurfaceName(type));
        auto* surface = object != nullptr ? object->GetComponent<engine::NavigationSurface>() : nullptr;
        m_walkSurfaces[static_cast<std::size_t>(type)] = surface;
        if (surface != nullptr)
            surface->SetEndless(m_x.isEndless, m_z.isEndless);
        else
            engine::Log::WarningOnce(
                engine::Format("{0}에 대한 {1}가 없습니다.", engine::EnumerationText(type), "NavigationSurface"));
    }
    m_areaMask = engine::Navigation::AreaMask("Walkable") | engine::Navigation::AreaMask("Small");
}

// Every collider passed in becomes an obstacle, walls and no-spawn zones included. The rectangle
// is taken from the bounds first, so a zone still blocks after its object has been switched off.
void MapController::MakeObstacleInfo(engine::Collider& collider)
{
    const engine::Bounds bounds = collider.GetBounds();
    m_quadTree.Insert({bounds.Min().x, bounds.Min().z, bounds.Size().x, bounds.Size().z});

    const Vector3 position = collider.GetTransform().Position();
    // The sign of the wall's position tells which side it closes, and its inner face becomes the
    // map's edge. A wall at z = 21 that reaches from 20 to 22 puts the top edge at 20. If several
    // walls close the same side, the last one counts.
    if (collider.Object().Layer() == LevelDesign::XWallLayer()) {
        if (position.z > 0)
            m_rightTopAnchor.y = bounds.Min().z;
        else
            m_leftBottomAnchor.y = bounds.Max().z;
    } else if (collider.Object().Layer() == LevelDesign::ZWallLayer()) {
        if (position.x > 0)
            m_rightTopAnchor.x = bounds.Min().x;
        else
            m_leftBottomAnchor.x = bounds.Max().x;
    }
    // Such a zone only keeps monsters from appearing in it.
    if (collider.Object().Tag() == "NoSpawnZone")
        collider.Object().SetActive(false);
}

// Makes one, two or four tiles, depending on how many axes are endless. Each is entered in one
// group per axis, so that a whole row or column can be moved at once.
void MapController::CopyArtEnvirenment(engine::SceneObject& tile)
{
    for (std::size_t z = 0; z < (m_z.isEndless ? 2 : 1); ++z) {
        for (std::size_t x = 0; x < (m_x.isEndless ? 2 : 1); ++x) {
            // The authored tile itself serves as the first; the others are clones of it.
            engine::SceneObject& copy = m_allTiles.empty() ? tile : tile.Clone(tile.Parent());
            copy.GetTransform().SetPosition({static_cast<float>(x) * m_x.size, 0, static_cast<float>(z) * m_z.size});
            m_allTiles.emplace_back(copy);
            m_x.groups[x].emplace_back(copy);
            m_z.groups[z].emplace_back(copy);
        }
    }
}

// Destroys the authored tile along with its clones. The list is emptied before the loop, so a
// second call finds no tiles, and the fresh tree reports no obstacles.
void MapController::CleanUp()
{
    m_quadTree = QuadTree();
    for (const engine::Ref<engine::SceneObject>& tile : std::exchange(m_allTiles, {})) {
        if (tile)
            tile->Destroy();
    }
}

void MapController::CustomUpdate(float dt)
{
    m_timeOfDaySwitcher->CustomUpdate(dt);
    // Without a player the tiles stay where they are, while the colour blend goes on.
    const PlayerActor* player = GameLogicHandler::Logic().FindPlayer();
    for (Axis* axis : {&m_x, &m_z}) {
        if (axis->isEndless && player != nullptr)
            MoveTiles(*axis, player->GetTransform().Position());
    }
}

// Keeps the player within a pair of neighbouring tiles. With size 20 along x and the pair 0 and 1,
// a player at 22 is in tile 1 at local 2, which is not past 3, so the pair stays. At 24 the local
// place is 4 and the pair becomes 1 and 2. It returns to 0 and 1 only once the player is back
// below 17.
void MapController::MoveTiles(Axis& axis, Vector3 player)
{
    const float place = player.*axis.coordinate;
    const float half = axis.size / 2;
    // Rounds in the same way as Axis::Wrap, so the tile's number and the local place agree. With
    // size 20, 9 is in tile 0, 10 in tile 1 and -10 in tile -1.
    const std::int32_t number = engine::SaturateToInt32(place < 0 ? std::ceil((place - half) / axis.size)
                                                                  : std::floor((place + half) / axis.size));
    axis.tileNumber = number;

    const float local = number != 0 ? axis.Wrap(place) : place;
    std::int32_t lowerTile = axis.lowerTile;
    if (number != lowerTile) // in the upper one, or a blink has left the pair behind
        lowerTile = local > axis.forwardFrom ? number : number - 1;
    else if (local < axis.backFrom)
        lowerTile = number - 1;
    if (lowerTile == axis.lowerTile)
        return;
    axis.lowerTile = lowerTile;
    // After a step of one tile, the group that stays in the pair changes its role but not its
    // place; the other one jumps by two tiles to the far side.
    std::swap(axis.groups[0], axis.groups[1]);
    PlaceGroup(axis, 0, lowerTile);
    PlaceGroup(axis, 1, lowerTile + 1);
    // The walk surfaces move with the lower tile, so that walking and IsInsideMap follow the pair.
    for (const engine::Ref<engine::NavigationSurface>& surface : m_walkSurfaces) {
        if (surface)
            SetCoordinate(surface->GetTransform(), axis.coordinate, axis.size * static_cast<float>(lowerTile));
    }
}

void MapController::PlaceGroup(const Axis& axis, std::size_t group, std::int32_t tileNumber)
{
    for (const engine::Ref<engine::SceneObject>& tile : axis.groups[group])
        SetCoordinate(tile->GetTransform(), axis.coordinate, axis.size * static_cast<float>(tileNumber));
}

void MapController::SwitchTime(const std::string& timeOfDayKey)
{
    m_timeOfDaySwitcher->Switch(timeOfDayKey);
}

void MapController::SwitchWaveView(std::int32_t waveIndex)
{
    m_timeOfDaySwitcher->SwitchWaveView(waveIndex);
}

bool MapController::IsObstacle(Vector3 position) const
{
    const RectClass* obstacle = nullptr;
    return IsObstacle(position, obstacle);
}

bool MapController::IsObstacle(Vector3 position, const RectClass*& obstacle) const
{
    // The caller gets first-tile coordinates, not those around the position. ConvertWorldPosition
    // has to add the tile's offset again.
    obstacle = m_quadTree.FindObstacle({m_x.Wrap(position.x), m_z.Wrap(position.z)});
    return obstacle != nullptr;
}

// A position exactly on a wall's inner face already counts as outside. Endless axes are never
// outside.
bool MapController::IsOutsideMap(Vector3 position) const
{
    return (!m_x.isEndless && (position.x <= m_leftBottomAnchor.x || position.x >= m_rightTopAnchor.x)) ||
           (!m_z.isEndless && (position.z <= m_leftBottomAnchor.y || position.z >= m_rightTopAnchor.y));
}

Vector3 MapController::ClampIntoMap(Vector3 position, float distance) const
{
    const Vector3 margin{distance, 0, distance};
    // The upper limit is applied last and wins when the margins cross: edges at -10 and 10 with a
    // distance of 12 give -2. The height is left alone.
    const Vector3 inside = engine::Min(engine::Max(position, Vector3::FromXZ(m_leftBottomAnchor) + margin),
                                       Vector3::FromXZ(m_rightTopAnchor) - margin);
    return {m_x.isEndless ? position.x : inside.x, position.y, m_z.isEndless ? position.z : inside.z};
}

bool MapController::IsInsidePortalWall(Vector3 position) const
{
    // Walls that are gone, lack a collider or have it disabled do not count.
    return std::ranges::any_of(m_portalWalls, [position](const engine::Ref<PortalWall>& wall) {
        const engine::Collider* collider = wall ? wall->Collider() : nullptr;
        return collider != nullptr && collider->IsEnabled() && collider->GetBounds().Contains(position);
    });
}

bool MapController::IsInsideMap(ESurfaceType surfaceType, Vector3 position) const
{
    const auto index = static_cast<std::size_t>(surfaceType);
    if (index >= m_walkSurfaces.size() || !m_walkSurfaces[index])
        return false;
    const engine::Bounds bounds = m_walkSurfaces[index]->GetBounds();
    // The height is replaced by that of the bounds' centre, so only x and z decide.
    return bounds.Contains(position.WithY(bounds.center.y));
}

bool MapController::IsInsideMap(Vector3 position) const
{
    Vector3 nearest;
    return engine::Navigation::TryFindNearest(position, WalkableWithin, m_areaMask, nearest);
}

Vector3 MapController::FindSpawnableEdge(Vector3 position) const
{
    if (Vector3 nearest;
        engine::Navigation::TryFindNearest(position, WalkableWithin, engine::Navigation::AllAreas, nearest))
        return nearest;
    const PlayerActor* player = GameLogicHandler::Logic().FindPlayer();
    return player != nullptr ? player->GetTransform().Position() : position;
}

// With a size of 20 and 10 cells, x = 3 gives ceil(13 / 2) = 7. A border between two cells belongs
// to the lower one, so x = 4 is still 7. Beyond the first tile the count runs on: x = 11 gives 11.
Vector2Int MapController::ConvertGridCoordinate(Vector3 position) const
{
    return {engine::SaturateToInt32(std::ceil((position.x + m_x.size / 2) / m_gridSize.x)),
            engine::SaturateToInt32(std::ceil((position.z + m_z.size / 2) / m_gridSize.y))};
}

Vector2Int MapController::ConvertCurrentTileGrid(Vector2Int cell) const
{
    // With 10 cells per tile and the player in tile 2, cell 3 becomes 23. Calculating in double
    // keeps a large tile number from overflowing before the result is saturated. On a bounded axis
    // the tile number stays 0.
    return {engine::SaturateToInt32(static_cast<double>(m_gridCount.x) * m_x.tileNumber + cell.x),
            engine::SaturateToInt32(static_cast<double>(m_gridCount.y) * m_z.tileNumber + cell.y)};
}

// The inverse of ConvertGridCoordinate: with cells of 2 on a tile of 20, cell 7 has its middle at
// 14 - 1 - 10 = 3.
Vector3 MapController::ConvertWorldPosition(Vector2Int cell, bool avoidObstacle) const
{
    const Vector3 middle{m_gridSize.x * static_cast<float>(cell.x) - m_gridSize.x / 2 - m_x.size / 2, 0,
                         m_gridSize.y * static_cast<float>(cell.y) - m_gridSize.y / 2 - m_z.size / 2};
    const RectClass* obstacle = nullptr;
    if (!avoidObstacle || !IsObstacle(middle, obstacle))
        return middle;
    const Vector3 inTile{m_x.Wrap(middle.x), 0, m_z.Wrap(middle.z)};
    // The difference between middle and inTile is the offset of whole tiles. With size 20, a
    // middle at 23 folds to 3; an obstacle from 2 to 6 moves that to 1.5, and adding 20 gives
    // 21.5. Both axes are shifted, so the result lies off a corner of the obstacle.
    return middle - inTile +
           Vector3{BesideSpan(inTile.x, obstacle->left, obstacle->right), 0,
                   BesideSpan(inTile.z, obstacle->bottom, obstacle->top)};
}

// Outside the box, the distance to a side that was passed is negative and therefore the smallest,
// so the choice still works there. Nearly equal distances go to the earlier entry, x sides before
// z sides. In a box from 0 to 10 along x and 0 to 4 along z, the point (3, 1) has the distances 3,
// 7, 1 and 3 and gives -Forward.
Vector3 MapController::GetBoundaryNormal(Vector3 position, const engine::Bounds& bounds)
{
    const std::pair<float, Vector3> sides[] = {{position.x - bounds.Min().x, -Vector3::Right()},
                                               {bounds.Max().x - position.x, Vector3::Right()},
                                               {position.z - bounds.Min().z, -Vector3::Forward()},
                                               {bounds.Max().z - position.z, Vector3::Forward()}};
    const float nearest = std::ranges::min(sides, {}, &std::pair<float, Vector3>::first).first;
    for (const auto& [distance, normal] : sides) {
        if (engine::Approximately(distance, nearest))
            return normal;
    }
    return {};
}
