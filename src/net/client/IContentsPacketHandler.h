#pragma once

namespace Ostrafell::Wirestead::NetworkCommon {

struct PacketData;

// Who receives the packets that a message client is sent.
class IContentsPacketHandler
{
public:
    virtual ~IContentsPacketHandler() = default;

    // A failure thrown here is reported by the client, which goes on with the next packet.
    virtual void HandlePacket(const PacketData& packet) = 0;
};

}
