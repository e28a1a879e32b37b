/*
 * Walks a folder recursively and links file by file, so the folders at the target are real ones
 * and their entries can be replaced singly.
 */
#include "support/LinkFiles.h"

void LinkFiles(const std::filesystem::path& source, const std::filesystem::path& target)
{
    if (std::filesystem::is_directory(source)) {
        for (const auto& entry : std::filesystem::directory_iterator(source))
            LinkFiles(entry.path(), target / entry.path().filename());
        return;
    }
    std::filesystem::create_directories(target.parent_path());
    // Takes away an existing link, not the file it points to; create_symlink would fail if the
    // target were still there.
    std::filesystem::remove(target);
    std::filesystem::create_symlink(source, target);
}
