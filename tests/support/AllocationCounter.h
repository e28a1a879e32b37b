#pragma once

#include <cstddef>
#include <optional>

// Counts what this thread takes from the heap while it lives.
class AllocationCounter
{
public:
    AllocationCounter();

    std::size_t Count() const;
    // Of the whole heap. Only the address sanitizer can tell.
    static std::optional<std::size_t> BytesInUse();

private:
    std::size_t m_before;
};
