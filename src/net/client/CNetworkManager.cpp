/*
 * Hands packets from the server to the subscribers of their events, and fetches the
 * administrators' notices over a connection of its own. A login answer is taken in before its
 * event is raised, so its subscribers already find the country code, the cookies and the notice
 * address in place. The notice request is built on that address and so has to come after a
 * successful login.
 */
#include "net/client/CNetworkManager.h"

#include "engine/Error.h"
#include "engine/formats/Json.h"
#include "engine/net/HttpConnection.h"
#include "engine/text/Format.h"
#include "net/client/CAdminNoticeInfo.h"
#include "net/client/CMessage.h"
#include "net/client/HttpStatusCodeException.h"
#include "net/packets/AccountPackets.h"
#include "net/packets/CPacketMethodManager.h"

namespace Tarnwick {

namespace NetworkCommon = Ostrafell::Wirestead::NetworkCommon;
using Packet::GS2CPacketData::CLoginResponse;
using Shared::CAdminNoticeInfo;

namespace {

struct AdminNoticeAnswer
{
    // Optional so that an answer without the list, which counts as a failure, can be told from one
    // with an empty list.
    std::optional<std::vector<CAdminNoticeInfo>> AdminNotices;
};
ENGINE_RECORD(AdminNoticeAnswer);

ENGINE_DESCRIBE(AdminNoticeAnswer, "AdminNoticeAnswer")
{
    ENGINE_MEMBERS(AdminNotices);
}

}

engine::Task<std::optional<std::vector<CAdminNoticeInfo>>> CNetworkManager::GetAdminNoticeList(std::string languageCode)
{
    try {
        const std::string address =
            engine::Format("{0}?storeType={1}&languageCode={2}", AdminNoticeWebApiURL, StoreType, languageCode);
        // Lives in the coroutine's frame and so outlasts the wait for the answer.
        engine::HttpConnection connection;
        const engine::HttpAnswer answer = co_await connection.Send({.address = address});
        NetworkCommon::CExtensionMethod::EnsureSuccessStatusCodeEx(answer, address);
        auto [notices] = engine::ReadJson<AdminNoticeAnswer>(answer.body);
        if (!notices)
            throw engine::Error("The notice service's answer has no AdminNotices");
        co_return std::move(notices);
    } catch (const std::exception& failure) {
        NetClient().OnException(failure);
    }
    co_return std::nullopt;
}

void CNetworkManager::ResetAllEventMethods()
{
    for (const NetworkCommon::CPacketMeta& packet : NetworkCommon::CPacketMethodManager::Packets()) {
        // The table may hold packets without an event, whose Method is null.
        if (packet.Method != nullptr)
            packet.Method->RemoveSubscribers(*this);
    }
}

void CNetworkManager::HandlePacket(const NetworkCommon::PacketData& packet)
{
    if (const auto* login = packet.As<CLoginResponse>())
        TakeLogin(*login);
    packet.meta->Method->Raise(*this, packet.packet.get());
}

void CNetworkManager::TakeLogin(const CLoginResponse& login)
{
    // A refused login leaves the country code, the cookies and the notice address as they were.
    if (login.ErrorCode != Shared::EErrorCode::SUCCESS)
        return;
    CountryCode = login.CountryCode;
    NetClient().AddAuthenCookie("UserID", std::to_string(login.UserID));
    NetClient().AddAuthenCookie("DeviceSyncID", std::to_string(login.DeviceSyncID));
    AdminNoticeWebApiURL = login.AdminNoticeWebApiURL;
}

}
