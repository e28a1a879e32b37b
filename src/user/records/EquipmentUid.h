#pragma once

#include <cstdint>

namespace Tarnwick {

// The server's number of one owned piece of equipment; it needs all 64 bits. -1 means no piece.
using EquipmentUid = std::int64_t;

}
