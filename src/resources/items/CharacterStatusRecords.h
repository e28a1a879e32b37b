#pragma once

#include "gamedesign/tables/EActorStatusType.h"

#include <cstdint>

struct PlayerStatusLevelTable;

namespace Tarnwick {

// The bonus for owning a character, as one of its status levels gives it.
struct CharacterOwnStatus
{
    EActorStatusType type{};
    std::int32_t value = 0;
    std::int32_t level = 0;

    friend bool operator==(const CharacterOwnStatus&, const CharacterOwnStatus&) = default;
};

struct GradePieces
{
    std::int32_t grade = 0;
    std::int32_t piece = 0;

    friend bool operator==(const GradePieces&, const GradePieces&) = default;
};

// A status level at which modules change their level, by skill slot.
struct ChangeModuleInfo
{
    bool unlock1 = false;
    bool unlock2 = false;
    bool unlock3 = false;
    bool unlock4 = false;
    const PlayerStatusLevelTable* levelTable = nullptr;
};

}
