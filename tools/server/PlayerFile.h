#pragma once

#include "server/Player.h"

#include <filesystem>
#include <map>
#include <string>

namespace LocalServer {

using Players = std::map<std::string, Player, std::less<>>; // by LinkID

// The file in which the game server keeps its players from one start to the next. Only one server at a time writes it.
class PlayerFile
{
public:
    // Waits a moment for a server that is just ending. Throws Error.
    explicit PlayerFile(std::filesystem::path path);
    PlayerFile(const PlayerFile&) = delete;
    PlayerFile& operator=(const PlayerFile&) = delete;
    ~PlayerFile();

    // None when there is no file yet. Throws Error with the file's name.
    Players Read() const;
    // False, with a line in the log, when the file could not be replaced, or could not be read again. A second server's
    // changes stay in its memory.
    bool TryKeep(const Players& players);

private:
    std::filesystem::path m_path;
    int m_lock = -1;
    bool m_isOurs = false;
    std::string m_written;
};

}
