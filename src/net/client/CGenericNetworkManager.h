#pragma once

#include "net/client/CSingleton.h"
#include "net/client/NetworkManagerBase.h"

namespace Ostrafell::Wirestead::NetworkClient {

// For programs without events of their own: what the server sends reaches the subscribers of ReceivedPacketNotified.
class CGenericNetworkManager : public NetworkCommon::CSingleton<CGenericNetworkManager>,
                               public NetworkCommon::NetworkManagerBase
{
public:
    CGenericNetworkManager() : NetworkManagerBase(false) {}

    engine::Event<NetworkCommon::EPacketID, const NetworkCommon::PacketData&>& ReceivedPacketNotified()
    {
        return NetClient().ReceivedPacketNotified();
    }

    engine::DateTime ServerTime() const { return NetClient().ServerTime(); }

    // Blocks the calling thread; see INetClient::SendPacketAndWait.
    NetworkCommon::ESendResult SendPacket(NetworkCommon::PacketReference packet)
    {
        return NetClient().SendPacketAndWait(packet);
    }

    void HandlePacket(const NetworkCommon::PacketData&) override {}
};

}
