/*
 * Compresses bytes to LZ4 blocks and unpacks them, then checks that a wrong size or a damaged
 * block is refused.
 */
#include "engine/Error.h"
#include "engine/formats/Lz4.h"

#include <gtest/gtest.h>

namespace {

using Bytes = std::vector<std::uint8_t>;

TEST(Lz4, BothWays)
{
    Bytes bytes(5000, 7);
    // Squares give a start that hardly repeats, in front of a long run of sevens that packs well.
    for (std::size_t index = 0; index < 100; ++index)
        bytes[index] = static_cast<std::uint8_t>(index * index);
    const auto block = engine::CompressLz4(bytes, bytes.size());
    ASSERT_TRUE(block);
    EXPECT_LT(block->size(), 200u);
    EXPECT_EQ(engine::DecompressLz4(*block, bytes.size()), bytes);

    bytes.resize(100);
    // The second argument limits the block's size: the squares alone do not fit into 100 bytes,
    // but do into 200.
    EXPECT_FALSE(engine::CompressLz4(bytes, bytes.size()));
    EXPECT_TRUE(engine::CompressLz4(bytes, 2 * bytes.size()));

    const auto empty = engine::CompressLz4({}, 1);
    ASSERT_TRUE(empty);
    EXPECT_TRUE(engine::DecompressLz4(*empty, 0).empty());
}

TEST(Lz4, RefusesDamagedBlocksAndSizes)
{
    const Bytes bytes(1000, 7);
    const Bytes block = *engine::CompressLz4(bytes, bytes.size());
    EXPECT_THROW(engine::DecompressLz4(block, 999), engine::Error);
    EXPECT_THROW(engine::DecompressLz4(block, 1001), engine::Error);
    // Far more than so short a block can expand to.
    EXPECT_THROW(engine::DecompressLz4(block, 60'000'000), engine::Error);
    EXPECT_THROW(engine::DecompressLz4(Bytes(block.begin(), block.end() - 1), 1000), engine::Error);
    EXPECT_THROW(engine::DecompressLz4({}, 1), engine::Error);
}

}
