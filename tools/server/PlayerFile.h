#pragma once

#include "engine/FileLock.h"
#include "server/Player.h"
#include "server/World.h"

#include <filesystem>
#include <map>
#include <string>

namespace LocalServer {

using Players = std::map<std::string, Player, std::less<>>; // by LinkID

// All that the game server knows beyond its design tables.
struct Kept
{
    Players players;
    World world;
};
ENGINE_RECORD(Kept);

// The file in which the game server keeps that from one start to the next. Only one server at a time uses it.
class PlayerFile
{
public:
    // Throws Error.
    explicit PlayerFile(std::filesystem::path path);

    // False while another server has the file.
    bool TryLock() { return m_lock.TryTake(); }
    // Waits a moment for a server that is just ending. Throws Error when that does not let go.
    void Lock();
    // For the server that has the lock. Nothing when there is no file yet. Throws Error, which says what to do.
    Kept Read() const;
    // False, with a line in the log, when the file could not be replaced, or could not be read again.
    bool TryKeep(const Kept& kept);

private:
    std::filesystem::path m_path;
    engine::FileLock m_lock; // beside the file, which is replaced at every change
    std::string m_written;
};

}
