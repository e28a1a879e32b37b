/*
 * Builds the paths from SOURCE_FOLDER and BUILD_FOLDER; SOURCE_FOLDER must be a string literal to
 * be joined like this.
 */
#include "support/Folders.h"

std::filesystem::path ContentFolder()
{
    return SOURCE_FOLDER "/content";
}

std::filesystem::path TestDataFolder()
{
    return SOURCE_FOLDER "/tests/data";
}

std::filesystem::path BuildFolder()
{
    return BUILD_FOLDER;
}
