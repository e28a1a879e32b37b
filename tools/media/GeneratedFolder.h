#pragma once

#include "engine/FunctionRef.h"

#include <filesystem>
#include <set>
#include <string>
#include <string_view>

namespace media {

// A folder below content/generated/ that one command fills. Beside each file it keeps the hash of all that went into
// it, so that only what has changed is made again, whichever configuration of the build made it before.
class GeneratedFolder
{
public:
    explicit GeneratedFolder(std::filesystem::path folder);

    // Calls `write` unless the file is there and came from the same recipe. It writes aside, so that a program that
    // reads meanwhile gets the old file or the new one, and one that throws leaves the old one.
    void Make(const std::string& name, std::string_view recipe,
              engine::FunctionRef<void(const std::filesystem::path& file)> write);
    void MakeText(const std::string& name, std::string_view text);
    // Removes the files that were not asked for: their sources are gone. The answer is how many were made anew.
    int Finish();

private:
    std::filesystem::path m_folder;
    std::set<std::filesystem::path> m_wanted;
    int m_madeCount = 0;
};

// The files of a folder itself with that ending, sorted; none when there is no such folder.
std::set<std::filesystem::path> SourcesIn(const std::filesystem::path& folder, std::string_view ending);

}
