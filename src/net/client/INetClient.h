#pragma once

#include "engine/DateTime.h"
#include "engine/Event.h"
#include "engine/Record.h"
#include "engine/Task.h"
#include "net/packets/EPacketID.h"

#include <concepts>
#include <exception>
#include <string>
#include <utility>

namespace Ostrafell::Wirestead::NetworkCommon {

class IContentsPacketHandler;
struct PacketData;

enum class ESendResult : std::uint8_t
{
    NoAnswer, // only then may the packet be sent again
    // The server has acted, but not all that it sent in return could be read and handled.
    AnsweredWithFailures,
    Success,
};

// Tells an order's next try from the next order, and either from a copy that has been held up on its way. Both count up
// for as long as the program runs.
struct OrderNumbers
{
    std::int64_t order = 0; // the same at every try; 0 for what may happen twice
    std::int64_t send = 0;  // another at every try
    bool onlyAsks = false;  // for the result, if the order was carried out; if not, it never will be
};

// The headers in which they travel.
inline constexpr const char* OrderNumberHeader = "Order-Number";
inline constexpr const char* SendNumberHeader = "Send-Number";
inline constexpr const char* OnlyAsksHeader = "Only-Asks";

// Any packet record, for the length of a call.
struct PacketReference
{
    template <class T>
        requires(!std::same_as<T, PacketReference>)
    PacketReference(const T& record) // NOLINT(google-explicit-constructor)
        : type(&engine::RecordOf<T>()), packet(&record)
    {
    }
    PacketReference(const engine::RecordType& recordType, const void* record, OrderNumbers sent = {},
                    engine::CancellationToken unwanted = {})
        : type(&recordType), packet(record), numbers(sent), isUnwanted(std::move(unwanted))
    {
    }

    const engine::RecordType* type;
    const void* packet;
    OrderNumbers numbers;
    engine::CancellationToken isUnwanted; // once cancelled, what comes in return is dropped
};

// The road to the game server. Failures do not reach the caller: they raise ExceptionNotified, without a packet's
// content in their texts.
class INetClient
{
public:
    virtual ~INetClient() = default;

    virtual engine::Event<const std::string&>& InformationNotified() = 0;
    virtual engine::Event<const std::exception&>& ExceptionNotified() = 0;
    // Each packet from the server, before its handler gets it.
    virtual engine::Event<EPacketID, const PacketData&>& ReceivedPacketNotified() = 0;

    // The server's time, carried on by the device's clock; the device's time until an answer has told it.
    virtual engine::DateTime ServerTime() const = 0;

    // False, and the earlier handler and address stay, without a handler or for a malformed address.
    virtual bool Initialize(IContentsPacketHandler* packetMethodHandler, const std::string& serverURL) = 0;
    // Sent only when the server asks who is there. False for an empty name or value.
    virtual bool AddAuthenCookie(const std::string& name, const std::string& value) = 0;

    // One exchange. What the server sends in return is handled before the task ends, on the main loop, never within
    // this call. Several may be under way at once.
    virtual engine::Task<ESendResult> SendPacket(PacketReference packet) = 0;
    // Blocks the calling thread, handles the answer on it and does not need the main loop.
    virtual ESendResult SendPacketAndWait(PacketReference packet) = 0;

    virtual void OnInformation(const std::string& message) = 0;
    virtual void OnException(const std::exception& failure) = 0;
};

}
