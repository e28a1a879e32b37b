#pragma once

#include "battle/flow/spawning/RectangleSpawner.h"

// Its areas are cells of the tile that the player is in. One may keep away from the player, whole or by its four edges.
class GridAreaSpawner final : public RectangleSpawner
{
private:
    void CollectAreas(const std::string& key, const ReadyDesc& desc, std::vector<Area>& areas) const override;
};
