/*
 * Templates that convert a vector of packet entries into a vector or an ordered map with a
 * function given by the caller. MapOf inserts through AddNew, so repeated keys throw as they do
 * for direct callers.
 */
#pragma once

#include "engine/Error.h"
#include "engine/OrderedMap.h"

#include <type_traits>
#include <utility>
#include <vector>

// How the server's lists become the player's lists and maps, entry by entry.
namespace Tarnwick::PacketConvert {

template <class Info, class Convert>
auto ListOf(const std::vector<Info>& infos, Convert convert)
{
    std::vector<std::invoke_result_t<Convert, const Info&>> list;
    list.reserve(infos.size());
    for (const Info& info : infos)
        list.push_back(convert(info));
    return list;
}

template <class Key, class Value>
void AddNew(engine::OrderedMap<Key, Value>& map, const Key& key, Value value)
{
    // try_emplace leaves the first entry in place when the key is already there.
    if (!map.try_emplace(key, std::move(value)).second)
        throw engine::Error("The server sent two entries with the same key in one list");
}

// By the member that is the entry's key.
template <class Info, class Convert, class Key, class Value>
engine::OrderedMap<Key, Value> MapOf(const std::vector<Info>& infos, Key Value::* key, Convert convert)
{
    engine::OrderedMap<Key, Value> map;
    map.reserve(infos.size());
    for (const Info& info : infos) {
        Value value = convert(info);
        // Copied before the move, which could empty the member it is read from.
        const Key id = value.*key;
        AddNew(map, id, std::move(value));
    }
    return map;
}

}
