/*
 * Gathers the rectangles of all area keys from the derived class, divides the monsters among them
 * and draws random points until each share is placed or its draws run out. A cell of the grid is
 * used once per call, even where rectangles overlap. The quadrants take turns across areas and
 * calls.
 */
#include "battle/flow/spawning/RectangleSpawner.h"

#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/map/MapController.h"

#include <algorithm>

std::vector<Spawner::SpawnPointInfo> RectangleSpawner::MakeSpawnPoints(const ReadyDesc& desc)
{
    std::vector<Area> areas;
    // All areas come first, because the shares are counted per rectangle and one key may give
    // several or none.
    for (const std::string& key : desc.spawnAreaKeys)
        CollectAreas(key, desc, areas);
    const std::vector<std::int32_t> counts = CalcSpawnCount(desc, areas.size());

    std::vector<SpawnPointInfo> points;
    std::vector<engine::Vector2Int> takenCells;
    std::int32_t left = 0;
    for (std::size_t index = 0; index < counts.size(); ++index) {
        // The flag is read on the area that receives: without it, what the one before could not
        // place is dropped.
        left = counts[index] + (areas[index].passesRestOn ? left : 0);
        for (int draw = 0; draw < MostDraws && left > 0; ++draw) {
            const engine::Vector3 point = GetRandomPosition(areas[index]);
            const engine::Vector2Int cell = m_mapController->ConvertGridCoordinate(point);
            if (std::ranges::count(takenCells, cell) == 0 && IsSpawnablePoint(point, desc)) {
                takenCells.push_back(cell);
                points.push_back({point});
                --left;
            }
        }
    }
    return points;
}

engine::Vector3 RectangleSpawner::GetRandomPosition(const Area& area)
{
    // Moves on with every draw, also when the point is then refused.
    const int quadrant = std::exchange(m_nextQuadrant, (m_nextQuadrant + 1) % 4);
    const bool isRight = quadrant % 2 == 1;
    const bool isUpper = quadrant < 2;
    const engine::Vector2 middle = (area.leftBottom + area.rightTop) / 2;
    const engine::Vector2 free = area.ignoreSize / 2;
    GameLogicManager& logic = GameLogicHandler::Logic();

    const float gap = area.isSidesOnly ? free.x : 0;
    const float x =
        isRight ? logic.RollDice(middle.x + gap, area.rightTop.x) : logic.RollDice(area.leftBottom.x, middle.x - gap);
    // Left or right of the free middle, z may go up to the middle line; above or below it, z must
    // keep clear. In a square from 0 to 10 with 4 by 4 free, an upper point at x = 6 gets z from 7
    // to 10, and one at x = 8 from 5 to 10.
    const bool isBesideFree = area.isSidesOnly || (isRight ? x >= middle.x + free.x : x < middle.x - free.x);
    const float clearance = isBesideFree ? 0 : free.y;
    const float z = isUpper ? logic.RollDice(area.rightTop.y, middle.y + clearance)
                            : logic.RollDice(middle.y - clearance, area.leftBottom.y);
    return {x, 0, z};
}
