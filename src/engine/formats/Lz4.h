#pragma once

#include <cstdint>
#include <optional>
#include <span>
#include <vector>

namespace engine {

// One block of the LZ4 block format.

// None when the result would be longer than `largest` bytes.
std::optional<std::vector<std::uint8_t>> CompressLz4(std::span<const std::uint8_t> bytes, std::size_t largest);
// Exactly `size` bytes, at most 64 MB. Throws Error for a damaged block.
std::vector<std::uint8_t> DecompressLz4(std::span<const std::uint8_t> block, std::size_t size);

}
