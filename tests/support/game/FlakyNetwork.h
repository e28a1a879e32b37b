#pragma once

#include "engine/FunctionRef.h"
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
    CutAnswer,   // the client gets the first half of the answer
    DelayAnswer, // the client gets it a moment later, when others may have overtaken it
    HoldUp       // the server gets it with DeliverHeld
};

// A message on its way to the game server. The tries of an order have session and number in common.
struct SentMessage
{
    Ostrafell::Wirestead::NetworkCommon::EPacketID request{};
    std::int64_t order = 0;
    std::string session; // the cookies
    engine::HttpServerRequest post;
};

// The way between a client and its local server.
//
//     FlakyNetwork network(game.server.FrontEndAddress());
//     DeploymentSettings::Current().UseFrontEnd(network.FrontEndAddress());
//     network.Decide([](const auto& sent) { return sent.request == StartStageRequest ? EFate::HoldUp : EFate::Pass; });
class FlakyNetwork
{
public:
    using EPacketID = Ostrafell::Wirestead::NetworkCommon::EPacketID;
    using Weather = std::function<EFate(const SentMessage& message)>;
    using Witness = std::function<void(const SentMessage& message, engine::FunctionRef<void()> deliver)>;

    // With what another has held up.
    explicit FlakyNetwork(const std::string& frontEnd, std::vector<SentMessage> held = {});

    std::string FrontEndAddress() const { return m_http.Address() + m_path; }
    // Asked for each message to the game server, on threads of its own but one at a time. At first all pass.
    void Decide(Weather weather);
    // Those that were held up so far, in the order in which they were sent, or one of them. Nobody hears the answers.
    void DeliverHeld();
    void DeliverHeld(std::size_t place);
    std::size_t HeldCount() const;
    std::vector<SentMessage> TakeHeld();

    // Sees each message reach the game server, one after the other: it delivers them.
    void LetWitness(Witness witness);

private:
    using Request = engine::HttpServerRequest;
    using Answer = engine::HttpServerAnswer;

    std::optional<Answer> Carry(const Request& request);
    std::optional<Answer> Deliver(const SentMessage& message);
    std::optional<Answer> Forward(const Request& request) const;

    std::string m_server; // "http://127.0.0.1:PORT"
    std::string m_path;
    std::mutex m_delivery; // guards the next, and lets one delivery that it sees follow the other
    Witness m_witness;
    mutable std::mutex m_mutex; // guards the next two
    Weather m_weather;
    std::vector<SentMessage> m_held;
    engine::HttpServer m_http; // the last: its threads use the others
};
