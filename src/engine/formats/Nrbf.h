#pragma once

#include "engine/Record.h"

#include <cstdint>
#include <memory>
#include <span>
#include <vector>

namespace engine {

// Records in the MS-NRBF binary serialisation format, one complete stream per object. Members are matched by stored
// name; unknown ones are skipped and missing ones keep their default. Null texts and lists read as empty, and empty
// lists are written as null. Everything throws Error; what was being filled is then valid but half read.

// Most of a stream is its class headers. A reader keeps what it resolved of them for the next stream, so keep one for a
// whole file. It serves one thread; a copy shares what is resolved so far, so give other threads copies made after the
// first record.
class NrbfReader
{
public:
    NrbfReader();
    NrbfReader(const NrbfReader& other);
    NrbfReader& operator=(const NrbfReader& other);
    ~NrbfReader();

    // Fills a default-constructed record. The root must be of the wanted type or derive from it.
    void Read(std::span<const std::uint8_t> stream, const RecordType& type, void* record);
    // A root that is a single value: a number or an enumeration is a class record with one number, a text a bare
    // string. The root must be of the wanted type, but an integer may be of any width.
    void ReadValue(std::span<const std::uint8_t> stream, const ValueType& type, void* value);

private:
    class State;
    std::unique_ptr<State> m_state;
};

// Single records, safe on any thread.
void ReadNrbf(std::span<const std::uint8_t> stream, const RecordType& type, void* record);
std::vector<std::uint8_t> WriteNrbf(const RecordType& type, const void* record);
void ReadNrbfValue(std::span<const std::uint8_t> stream, const ValueType& type, void* value);
// An optional or an owned record must hold something.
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
