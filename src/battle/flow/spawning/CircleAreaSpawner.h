#pragma once

#include "battle/flow/spawning/Spawner.h"

struct CircleAreaInfo;

// Places monsters on rings and half rings, one to a sector, looking outwards. What one area has no room for goes to the
// next.
class CircleAreaSpawner final : public Spawner
{
public:
    std::vector<SpawnPointInfo> MakeSpawnPoints(const ReadyDesc& desc) override;

private:
    struct Ring;

    Ring MakeRing(const CircleAreaInfo& area, std::int32_t number, const ReadyDesc& desc) const;
    // Answers how many it could not place.
    std::int32_t Place(const Ring& ring, std::int32_t count, const ReadyDesc& desc,
                       std::vector<SpawnPointInfo>& points);
    std::int32_t DrawSector(std::int32_t sectorCount);

    std::vector<engine::Vector2Int> m_selectedPoints; // ring and sector
    bool m_drawsLowerHalf = false;                    // the halves take turns, also from one placement to the next
};
