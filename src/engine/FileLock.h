#pragma once

#include <filesystem>

namespace engine {

// Lets one program at a time use what the file stands for. Only the file's owner can open it, so that no other user can
// hold the lock.
class FileLock
{
public:
    // Makes the file where there is none. Throws Error.
    explicit FileLock(const std::filesystem::path& file);
    FileLock(const FileLock&) = delete;
    FileLock& operator=(const FileLock&) = delete;
    ~FileLock();

    // False while another program has it. It lasts as long as this object.
    bool TryTake();

private:
    std::filesystem::path m_file;
    int m_descriptor = -1;
};

}
