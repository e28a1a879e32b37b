#pragma once

#include "engine/Record.h"

#include <cstdint>
#include <span>
#include <vector>

namespace engine {

// Records as Protocol Buffers messages. A record's own members, sorted by name byte by byte unless the record keeps
// their order, have the field numbers 1, 2, 3 …; a derived record sits in its base's message at number 100. Zero,
// false, empty and absent members are not written; unknown numbers are skipped.

// Fills a default-constructed record. Throws Error.
void ReadMessage(std::span<const std::uint8_t> bytes, const RecordType& type, void* record);
std::vector<std::uint8_t> WriteMessage(const RecordType& type, const void* record);

template <class T>
T ReadMessage(std::span<const std::uint8_t> bytes)
{
    T record{};
    ReadMessage(bytes, RecordOf<T>(), &record);
    return record;
}

template <class T>
std::vector<std::uint8_t> WriteMessage(const T& record)
{
    return WriteMessage(RecordOf<T>(), &record);
}

}
