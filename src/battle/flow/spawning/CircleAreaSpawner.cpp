/*
 * Spreads the monsters over the asked areas, turns each area into a ring or half ring cut into
 * sectors of about one monster's size, and draws sectors until all are placed or the draws run
 * out. MakeSpawnPoints carries what one ring could not take over to the next. The sectors tried
 * are remembered for one call, while the alternation between the halves of a ring goes on across
 * calls.
 */
#include "battle/flow/spawning/CircleAreaSpawner.h"

#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/map/MapController.h"
#include "engine/Log.h"
#include "gamedesign/tuning/SpawnerAreaConstants.h"

#include <algorithm>
#include <cmath>

using engine::Vector3;

struct CircleAreaSpawner::Ring
{
    Vector3 center;
    std::int32_t key = 1;
    float radius = 0;
    engine::Vector2 arc; // from and to, in degrees clockwise from +z
    std::int32_t sectorCount = 0;
};

namespace {

// By CircleAreaInfo::ESpawnDirection.
constexpr engine::Vector2 AreaAngleArray[] = {{-90, 90}, {90, 270}, {-180, 0}, {0, 180}, {0, 360}};

}

std::vector<Spawner::SpawnPointInfo> CircleAreaSpawner::MakeSpawnPoints(const ReadyDesc& desc)
{
    // Sectors tried in an earlier placement are free again.
    m_selectedPoints.clear();
    const std::vector<std::int32_t> counts = CalcSpawnCount(desc, desc.spawnAreaKeys.size());
    std::vector<SpawnPointInfo> points;
    std::int32_t unplaced = 0;
    for (std::size_t index = 0; index < counts.size(); ++index) {
        if (const CircleAreaInfo* area = FindArea(m_constants->CircleDict, desc.spawnAreaKeys[index])) {
            // An area without a number of its own gets 0, which lets MakeRing draw the ring.
            const Ring ring =
                MakeRing(*area, index < desc.circleAreaNumber.size() ? desc.circleAreaNumber[index] : 0, desc);
            if (ring.sectorCount <= 0)
                engine::Log::WarningOnce("The ring \"" + desc.spawnAreaKeys[index] +
                                         "\" is too small for its monsters");
            // The share of an unknown area is not passed on, and what is left after the last area
            // is dropped.
            unplaced = Place(ring, counts[index] + unplaced, desc, points);
        }
    }
    return points;
}

CircleAreaSpawner::Ring CircleAreaSpawner::MakeRing(const CircleAreaInfo& area, std::int32_t number,
                                                    const ReadyDesc& desc) const
{
    Ring ring{.center = desc.originPosition, .radius = area.intervalRange};
    if (area.useOffset) {
        const engine::Vector2Int cell = m_mapController->ConvertGridCoordinate(desc.originPosition);
        // The offset counts in cells, so the origin is first brought to its cell.
        ring.center =
            m_mapController->ConvertWorldPosition({cell.x + area.gridOffset.x, cell.y + area.gridOffset.y}, false);
    }
    if (area.circleCount >= 2) {
        ring.key = number;
        // The bounds are meant for a draw without the upper one: a circleCount of 3 gives 1, 2 or
        // 3 times the interval.
        ring.radius *=
            static_cast<float>(number != 0 ? number : GameLogicHandler::Logic().RollDice(1, area.circleCount + 1));
    }
    // A direction beyond the table falls back to its last entry, the full circle.
    ring.arc = AreaAngleArray[std::min(static_cast<std::size_t>(area.direction), std::size(AreaAngleArray) - 1)];
    // The length of the arc. A half ring of radius 6 is about 18.8 long, which for a size of 2
    // makes about 9.4 sectors before the conversion to a whole number.
    const float length = ring.radius * (ring.arc.y - ring.arc.x > 180 ? 2 * engine::Pi : engine::Pi);
    ring.sectorCount = desc.monsterSize > 0 ? engine::SaturateToInt32(length / desc.monsterSize) : 0;
    return ring;
}

std::int32_t CircleAreaSpawner::Place(const Ring& ring, std::int32_t count, const ReadyDesc& desc,
                                      std::vector<SpawnPointInfo>& points)
{
    std::int32_t examined = 0;
    // A draw that hits a used sector or a blocked point also counts, so the loop ends even when
    // nothing fits.
    for (int draw = 0; draw < MostDraws && count > 0 && ring.sectorCount > 0; ++draw) {
        const std::int32_t sector = DrawSector(ring.sectorCount);
        // When all sectors have been tried it goes on a little further out, where points may repeat.
        const bool isOuter = examined >= ring.sectorCount;
        if (!isOuter) {
            if (std::ranges::count(m_selectedPoints, engine::Vector2Int{ring.key, sector}) != 0)
                continue;
            m_selectedPoints.push_back({ring.key, sector});
        }
        ++examined;

        const float width = (ring.arc.y - ring.arc.x) / static_cast<float>(ring.sectorCount);
        // The middle of the sector. With 4 sectors from 0 to 360, sector 1 gives 0 + 90 + 45 = 135
        // degrees, towards +x and -z.
        const float angle = (ring.arc.x + width * static_cast<float>(sector) + width / 2) * engine::DegreesToRadians;
        const Vector3 direction{std::sin(angle), 0, std::cos(angle)};
        const Vector3 point = ring.center + direction * (isOuter ? ring.radius + desc.monsterSize : ring.radius);
        if (!m_mapController->IsOutsideMap(point) && IsSpawnablePoint(point, desc)) {
            points.push_back({point, direction});
            --count;
        }
    }
    return count;
}

std::int32_t CircleAreaSpawner::DrawSector(std::int32_t sectorCount)
{
    GameLogicManager& logic = GameLogicHandler::Logic();
    // Taking the halves in turn keeps both sides filled evenly: of 5 sectors, the lower half
    // starts at 0 and the upper at 2.
    const bool isLower = std::exchange(m_drawsLowerHalf, !m_drawsLowerHalf);
    return isLower ? logic.RollDice(0, sectorCount / 2) : logic.RollDice(sectorCount / 2, sectorCount);
}
