/*
 * Places monsters in small formations at the cells of one authored group. MakeSpawnPoints splits
 * the count over the cells, and a Formation converts each cell to the world, finds a usable base
 * there and lays out columns and rows from it. Groups of the GridPoint kind are tied to the tile
 * and fall back to points around the player; the others follow the player on at least one axis and
 * fall back to the map's edge.
 */
#include "battle/flow/spawning/GridPointGroupSpawner.h"

#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/map/MapController.h"
#include "engine/physics/Physics.h"
#include "gamedesign/tuning/SpawnerAreaConstants.h"

#include <algorithm>
#include <array>

using ESubType = GridPointGroupInfo::ESubType;
using engine::Vector2Int;
using engine::Vector3;

// One placement of one group.
class GridPointGroupSpawner::Formation
{
public:
    // Keeps references only, so the spawner, the group and the desc must outlive it.
    Formation(const GridPointGroupSpawner& spawner, const GridPointGroupInfo& group, const ReadyDesc& desc)
        : m_spawner(spawner), m_map(*spawner.m_mapController), m_group(group), m_desc(desc)
    {
    }

    Vector3 GetConvertedPoint(Vector2Int point) const
    {
        const Vector2Int inTile = m_map.ConvertCurrentTileGrid(point);
        const Vector2Int ofPlayer = m_map.ConvertGridCoordinate(PlayerPosition());
        const bool isFixedX = IsOfTile() || m_group.subType == ESubType::FixedXGridOffset;
        const bool isFixedY = IsOfTile() || m_group.subType == ESubType::FixedYGridOffset;
        // Each axis is chosen by itself. With the player in cell (12, 7), the point (3, -2) and a
        // fixed x, the result takes x from the tile's cell and y as 7 - 2 = 5.
        return m_map.ConvertWorldPosition(
            {isFixedX ? inTile.x : ofPlayer.x + point.x, isFixedY ? inTile.y : ofPlayer.y + point.y}, false);
    }

    void Place(Vector3 cellMiddle, std::int32_t count, std::vector<SpawnPointInfo>& points) const
    {
        // Found once, so that the whole formation shares one base and one noise.
        const Vector3 base = BaseAt(cellMiddle);
        bool turns = m_group.lookPlayer;
        for (std::int32_t index = 0; index < count; ++index) {
            Vector3 position = CalculateCommonSpawnPosition(base, index);
            if (!m_spawner.IsSpawnablePoint(position, m_desc) || !m_map.IsInsideMap(position)) {
                // The group then simply gets fewer monsters than were asked for.
                if (m_group.SkipSpawnIfNotFoundSpawnPoint)
                    continue;
                position = IsOfTile() ? GetPlayerAroundPoint() : m_map.FindSpawnableEdge(position);
                // A place at the edge must not be turned about the base, which would move it away
                // again. The flag outlives the loop step, so the rest of this formation stays
                // unturned as well.
                turns = turns && IsOfTile();
            }
            // Turns the rows towards the player: with the player at +x of the base, a place 2
            // ahead in z comes to lie 2 along x.
            if (turns)
                position =
                    base + engine::Quaternion::LookRotation((PlayerPosition() - base).Flat()) * (position - base);
            points.push_back({m_map.ClampIntoMap(position, m_desc.monsterSize / 2)});
        }
    }

private:
    static constexpr int StepsOutOfObstacle = 5;

    bool IsOfTile() const { return m_group.subType == ESubType::GridPoint; }

    Vector3 BaseAt(Vector3 cellMiddle) const
    {
        const Vector3 base = IsOfTile() ? cellMiddle : FindGridPosition(cellMiddle);
        const Vector3 noisy = base + NoisePosition();
        // Off the tile, noise that leads into an obstacle is dropped; on the tile it is kept, and
        // Place tests the result.
        return IsOfTile() || !m_map.IsObstacle(noisy) ? noisy : base;
    }

    // Out of an obstacle towards the player.
    Vector3 FindGridPosition(Vector3 cellMiddle) const
    {
        Vector3 position = m_map.ClampIntoMap(cellMiddle);
        // Steps of one monster's size: for a size of 2 the tests are at 0, 2, 4, 6 and 8 from the
        // start, and then the ray takes over.
        const Vector3 step = (PlayerPosition() - position).Flat().Normalized() * m_desc.monsterSize;
        for (int test = 0; test < StepsOutOfObstacle; ++test, position += step) {
            if (!m_map.IsObstacle(position))
                return position;
        }
        return FindGridPositionWithRaycast(cellMiddle);
    }

    // Before the last wall on the way there.
    Vector3 FindGridPositionWithRaycast(Vector3 cellMiddle) const
    {
        std::array<engine::CastHit, 5> room;
        const Vector3 way = cellMiddle - m_desc.originPosition;
        const auto hits =
            engine::Physics::CastRay(m_desc.originPosition, way, way.Length(), LevelDesign::WallLayerMask(), room);
        // One monster's size back from the wall, towards the origin. With no wall between, the
        // cell itself serves.
        return hits.empty() ? cellMiddle : hits.back().point - way.Normalized() * m_desc.monsterSize;
    }

    Vector3 NoisePosition() const
    {
        const auto draw = [](std::int32_t range) {
            // A range of 0 or less means no noise on that axis, and no dice are rolled.
            return static_cast<float>(range > 0 ? GameLogicHandler::Logic().RollDice(-range, range) : 0);
        };
        const float x = draw(m_group.noiseRange.x);
        return {x, 0, draw(m_group.noiseRange.y)};
    }

    static Vector3 GetPlayerAroundPoint()
    {
        // Both axes get 2 or -2, so the point is one of four corners, about 2.8 from the player.
        const auto draw = [] { return GameLogicHandler::Logic().RollDice(0, 2) == 1 ? 2.0f : -2.0f; };
        const float x = draw();
        return PlayerPosition() + Vector3{x, 0, draw()};
    }

    // Columns go 0, 1, -1, 2, -2 steps to the right, rows ahead.
    Vector3 CalculateCommonSpawnPosition(Vector3 base, std::int32_t index) const
    {
        // The first monster already has the noise of the base; the others add one of their own to
        // it.
        if (index > 0 && m_group.noiseType == GridPointGroupInfo::ENoiseType::All)
            base += NoisePosition();
        // At least one column, as the count is a divisor below.
        const std::int32_t columns = std::max<std::int32_t>(m_group.gridPointColumn, 1);
        const std::int32_t column = index % columns;
        // With 3 columns, index 5 is in column 2 and row 1, which makes one step left and one
        // ahead.
        const Vector3 steps{static_cast<float>(column % 2 == 1 ? (column + 1) / 2 : -column / 2), 0,
                            static_cast<float>(index / columns)};
        return base + steps * (m_group.gridPointOffset != 0 ? m_group.gridPointOffset : m_desc.monsterSize);
    }

    const GridPointGroupSpawner& m_spawner;
    const MapController& m_map;
    const GridPointGroupInfo& m_group;
    const ReadyDesc& m_desc;
};

std::vector<Spawner::SpawnPointInfo> GridPointGroupSpawner::MakeSpawnPoints(const ReadyDesc& desc)
{
    const GridPointGroupInfo* group =
        desc.spawnAreaKeys.empty() ? nullptr : FindArea(m_constants->GridPointGroupDict, desc.spawnAreaKeys.front());
    if (group == nullptr)
        return {};
    // One count per cell; the method None gives no counts, and so no points.
    const std::vector<std::int32_t> counts = CalcSpawnCount(desc, group->gridPoints.size());
    const Formation formation(*this, *group, desc);

    std::vector<Vector3> places;
    for (const Vector2Int point : group->gridPoints)
        places.push_back(formation.GetConvertedPoint(point));
    // Sorted before the counts are dealt out, so the nearest cells get the larger shares: 4
    // monsters on 3 cells give 2, 1, 1, unless the counts are shuffled.
    if (group->SortByPlayerDistance)
        std::ranges::stable_sort(
            places, {}, [player = PlayerPosition()](Vector3 place) { return engine::SquaredDistance(place, player); });

    std::vector<SpawnPointInfo> points;
    for (std::size_t index = 0; index < counts.size(); ++index) {
        if (counts[index] > 0)
            formation.Place(places[index], counts[index], points);
    }
    return points;
}
