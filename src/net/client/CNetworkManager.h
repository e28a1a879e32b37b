#pragma once

#include "net/client/CSingleton.h"
#include "net/client/NetworkManagerBase.h"
#include "net/packets/PacketEvents.h"
#include "user/rules/IServerTime.h"

#include <optional>
#include <string>
#include <vector>

namespace Tarnwick {

namespace Shared {

struct CAdminNoticeInfo;

}

// The game's one gateway to its server. Start-up initialises it; the order layer sends through it and subscribes to its
// packet events; the game clock reads its time.
class CNetworkManager : public Ostrafell::Wirestead::NetworkCommon::CSingleton<CNetworkManager>,
                        public Ostrafell::Wirestead::NetworkCommon::NetworkManagerBase,
                        public Packet::GS2CPacketData::PacketEvents,
                        public IServerTime
{
public:
    CNetworkManager() : NetworkManagerBase(true) {}

    std::string AdminNoticeWebApiURL; // known from the login on

    engine::DateTime ServerTime() const override { return NetClient().ServerTime(); }

    // None after a failure, which raises ExceptionNotified; an empty list means that there are no notices.
    engine::Task<std::optional<std::vector<Shared::CAdminNoticeInfo>>> GetAdminNoticeList(std::string languageCode);

    // Takes every subscriber from every packet event.
    void ResetAllEventMethods();

    void HandlePacket(const Ostrafell::Wirestead::NetworkCommon::PacketData& packet) override;

private:
    void TakeLogin(const Packet::GS2CPacketData::CLoginResponse& login);
};

}
