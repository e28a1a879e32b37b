#pragma once

#include <filesystem>

namespace CorvexSDK {

class FolderUtil
{
public:
    // In the folder and in all below it; the folders stay. Of a link only the link itself goes.
    static void DeleteAllFilesInDirectory(const std::filesystem::path& path);
};

}
