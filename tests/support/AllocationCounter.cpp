#include "support/AllocationCounter.h"

#include <sanitizer/allocator_interface.h>

namespace {

thread_local std::size_t t_allocations = 0;

}

AllocationCounter::AllocationCounter()
{
    [[maybe_unused]] static const int installed = __sanitizer_install_malloc_and_free_hooks(
        [](const volatile void*, std::size_t) { ++t_allocations; }, [](const volatile void*) {});
    m_before = t_allocations;
}

std::size_t AllocationCounter::Count() const
{
    return t_allocations - m_before;
}
