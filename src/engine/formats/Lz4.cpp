/*
 * Packs and unpacks single LZ4 blocks through the lz4 library, checking sizes before they are cast
 * to the library's int parameters. A packed block does not carry its unpacked size, so the caller
 * has to keep that number and hand it back to DecompressLz4.
 */
#include "engine/formats/Lz4.h"

#include "engine/Error.h"

#include <lz4.h>

#include <algorithm>

namespace engine {

namespace {

constexpr std::size_t LargestSize = std::size_t{64} << 20;
constexpr std::size_t LargestBlock = LZ4_COMPRESSBOUND(LargestSize);
// No block holds more than this many bytes for each of its own.
constexpr std::size_t LargestRatio = 255;

}

std::optional<std::vector<std::uint8_t>> CompressLz4(std::span<const std::uint8_t> bytes, std::size_t largest)
{
    if (bytes.size() > LZ4_MAX_INPUT_SIZE)
        throw Error("LZ4: too many bytes for one block");
    const int size = static_cast<int>(bytes.size());
    // The buffer is no longer than `largest`, so LZ4_compress_default returns 0 when the result
    // does not fit, which becomes nullopt below.
    std::vector<std::uint8_t> block(std::min<std::size_t>(largest, LZ4_compressBound(size)));
    const int written =
        LZ4_compress_default(reinterpret_cast<const char*>(bytes.data()), reinterpret_cast<char*>(block.data()), size,
                             static_cast<int>(block.size()));
    if (written <= 0)
        return std::nullopt;
    block.resize(written);
    return block;
}

std::vector<std::uint8_t> DecompressLz4(std::span<const std::uint8_t> block, std::size_t size)
{
    // Checked before anything is allocated: a block of 10 bytes may claim at most 2550.
    if (size > LargestSize || block.size() > LargestBlock || size > block.size() * LargestRatio)
        throw Error("LZ4: a block of " + std::to_string(block.size()) + " bytes cannot hold " + std::to_string(size));
    std::vector<std::uint8_t> bytes(size);
    const int written =
        LZ4_decompress_safe(reinterpret_cast<const char*>(block.data()), reinterpret_cast<char*>(bytes.data()),
                            static_cast<int>(block.size()), static_cast<int>(size));
    if (written < 0 || static_cast<std::size_t>(written) != size)
        throw Error("LZ4: damaged block");
    return bytes;
}

}
