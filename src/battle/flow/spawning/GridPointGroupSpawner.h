#pragma once

#include "battle/flow/spawning/Spawner.h"

// Places monsters in rows and columns at authored cells: of the player's tile, or counted from the player's own. Only
// the first area key counts.
class GridPointGroupSpawner final : public Spawner
{
public:
    std::vector<SpawnPointInfo> MakeSpawnPoints(const ReadyDesc& desc) override;

private:
    class Formation;
};
