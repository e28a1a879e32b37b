#pragma once

#include "engine/Record.h"
#include "net/packets/EPacketID.h"

#include <cstdint>
#include <span>
#include <string_view>

namespace Tarnwick::Packet::GS2CPacketData {

struct PacketEvents;

}

namespace Ostrafell::Wirestead::NetworkCommon {

struct CPacketMethod
{
    void (*Raise)(Tarnwick::Packet::GS2CPacketData::PacketEvents& events, const void* packet);
    void (*RemoveSubscribers)(Tarnwick::Packet::GS2CPacketData::PacketEvents& events);
};

struct CPacketMeta
{
    EPacketID PacketID;
    // A body of at least this many bytes is sent compressed; 0: never.
    std::int32_t CompressibleSize;
    const engine::RecordType& (*Type)();
    // The event of a packet from the server; null for the others.
    const CPacketMethod* Method;

    std::string_view Name() const { return Type().Name(); }
};

// The protocol's one table of packets: which class travels under which ID.
class CPacketMethodManager
{
public:
    // By ascending ID.
    static std::span<const CPacketMeta> Packets();
    static bool TryFindPacketMeta(EPacketID packetID, const CPacketMeta*& meta);
    // By the full name of the packet's record.
    static bool TryFindPacketMeta(std::string_view packetName, const CPacketMeta*& meta);
    // False also for a packet that nobody handles.
    static bool TryFindPacketMethod(EPacketID packetID, const CPacketMethod*& method);
};

}
