/*
 * Logs in to a local server while it is constructed, and then sends requests and hands out the
 * packets that came back. Send empties the list and waits, HandlePacket fills it, and Get, Ask and
 * IDs read from it. A failed step is reported to the running test, and the code goes on.
 */
#pragma once

#include "engine/Record.h"
#include "net/client/CNetworkManager.h"
#include "net/packets/AccountPackets.h"
#include "server/GameServer.h"

#include <gtest/gtest.h>

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

// The game's own client, logged in to the local server, which keeps the packets of the last answer.
class ServerClient : public Tarnwick::CNetworkManager
{
public:
    using PacketData = Ostrafell::Wirestead::NetworkCommon::PacketData;
    using PacketReference = Ostrafell::Wirestead::NetworkCommon::PacketReference;
    using ESendResult = Ostrafell::Wirestead::NetworkCommon::ESendResult;

    std::vector<PacketData> packets;

    explicit ServerClient(const LocalServer::GameServer& server, const std::string& linkID = "player")
    {
        using namespace Tarnwick;
        EXPECT_TRUE(Initialize(server.FrontEndAddress(), Ostrafell::Wirestead::NetworkCommon::EStoreType::Google, false,
                               "8.0"));
        EXPECT_TRUE(TryCheckFrontEnd(frontEnd));
        EXPECT_EQ(Send(Packet::C2GSPacketData::CLoginRequest{Shared::CLoginInfo{.LinkID = linkID}}),
                  ESendResult::Success);
        // The login answer came through HandlePacket below: in the constructor's body the override
        // already applies.
        userID = Get<Packet::GS2CPacketData::CLoginResponse>().UserID;
    }

    std::optional<Ostrafell::Wirestead::NetworkCommon::CFrontEndResponseInfo> frontEnd;
    std::int64_t userID = 0;

    ESendResult Send(PacketReference packet)
    {
        // This ends every reference that Get or Ask returned from the list, so copy what must
        // outlast the next request.
        packets.clear();
        return NetClient().SendPacketAndWait(packet);
    }
    // The answer to the request, whose other packets stay in the list.
    template <class T>
    const T& Ask(PacketReference packet)
    {
        EXPECT_EQ(Send(packet), ESendResult::Success);
        // The answer must come last, though Get returns the first packet of its type.
        EXPECT_EQ(packets.back().meta->Name(), engine::RecordOf<T>().Name());
        return Get<T>();
    }
    template <class T>
    const T& Get() const
    {
        // Static, so that the reference stays valid when no packet fits.
        static const T none{};
        for (const PacketData& packet : packets) {
            if (const T* found = packet.As<T>())
                return *found;
        }
        ADD_FAILURE() << "no " << engine::RecordOf<T>().Name();
        return none;
    }
    std::vector<int> IDs() const
    {
        std::vector<int> ids;
        for (const PacketData& packet : packets)
            ids.push_back(static_cast<int>(packet.meta->PacketID));
        return ids;
    }

    void HandlePacket(const PacketData& packet) override
    {
        // Kept before the client acts on it.
        packets.push_back(packet);
        CNetworkManager::HandlePacket(packet);
    }
};
