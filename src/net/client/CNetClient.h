#pragma once

#include "net/client/INetClient.h"

#include <cstdint>
#include <map>
#include <memory>
#include <vector>

namespace engine {

class HttpConnection;
struct HttpAnswer;
struct HttpRequest;

}

namespace Ostrafell::Wirestead::NetworkCommon {

class CMessage;

// Sends packets as HTTP posts of Base64 text and hands the answers to the packet handler, in the order of their
// packets. It carries the server's cookies from one connection to the next and its clock from one answer to the next.
class CNetClient : public INetClient
{
public:
    engine::Event<const std::string&>& InformationNotified() override { return m_InformationNotified; }
    engine::Event<const std::exception&>& ExceptionNotified() override { return m_ExceptionNotified; }
    engine::Event<EPacketID, const PacketData&>& ReceivedPacketNotified() override { return m_ReceivedPacketNotified; }

    engine::DateTime ServerTime() const override;

    bool Initialize(IContentsPacketHandler* packetMethodHandler, const std::string& serverURL) override;
    bool AddAuthenCookie(const std::string& name, const std::string& value) override;

    engine::Task<ESendResult> SendPacket(PacketReference packet) override;
    ESendResult SendPacketAndWait(PacketReference packet) override;

    void OnInformation(const std::string& message) override;
    void OnException(const std::exception& failure) override;

private:
    enum class EWaiting : std::uint8_t
    {
        OnMainLoop,
        Blocking // the coroutine never suspends
    };

    engine::Task<ESendResult> Send(PacketReference packet, EWaiting waiting);
    engine::Task<CMessage> ExchangeMessages(engine::HttpRequest request, EWaiting waiting);
    engine::Task<engine::HttpAnswer> Exchange(engine::HttpRequest request, bool isAuthenRequired, EWaiting waiting);

    std::shared_ptr<engine::HttpConnection> Connect(bool isAuthenRequired);
    // The time is that of the whole exchange, in ticks.
    void TakeCookies(const std::vector<std::string>& setCookies, std::int64_t exchange, std::int64_t exchangeTicks);

    // Deliver and Try are false when something failed, which has been reported.
    bool Deliver(const CMessage& answer);
    template <class Step>
    bool Try(Step step);
    void DeliverPacket(const CMessage& message);

    engine::Event<const std::string&> m_InformationNotified;
    engine::Event<const std::exception&> m_ExceptionNotified;
    engine::Event<EPacketID, const PacketData&> m_ReceivedPacketNotified;

    std::string m_ServerURL;
    IContentsPacketHandler* m_PacketMethodHandler = nullptr;

    engine::DateTime m_LastServerTime;
    engine::DateTime m_UpdateServerTime; // the device's time at that moment

    // Dropping it does not end the exchanges that use it.
    std::shared_ptr<engine::HttpConnection> m_HttpClient;
    std::map<std::string, std::string> m_AuthenCookieDic;
    std::map<std::string, std::string> m_CookieDic; // what a new connection begins with
    std::int64_t m_exchanges = 0;
    std::int64_t m_sessionExchange = 0; // which brought the session: late answers to earlier ones bring none
};

}
