#pragma once

#include "engine/OrderedMap.h"

#include <memory>

namespace Tarnwick {

// Records that the player's state shares with its readers: whoever keeps the map or a record of it sees later writes.
// Only the state itself changes them.
template <class Key, class Record>
using HeldRecords = engine::OrderedMap<Key, std::shared_ptr<Record>>;

}
