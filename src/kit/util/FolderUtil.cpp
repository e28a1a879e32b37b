/*
 * Empties a folder tree of its files in two passes, gathering the paths before removing them.
 */
#include "kit/util/FolderUtil.h"

#include "engine/Log.h"

#include <vector>

namespace CorvexSDK {

void FolderUtil::DeleteAllFilesInDirectory(const std::filesystem::path& path)
{
    if (!std::filesystem::is_directory(path)) {
        engine::Log::Information("지정된 경로가 존재하지 않습니다.");
        return;
    }
    // Gathered first, since removing entries during the walk leaves unspecified what the iterator
    // still visits.
    std::vector<std::filesystem::path> files;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(path)) {
        if (entry.is_symlink() || !entry.is_directory())
            files.push_back(entry.path());
    }
    for (const std::filesystem::path& file : files)
        std::filesystem::remove(file);
}

}
