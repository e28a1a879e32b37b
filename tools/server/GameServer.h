#pragma once

#include "engine/FunctionRef.h"
#include "net/client/CMessage.h"

#include <cstdint>
#include <filesystem>
#include <memory>
#include <string>
#include <vector>

namespace LocalServer {

struct Player;
struct World;

struct GameServerSettings
{
    int port = 0; // 0: any free one
    // Row files of the design tables, as the content build makes them.
    std::filesystem::path tables;
    std::int32_t seed = 1;         // of all that is drawn
    std::filesystem::path players; // the file that keeps them; empty: they end with the server
};

enum class EFault : std::uint8_t
{
    AskWhoIsThere, // status 511; the request is not carried out
    Refuse,        // the answer has the code UNKNOWN; nor is this one, then or at a later try
    Close,         // no byte of an answer
    Hold,          // the answer waits for ReleaseAnswers
    Spoil,         // one packet of the answer cannot be read
    Replace        // other packets instead of the server's
};

// What befalls the answers to the next requests of one kind. Unless they are refused or asked who is there, they
// are carried out.
struct Fault
{
    using EPacketID = Ostrafell::Wirestead::NetworkCommon::EPacketID;

    EFault kind{};
    EPacketID request{}; // None: any
    int times = 1;
    EPacketID spoiled{};                                                         // of Spoil
    std::vector<Ostrafell::Wirestead::NetworkCommon::CMessage> replacement = {}; // of Replace
};

// The game's server for one machine: the front end, the game server and the notices on one loopback port. It has one
// player per sign-in account, and no answer leaves before what it has changed is kept. It carries out every request it
// receives, but for a repeated order. Make it after the test's clock, which it goes by.
class GameServer
{
public:
    // Throws Error when the port is taken or the players cannot be read.
    explicit GameServer(const GameServerSettings& settings);
    ~GameServer();

    // From the server that kept them before. Without this the first message does it, so that a client can start while
    // the former one and its server are ending. Throws Error when that server does not end.
    void TakePlayers();

    // What the client is told to connect to.
    std::string FrontEndAddress() const;

    // As if it had ended and begun anew: it knows what it has kept, and no session.
    void Restart();
    void Inject(Fault fault);
    // Those that are still to come.
    void EndFaults();
    void ReleaseAnswers();
    int ReceivedCount(Fault::EPacketID request) const;
    // Calls back with the player of a sign-in account, who is new if need be. What is changed, the client learns at its
    // next login.
    void ChangePlayer(const std::string& linkID, engine::FunctionRef<void(Player&)> change);
    void ChangeWorld(engine::FunctionRef<void(World&)> change);
    // Not called for an account that has no player.
    void ReadPlayer(const std::string& linkID, engine::FunctionRef<void(const Player&)> read) const;

private:
    struct State;
    std::unique_ptr<State> m_state;
};

}
