#pragma once

#include "battle/flow/spawning/RectangleSpawner.h"

// Its areas lie in a direction from the player, cut off at the walls or left out when they reach one.
class SquareAreaSpawner final : public RectangleSpawner
{
private:
    void CollectAreas(const std::string& key, const ReadyDesc& desc, std::vector<Area>& areas) const override;
};
