/*
 * Builds rows of a type known only at run time in one raw block, and destroys exactly those that
 * were built.
 */
#include "gamedesign/manager/RowBatch.h"

#include <utility>

namespace CorvexSDK {

// The memory stays uninitialised; m_size counts the rows constructed in it.
RowBatch::RowBatch(const engine::RecordType& type, std::size_t capacity)
    : m_type(&type), m_memory(std::make_unique_for_overwrite<std::byte[]>(type.Size() * capacity))
{
}

// The block changes owner without moving, so row pointers stay valid. The source's size becomes 0,
// or its destructor would destroy the rows through a null block.
RowBatch::RowBatch(RowBatch&& other) noexcept
    : m_type(other.m_type), m_size(std::exchange(other.m_size, 0)), m_memory(std::move(other.m_memory))
{
}

RowBatch::~RowBatch()
{
    for (std::size_t index = 0; index < m_size; ++index)
        m_type->Destroy(m_memory.get() + index * m_type->Size());
}

void* RowBatch::Add()
{
    // There is no check against the capacity; the caller must not add more rows than it asked for.
    void* row = m_memory.get() + m_size * m_type->Size();
    m_type->Construct(row);
    // Counted only after construction, so a row whose constructor throws is never destroyed.
    ++m_size;
    return row;
}

}
