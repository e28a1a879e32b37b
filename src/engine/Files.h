#pragma once

#include <cstdint>
#include <filesystem>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// Whole files. Failures throw Error, which names the file.
std::vector<std::uint8_t> ReadFile(const std::filesystem::path& path);
std::string ReadTextFile(const std::filesystem::path& path);

enum class EFileReader : std::uint8_t
{
    Everyone,
    Owner
};

// Writes aside and renames, so that a crash at any moment leaves the old file or the new one. Missing folders are made.
void ReplaceFile(const std::filesystem::path& path, std::span<const std::uint8_t> bytes,
                 EFileReader reader = EFileReader::Everyone);
void ReplaceFile(const std::filesystem::path& path, std::string_view text);
// Puts a complete file in the place of `target`; both must be in the same file system.
void MoveFileInPlace(const std::filesystem::path& complete, const std::filesystem::path& target);

// For names that come from outside and are joined to a folder: relative and without "..".
bool IsSafeFileName(std::string_view name);

}
