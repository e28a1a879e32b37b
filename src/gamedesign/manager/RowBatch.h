#pragma once

#include "engine/Record.h"
#include "gamedesign/manager/RowList.h"

#include <cstddef>
#include <memory>
#include <vector>

namespace CorvexSDK {

// Rows side by side in memory, which end with this object.
class RowBatch
{
public:
    RowBatch(const engine::RecordType& type, std::size_t capacity);
    RowBatch(RowBatch&& other) noexcept;
    RowBatch& operator=(RowBatch&&) = delete;
    ~RowBatch();

    // A default-constructed row.
    void* Add();

private:
    const engine::RecordType* m_type;
    std::size_t m_size = 0;
    std::unique_ptr<std::byte[]> m_memory;
};

struct ParsedRows
{
    StoredRows rows; // in the order of their file
    std::vector<RowBatch> memory;
};

}
