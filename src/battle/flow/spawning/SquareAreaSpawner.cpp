/*
 * Turns the tuning of a named area into one axis-aligned rectangle on the ground, set off from the
 * origin and cut to the map, or adds none.
 */
#include "battle/flow/spawning/SquareAreaSpawner.h"

#include "battle/flow/map/MapController.h"
#include "gamedesign/tuning/SpawnerAreaConstants.h"

#include <algorithm>

using engine::Vector2;

namespace {

// By SquareAreaInfo::ESpawnDirection. The diagonals are longer than 1.
constexpr Vector2 AreaDirectionArray[] = {{0, 1}, {-1, 1}, {1, 1}, {-1, 0}, {1, 0}, {0, -1}, {-1, -1}, {1, -1}, {0, 0}};

}

void SquareAreaSpawner::CollectAreas(const std::string& key, const ReadyDesc& desc, std::vector<Area>& areas) const
{
    const SquareAreaInfo* info = FindArea(m_constants->SquareDict, key);
    if (info == nullptr)
        return;
    // A direction past the table falls on its last entry, {0, 0}, which centres the area on the
    // origin. With a distance of 10, {1, 1} shifts it by 10 on both axes.
    const Vector2 direction =
        AreaDirectionArray[std::min(static_cast<std::size_t>(info->direction), std::size(AreaDirectionArray) - 1)];
    const engine::Vector3 middle = desc.originPosition + engine::Vector3::FromXZ(direction * info->distance);
    const engine::Vector3 half{info->width / 2, 0, info->height / 2};

    const Vector2 from = m_mapController->ClampIntoMap(middle - half).XZ();
    const Vector2 to = m_mapController->ClampIntoMap(middle + half).XZ();
    // Asked of the uncut corners, since clamping hides that they reached outside.
    const bool touchesWall =
        m_mapController->IsOutsideMap(middle - half) || m_mapController->IsOutsideMap(middle + half);
    // The middle of what clamping left decides.
    const bool isBeyondWall = m_mapController->IsOutsideMap(engine::Vector3::FromXZ((from + to) / 2));
    if (!isBeyondWall && !(touchesWall && info->ignoreWhenWallOverlap))
        areas.push_back({from, to, info->ignoreSize, engine::Approximately(info->ignoreSize.y, to.y - from.y), true});
}
