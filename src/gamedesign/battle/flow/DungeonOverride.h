#pragma once

#include <cstdint>
#include <optional>

// What one battle does otherwise than its stage's rows say.
struct DungeonOverride
{
    std::optional<std::int32_t> globalMonsterLevel; // for every monster that the spawners make
};
