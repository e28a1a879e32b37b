#pragma once

#include <filesystem>

// Puts that file, or all files of that folder, where the target says, as links: tests use much of the shipped content,
// and replace single files of it. Nobody may write into them.
void LinkFiles(const std::filesystem::path& source, const std::filesystem::path& target);
