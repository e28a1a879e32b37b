#pragma once

#include "engine/DateTime.h"
#include "engine/Event.h"
#include "net/orders/EOrderID.h"
#include "net/orders/INetOrder.h"
#include "net/orders/NetOrderSource.h"
#include "net/packets/EErrorCode.h"
#include "services/ELoginAuth.h"

#include <cstdint>
#include <initializer_list>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Tarnwick {

struct UserCacheInitData;

}

namespace Tarnwick::Network {

namespace OrderListen {

struct CNoticeUnlockContents;
struct CUserDeltaAccountLevel;

}

struct AnswerRule;

// The order layer. Orders become packets to the game server; each packet from it becomes a result for the one listener.
// Start-up makes it for the login; it lives as long as the process. Asking for a service that the source lacked throws.
class ServerNetOrderManager final : public INetOrder
{
public:
    explicit ServerNetOrderManager(const NetOrderSource& source);
    ~ServerNetOrderManager() override;

    void RegisterListener(IOrderResponseListener* listener) override { m_listener = listener; }
    engine::Task<bool> SendOrder(std::shared_ptr<const IOrderData> order) override;
    engine::Task<bool> AskForResult(std::shared_ptr<const IOrderData> order) override;
    void OnApplicationPause(bool pauseStatus, bool isInGame) override;
    void RunAds(std::function<void(EAdTryResult)> callback) override;
    ILogHandler& Logger() override { return *m_Logger; }
    IFirebaseHandler& FireBase() override;
    CNetworkManager& ServerNet() override { return m_serverNet; }
    IIAPHandler& IAP() override;
    void RunHttpRequest(std::string url, std::function<void(std::string)> callback) override;
    void StartHeartBeat() override;
    void CancelHeartBeatTask() override;

private:
    static constexpr int TRY_COUNT_LIMIT = 3;        // sends of one login
    static constexpr int DelayTimeHeartBeat = 60000; // milliseconds of scaled frame time

    struct Outcome
    {
        bool isAnswered = false; // then the order is never sent again: the server would carry it out twice
        bool isWhole = false;    // all that was sent in return has been handled
        bool isEnded = false;    // a result of the order among it

        bool IsFlawless() const { return isWhole && isEnded; }
    };

    struct OrderUnderWay
    {
        EOrderID kind; // None: a heartbeat
        bool isEnded = false;
        engine::CancellationSource isUnwanted = {};
    };

    // One that is not answered yet.
    struct NumberedOrder
    {
        std::weak_ptr<const IOrderData> order; // whoever may send it again keeps it
        std::int64_t number;
    };

    bool ingGetUserInfo() const { return m_ingObjGetUserInfo; }
    void ProecessReconnect(bool pauseStatus, bool isInGame);
    engine::Task<> SendHeartBeatTask(engine::CancellationToken token);
    engine::Task<> SendHeartBeat();
    void FinishHeartBeatTask();

    // Orders out. The processors that only make a packet are in OrderRequests.cpp.
    engine::Task<bool> ProcessRequest(std::shared_ptr<const IOrderData> order);
    engine::Task<bool> ProcessUserLogin(std::shared_ptr<const IOrderData> order);
    engine::Task<bool> ProcessGetUserInfo(std::shared_ptr<const IOrderData> order);
    engine::Task<bool> ProcessLinkAuth(ELoginAuth auth);
    engine::Task<bool> ProcessUnlinkAuth();
    engine::Task<bool> ProcessLogOut(ELoginAuth nextLoginAuth);
    engine::Task<Outcome> SendRequest(std::shared_ptr<const IOrderData> order, bool onlyAsks = false);
    // The same until it is answered.
    std::int64_t NumberOf(const std::shared_ptr<const IOrderData>& order);
    void EndLostOrder(EOrderID kind);

    // Results in
    void ReceivePacket(const std::shared_ptr<IOrderData>& record);
    void ReceiveAnswer(const AnswerRule& rule, Shared::EErrorCode code, const std::shared_ptr<IOrderData>& record);
    // A refusal need not repeat what was asked: which of these orders it answers is told by the one under way. None
    // for a success, and when none of them is.
    std::optional<EOrderID> RefusedOrder(Shared::EErrorCode code, std::initializer_list<EOrderID> kinds) const;
    void TryShotDelayOrder();

    void Subscribe();
    // One function for each topic, in the file of its name; PacketHandling.h has the templates.
    void SubscribeAccount();
    void SubscribeStages();
    void SubscribeItems();
    void SubscribeCharacters();
    void SubscribeShop();
    void SubscribeQuests();
    void SubscribeMail();
    void SubscribeEvents();
    void SubscribeBossChallenge();
    void SubscribeGuild();
    void SubscribeCheats();

    template <class Packet, class Handler>
    void Handle(std::string_view name, engine::Event<const Packet&>& event, Handler handler);
    template <class Result, class Answer, class Fill>
    void HandleAnswer(std::string_view name, engine::Event<const Answer&>& event, AnswerRule rule, Fill fill);
    template <class Result, class Answer>
    void HandleAnswer(std::string_view name, engine::Event<const Answer&>& event, AnswerRule rule);
    template <class Result, class Answer, class Fill>
    void HandleGuildAnswer(std::string_view name, engine::Event<const Answer&>& event, Fill fill);
    template <class Result, class Answer>
    void HandleGuildAnswer(std::string_view name, engine::Event<const Answer&>& event);
    template <class Result, class Notice, class Gather, class Fill>
    void ReceiveNotice(const Notice& notice, Gather gather, Fill fill);
    template <class Result, class Notice, class Gather, class Fill>
    void HandleNotice(std::string_view name, engine::Event<const Notice&>& event, Gather gather, Fill fill);
    template <class Notice, class Convert, class Section, class Result, class Part>
    void HandleSection(std::string_view name, engine::Event<const Notice&>& event, Convert convert,
                       Section UserCacheInitData::* section, Part Result::* part);
    template <class Result, class Notice, class Fill>
    void HandleUpdate(std::string_view name, engine::Event<const Notice&>& event, Fill fill);
    template <class Notice, class Gather>
    void HandleLoginNotice(std::string_view name, engine::Event<const Notice&>& event, Gather gather);

    CNetworkManager& m_serverNet;
    std::shared_ptr<IAdHandler> m_Ads;
    std::shared_ptr<IFirebaseHandler> m_firebase;
    std::shared_ptr<IIAPHandler> m_IAP;
    std::unique_ptr<ILogHandler> m_Logger;
    IOrderResponseListener* m_listener = nullptr;
    std::vector<engine::Subscription> m_subscriptions;
    std::vector<std::weak_ptr<OrderUnderWay>> m_ordersUnderWay;
    std::vector<NumberedOrder> m_numberedOrders;
    std::int64_t m_sends = 0;
    std::int64_t m_heartBeat = 0; // the number of one that is not answered yet

    // From the order for the player's state until its successful answer, the notices go into one record.
    bool m_ingObjGetUserInfo = false;
    std::unique_ptr<UserCacheInitData> m_initUserData;

    // These wait for the result that they belong to.
    std::shared_ptr<OrderListen::CUserDeltaAccountLevel> m_delayOrderAccountLevel;
    std::shared_ptr<OrderListen::CNoticeUnlockContents> m_delayOrderUnlockContents;

    engine::DateTime m_PauseDataTime;
    std::optional<engine::CancellationSource> m_CancellationHeartBeatTokenSource;
};

}
