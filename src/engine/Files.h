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

// False also where the system cannot tell: writing there fails then, and says why.
bool FileExists(const std::filesystem::path& file);
// Keeps a file that cannot be read under another name, which is the answer.
std::filesystem::path SetFileAside(const std::filesystem::path& file);

// With those around it; nothing happens when it is there.
void MakeFolder(const std::filesystem::path& folder);

enum class EFileReader : std::uint8_t
{
    Everyone,
    Owner
};

// Writes aside and renames, so that a crash at any moment leaves the old file or the new one. Missing folders are made.
void ReplaceFile(const std::filesystem::path& path, std::span<const std::uint8_t> bytes,
                 EFileReader reader = EFileReader::Everyone);
void ReplaceFile(const std::filesystem::path& path, std::string_view text, EFileReader reader = EFileReader::Everyone);
// Puts a complete file in the place of `target`; both must be in the same file system.
void MoveFileInPlace(const std::filesystem::path& complete, const std::filesystem::path& target);

// For names that come from outside and are joined to a folder: relative and without "..".
bool IsSafeFileName(std::string_view name);

}
