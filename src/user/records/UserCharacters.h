/*
 * Pairs a character's ID with its level, which also tells whether he is owned.
 */
#pragma once

#include <cstdint>

namespace Tarnwick {

struct UserCharacterData
{
    std::int32_t CharacterID = 0;
    std::int32_t Level = 0; // 1 to 62; 0: not owned
};

}
