#pragma once

#include "gamedesign/tables/DungeonTable.h"

#include <cstdint>
#include <span>
#include <vector>

// For the row files in tests/data/rows.
namespace samples {

// Row `index` of DungeonTableBin.bytes.
DungeonTable ExpectedDungeonRow(std::int32_t index);

// The records of a row file, which must outlive them.
std::vector<std::span<const std::uint8_t>> SplitRows(std::span<const std::uint8_t> file);

}
