#pragma once

#include <cstdint>

// Whether the battle's logic runs a battle or the lobby's figures: GameLogicManager::EGameLogicMode.
enum class EGameLogicMode : std::int32_t
{
    InGame,
    OutGame,
};
