#pragma once

#include <array>
#include <cstdint>
#include <filesystem>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// SHA-256 in lower-case hexadecimal digits.
std::string Sha256Text(std::span<const std::uint8_t> bytes);
std::string Sha256Text(std::string_view text);
std::string Sha256TextOfFile(const std::filesystem::path& path);

// From the system's cryptographic source.
void FillRandomly(std::span<std::uint8_t> bytes);
std::string ToHexadecimal(std::span<const std::uint8_t> bytes);
// Two digits for each byte.
std::string RandomHexadecimal(std::size_t byteCount);

using SealKey = std::array<std::uint8_t, 32>;

// AES-256-GCM with a random nonce: Unseal gives what was sealed with this key, or none.
std::vector<std::uint8_t> Seal(const SealKey& key, std::span<const std::uint8_t> bytes);
std::optional<std::vector<std::uint8_t>> Unseal(const SealKey& key, std::span<const std::uint8_t> sealed);

}
