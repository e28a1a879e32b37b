#pragma once

#include <cstddef>

// Counts what this thread takes from the heap while it lives.
class AllocationCounter
{
public:
    AllocationCounter();

    std::size_t Count() const;
    // Of the whole heap.
    static std::size_t BytesInUse();

private:
    std::size_t m_before;
};
