#pragma once

#include "net/client/CBuildVersion.h"
#include "net/client/FrontEndRecords.h"
#include "net/client/IContentsPacketHandler.h"
#include "net/client/INetClient.h"

#include <memory>
#include <optional>
#include <string>

namespace Ostrafell::Wirestead::NetworkCommon {

// What a program knows of its installation and its server, and the road there: first Initialize, then the front-end
// check, which connects the message client. Failures raise ExceptionNotified and answer false.
class NetworkManagerBase : public IContentsPacketHandler
{
public:
    EServerGroupType ServerGroupType{};
    EStoreType StoreType{};
    std::optional<CBuildVersion> BuildVersion;
    std::string CountryCode;
    bool IsStandAlone = false; // with a server on this device in place of the front end's

    engine::Event<const std::string&>& InformationNotified() { return m_NetClient->InformationNotified(); }
    engine::Event<const std::exception&>& ExceptionNotified() { return m_NetClient->ExceptionNotified(); }

    // Without a version text, the build's own version for the store.
    bool Initialize(const std::string& frontEndURL, EStoreType storeType, bool isStandAlone,
                    const std::string& buildVersionString = {});
    bool InitNetClient(EServerGroupType serverGroupType, const std::string& serverConnectionURL);

    // Blocks until the answer has come. True with whatever the front end answered, its refusals included; false and no
    // answer when there was none or its server's address is unusable.
    bool TryCheckFrontEnd(std::optional<CFrontEndResponseInfo>& responseInfo,
                          EServerGroupType forcedServerGroupType = EServerGroupType::None);

    // One exchange with the game server; see INetClient::SendPacket.
    engine::Task<ESendResult> SendPacketAsync(PacketReference packet) { return m_NetClient->SendPacket(packet); }

protected:
    // A developer is connected to the front end's server too, unless the program lets him choose one.
    explicit NetworkManagerBase(bool letsDevelopersChoose);

    INetClient& NetClient() { return *m_NetClient; }
    const INetClient& NetClient() const { return *m_NetClient; }

private:
    CFrontEndResponseInfo AskFrontEnd(EServerGroupType forcedServerGroupType) const;

    const bool m_letsDevelopersChoose;
    std::string m_FrontEndURL;
    std::unique_ptr<INetClient> m_NetClient;
};

}
