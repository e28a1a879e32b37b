/*
 * Counts heap allocations per thread. Without the address sanitizer a replaced operator new raises
 * the count; with it, a hook in the sanitizer's allocator does. A counter notes the count when it
 * is made and later gives the difference, so it must be asked on the thread that made it.
 */
#include "support/AllocationCounter.h"

#include <cstdlib>
#include <new>

#if __has_feature(address_sanitizer)
#include <sanitizer/allocator_interface.h>
#endif

namespace {

thread_local std::size_t t_allocations = 0;

}

#if !__has_feature(address_sanitizer)
void* operator new(std::size_t size)
{
    ++t_allocations;
    // malloc may return null for zero bytes, which would pass for exhausted memory here.
    if (void* memory = std::malloc(size != 0 ? size : 1))
        return memory;
    throw std::bad_alloc();
}

void operator delete(void* memory) noexcept
{
    std::free(memory);
}

void operator delete(void* memory, std::size_t) noexcept
{
    std::free(memory);
}
#endif

AllocationCounter::AllocationCounter()
{
#if __has_feature(address_sanitizer)
    // Being static, this installs the hooks once, however many counters are made.
    [[maybe_unused]] static const int installed = __sanitizer_install_malloc_and_free_hooks(
        [](const volatile void*, std::size_t) { ++t_allocations; }, [](const volatile void*) {});
#endif
    m_before = t_allocations;
}

std::size_t AllocationCounter::Count() const
{
    return t_allocations - m_before;
}

std::optional<std::size_t> AllocationCounter::BytesInUse()
{
#if __has_feature(address_sanitizer)
    return __sanitizer_get_current_allocated_bytes();
#else
    return std::nullopt;
#endif
}
