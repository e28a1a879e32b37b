#pragma once

#include "engine/Record.h"
#include "net/packets/EPacketID.h"

#include <cstdint>
#include <string_view>

namespace Ostrafell::Wirestead::NetworkCommon {

struct CPacketMeta
{
    EPacketID PacketID;
    // A body of at least this many bytes is sent compressed; 0: never.
    std::int32_t CompressibleSize;
    const engine::RecordType& (*Type)();

    std::string_view Name() const { return Type().Name(); }
};

// The protocol's one table of packets: which class travels under which ID.
class CPacketMethodManager
{
public:
    static bool TryFindPacketMeta(EPacketID packetID, const CPacketMeta*& meta);
    // By the full name of the packet's record.
    static bool TryFindPacketMeta(std::string_view packetName, const CPacketMeta*& meta);
};

}
