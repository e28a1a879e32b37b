#pragma once

#include "engine/DateTime.h"
#include "engine/Event.h"
#include "engine/Record.h"
#include "engine/Task.h"
#include "net/packets/EPacketID.h"

#include <concepts>
#include <exception>
#include <string>
#include <string_view>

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

// The header of an order's key. A server that has carried the player's last order out knows the next try by it.
inline constexpr const char* OrderKeyHeader = "Idempotency-Key";

// Any packet record, for the length of a call.
struct PacketReference
{
    template <class T>
        requires(!std::same_as<T, PacketReference>)
    PacketReference(const T& record) // NOLINT(google-explicit-constructor)
        : type(&engine::RecordOf<T>()), packet(&record)
    {
    }
    PacketReference(const engine::RecordType& recordType, const void* record, std::string_view key = {})
        : type(&recordType), packet(record), orderKey(key)
    {
    }

    const engine::RecordType* type;
    const void* packet;
    std::string_view orderKey; // the same at every try of one order; none for what may happen twice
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
