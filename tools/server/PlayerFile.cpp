/*
 * Keeps the players and the world in one JSON file, with a lock file beside it. Neither Read nor
 * TryKeep looks at the lock, so the caller must have it first. Read throws when the file is
 * damaged, while TryKeep logs a failure and returns false, so the server can go on.
 */
#include "server/PlayerFile.h"

#include "engine/Error.h"
#include "engine/Files.h"
#include "engine/Log.h"
#include "engine/formats/Json.h"

#include <chrono>
#include <thread>
#include <utility>

namespace LocalServer {

ENGINE_DESCRIBE(Kept, "LocalServer.Kept")
{
    ENGINE_MEMBERS(players, world);
}

namespace {

// With the pause below, a server that is just ending has about one second to let go.
constexpr int LockTries = 20;
constexpr std::chrono::milliseconds LockPause(50);

// Older files have the players alone.
bool HasWorld(std::string_view text)
{
    bool hasWorld = false;
    engine::JsonValue(text).ForEachMember(
        [&hasWorld](std::string_view name, engine::JsonValue) { hasWorld = hasWorld || name == "world"; });
    return hasWorld;
}

// Throws Error for a player who lacks what every request counts on.
void Check(const Players& players)
{
    // Each player is filed under his linkID, so the key and the member must agree.
    for (const auto& [linkID, player] : players) {
        if (player.linkID != linkID || player.userID <= 0 || !player.idle.StageIdelInfo)
            throw engine::Error("a player is not whole");
    }
}

}

// An absolute path still holds when the working directory changes. The lock's name is made from
// m_path, which must therefore be declared before m_lock.
PlayerFile::PlayerFile(std::filesystem::path path)
    : m_path(std::filesystem::absolute(std::move(path))), m_lock(m_path.string() + ".lock")
{
}

void PlayerFile::Lock()
{
    for (int tries = 0; !TryLock(); ++tries) {
        if (tries == LockTries)
            throw engine::Error("Another game server keeps the players of " + m_path.string() + ": end it first");
        std::this_thread::sleep_for(LockPause);
    }
}

Kept PlayerFile::Read() const
{
    // On the first start there is no file, which is no error.
    if (!engine::FileExists(m_path))
        return {};
    try {
        const std::string text = engine::ReadTextFile(m_path);
        Kept kept = HasWorld(text) ? engine::ReadJson<Kept>(text) : Kept{.players = engine::ReadJson<Players>(text)};
        Check(kept.players);
        return kept;
    } catch (const engine::Error& error) {
        throw engine::Error("The game server cannot read its players: " + std::string(error.what()) +
                            "\nTo begin with new ones, move the file away: " + m_path.string());
    }
}

bool PlayerFile::TryKeep(const Kept& kept)
{
    std::string text = engine::WriteJson(kept);
    // Nothing has changed since the last write, so the disk is left alone.
    if (text == m_written)
        return true;
    try {
        // A request's text may not be UTF-8, which would stop every later start.
        Check(engine::ReadJson<Kept>(text).players);
        engine::ReplaceFile(m_path, text, engine::EFileReader::Owner); // a LinkID is all that a login asks for
    } catch (const engine::Error& error) {
        engine::Log::Exception("The game server cannot keep its players", error);
        return false;
    }
    // Set only after the file was replaced, so a failed write is tried again at the next call.
    m_written = std::move(text);
    return true;
}

}
