#pragma once

#include "engine/Record.h"

#include <cstdint>
#include <span>
#include <vector>

namespace engine {

// Records in the MS-NRBF binary serialisation format, one complete stream per object. Members are matched by stored
// name; unknown ones are skipped and missing ones keep their default. Both directions are safe on any thread.

// Fills a default-constructed record. The root must be of the wanted type or derive from it. Throws Error.
void ReadNrbf(std::span<const std::uint8_t> stream, const RecordType& type, void* record);
std::vector<std::uint8_t> WriteNrbf(const RecordType& type, const void* record);

// A root that is a single value: a number or an enumeration is a class record with one number, a text a bare string.
void ReadNrbfValue(std::span<const std::uint8_t> stream, const ValueType& type, void* value);
std::vector<std::uint8_t> WriteNrbfValue(const ValueType& type, const void* value);

template <class T>
T ReadNrbf(std::span<const std::uint8_t> stream)
{
    T record{};
    ReadNrbf(stream, RecordOf<T>(), &record);
    return record;
}

template <class T>
std::vector<std::uint8_t> WriteNrbf(const T& record)
{
    return WriteNrbf(RecordOf<T>(), &record);
}

}
