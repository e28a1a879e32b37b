#pragma once

#include <cstdint>

struct SpawnTable;

// Keeps one spawn row of a wave topped up. The wave shares it with its monsters, which may outlive it.
struct SpawnScheduler
{
    const SpawnTable* spawnData = nullptr;
    std::int32_t count = 0;    // alive or booked
    std::int32_t maxCount = 0; // what it keeps on the field

    void OnMonsterDead() { --count; }
    // Booked ones that never came: they found no place, could not be made or were cancelled.
    void OnMonstersMissing(std::int32_t missing) { count -= missing; }
};
