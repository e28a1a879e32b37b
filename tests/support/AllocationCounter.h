#pragma once

#include <cstddef>

// Counts what this thread takes from the heap while it lives. Only under the address sanitizer, as all tests are.
class AllocationCounter
{
public:
    AllocationCounter();

    std::size_t Count() const;

private:
    std::size_t m_before;
};
