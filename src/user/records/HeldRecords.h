#pragma once

#include "engine/OrderedMap.h"

#include <memory>

namespace Tarnwick {

// Records that the player's state shares with its readers: whoever keeps the map or a record of it sees later writes.
// Only the state itself changes them.
template <class Key, class Record>
using HeldRecords = engine::OrderedMap<Key, std::shared_ptr<Record>>;

// Changes the record that is held under the key; a new one goes to the end.
template <class Key, class Record>
void Hold(HeldRecords<Key, Record>& held, const Key& key, const Record& record)
{
    if (std::shared_ptr<Record>& own = held[key])
        *own = record;
    else
        own = std::make_shared<Record>(record);
}

// For records that repeat their key in a member: the key holds, whatever the update has there.
template <class Key, class Record>
void HoldEach(HeldRecords<Key, Record>& held, const engine::OrderedMap<Key, Record>& updates, Key Record::* id)
{
    for (auto [key, record] : updates) {
        record.*id = key;
        Hold(held, key, record);
    }
}

}
