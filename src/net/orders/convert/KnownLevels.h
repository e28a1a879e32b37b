#pragma once

#include <cstdint>

// A newer server can tell of levels that this program's tables lack. Here they count as the highest one that the tables
// have: without a row, a piece could not be shown, and a hero could not fight.
namespace Tarnwick::PacketConvert {

std::int32_t KnownEquipLevel(std::int32_t equipID, std::int32_t level);
std::int32_t KnownCharacterLevel(std::int32_t characterID, std::int32_t level);
std::int32_t KnownCoreLevel(std::int32_t coreID, std::int32_t level);

}
