#pragma once

#include "engine/net/HttpServer.h"
#include "net/packets/EPacketID.h"

#include <cstdint>
#include <functional>
#include <mutex>
#include <optional>
#include <string>
#include <vector>

// What becomes of a message on its way. Whatever is not passed leaves the client without an answer, at once: it need
// not wait for its time-out.
enum class EFate : std::uint8_t
{
    Pass,
    Double,      // the server gets it twice, the client its first answer
    LoseRequest, // the server does not get it
    LoseAnswer,  // the server gets it
    HoldUp       // the server gets it with DeliverHeld
};

// The way between a client and its local server.
//
//     FlakyNetwork network(game.server.FrontEndAddress());
//     DeploymentSettings::Current().UseFrontEnd(network.FrontEndAddress());
//     network.Decide([](EPacketID request) { return request == StartStageRequest ? EFate::HoldUp : EFate::Pass; });
class FlakyNetwork
{
public:
    using EPacketID = Ostrafell::Wirestead::NetworkCommon::EPacketID;
    using Weather = std::function<EFate(EPacketID request)>;

    explicit FlakyNetwork(const std::string& frontEnd);

    std::string FrontEndAddress() const { return m_http.Address() + m_path; }
    // Asked for each message to the game server, on threads of its own but one at a time. At first all pass.
    void Decide(Weather weather);
    // Those that were held up so far, in the order in which they were sent. Nobody hears the answers.
    void DeliverHeld();
    std::size_t HeldCount() const;

private:
    using Request = engine::HttpServerRequest;
    using Answer = engine::HttpServerAnswer;

    std::optional<Answer> Carry(const Request& request);
    std::optional<Answer> Forward(const Request& request) const;

    std::string m_server; // "http://127.0.0.1:PORT"
    std::string m_path;
    mutable std::mutex m_mutex; // guards the next two
    Weather m_weather;
    std::vector<Request> m_held;
    engine::HttpServer m_http; // the last: its threads use the others
};
