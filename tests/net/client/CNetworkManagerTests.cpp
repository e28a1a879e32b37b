/*
 * Runs the network managers against real HTTP servers on loopback. A test sets respond to choose
 * the answers and sends packets through the manager; the server's threads record what arrives,
 * while listeners note in steps and failures what the game would hear. The tests then compare both
 * sides: which packets were delivered and in what order, how often a request went out, over which
 * connection and with which cookies. Waiting is done by running the manual clock until a condition
 * holds, because the sends of CNetworkManager are tasks.
 */
#include "engine/Error.h"
#include "engine/formats/Base64.h"
#include "engine/net/HttpConnection.h"
#include "engine/net/HttpServer.h"
#include "net/client/CExtensionMethod.h"
#include "net/client/CGenericNetworkManager.h"
#include "net/client/CMessage.h"
#include "net/client/CNetworkManager.h"
#include "net/client/LogManager.h"
#include "net/packets/AccountPackets.h"
#include "net/packets/ItemPackets.h"
#include "net/packets/PacketIDs.h"
#include "net/packets/ShopPackets.h"
#include "net/packets/SystemPackets.h"
#include "support/Gate.h"
#include "support/ManualClock.h"
#include "support/TemporaryDevice.h"
#include "support/TestCertificate.h"
#include "support/TestLog.h"

#include <gmock/gmock.h>

#include <mutex>

using namespace Ostrafell::Wirestead::NetworkCommon;
using namespace Tarnwick;
using namespace Tarnwick::Packet;
using engine::HttpServerAnswer;
using engine::HttpServerRequest;
using testing::AllOf;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;

namespace {

// What a test wants to know about one request, kept after the request itself is gone.
struct Received
{
    EPacketID packetID;
    std::string cookies;
    int connection; // numbered by the server
};

using Cookies = std::vector<std::string>;

// Builds what the game server sends: the messages packed into one bulk message, as Base64 text.
// Without messages the bulk is empty, which still counts as a successful answer. Each cookie gets
// a header of its own.
HttpServerAnswer AnswerOf(const std::vector<CMessage>& messages, const Cookies& cookies = {})
{
    S2CSystemPacketData::CBulkMessageResponse bulk;
    for (const CMessage& message : messages)
        bulk.BulkMessageDataList.push_back(message.ToArray());
    HttpServerAnswer answer{.body = engine::ToBase64(CMessage::Of(bulk).ToArray())};
    for (const std::string& cookie : cookies)
        answer.headers.emplace_back("Set-Cookie", cookie);
    return answer;
}

// A message whose body cannot be read.
CMessage Spoiled(EPacketID packetID)
{
    // The header promises a body of one byte, and 0xFF is a number that breaks off. Only the two
    // low bytes of the ID are written, so it must be below 65536.
    const auto id = static_cast<std::uint32_t>(packetID);
    return CMessage(std::vector<std::uint8_t>{static_cast<std::uint8_t>(id), static_cast<std::uint8_t>(id >> 8), 0, 0,
                                              0, 1, 0, 0, 0, 0xFF});
}

// The network manager and a server on loopback whose answers the test writes.
struct NetworkTest : testing::Test
{
    ManualClock clock;
    std::vector<std::string> steps; // what the game hears, in order
    std::vector<std::string> failures;

    std::mutex mutex; // guards what the server's threads use
    std::vector<Received> received;
    // Gets the number of the request, counted from 1 since the test began. Returning nullopt
    // closes the connection without an answer. The mutex does not guard this function itself, so
    // replace it only while no request is under way.
    std::function<std::optional<HttpServerAnswer>(const HttpServerRequest& request, int count)> respond =
        [](const HttpServerRequest&, int) { return AnswerOf({}); };
    const engine::HttpServer::Handler handler = [this](const HttpServerRequest& request) {
        std::unique_lock lock(mutex);
        received.push_back({CExtensionMethod::ToMessage(request.body).PacketID, std::string(request.Header("Cookie")),
                            request.connection});
        const auto count = static_cast<int>(received.size());
        // The lock is released before answering, because respond may block, as it does with the
        // gate. Held any longer, it would stop the other requests and Arrived as well.
        lock.unlock();
        return respond(request, count);
    };
    // Declared after everything its handler touches, so that it is destroyed before the mutex, the
    // list and respond.
    engine::HttpServer server{handler};

    // One instance serves all tests of the process, so the constructor has to point it at the
    // server of the current test. The subscriptions end with the fixture.
    CNetworkManager& network = CNetworkManager::Instance();
    engine::Subscription failure = network.ExceptionNotified().Subscribe(
        [this](const std::exception& exception) { failures.push_back(exception.what()); });
    engine::Subscription money = network.NotifyMoneyInfoEventHandler.Subscribe(
        [this](const GS2CPacketData::CNotifyMoneyInfo& info) { steps.push_back("gold " + std::to_string(info.Gold)); });

    NetworkTest() { EXPECT_TRUE(network.InitNetClient(EServerGroupType::Dev, server.Address() + "/Message")); }

    // The request's order of arrival is its place in the list.
    std::vector<Received> Arrived()
    {
        const std::lock_guard lock(mutex);
        return received;
    }

    // Adds the result as a step once the exchange has ended. The name is taken by value because
    // the coroutine may still need it after the caller has returned.
    engine::Task<> Record(engine::Task<ESendResult> sending, std::string name)
    {
        // Indexed with the value of ESendResult, so the texts must stay in the order of the enum.
        static constexpr const char* Names[] = {"no answer", "failures", "success"};
        const ESendResult result = co_await sending;
        steps.push_back(name + Names[static_cast<int>(result)]);
    }
    // Begins an exchange and does not wait for it. The name is put before the result, so that
    // exchanges running at the same time can be told apart.
    void Start(PacketReference packet, const std::string& name = "")
    {
        Record(network.SendPacketAsync(packet), name).Forget();
    }
    // Everything that was heard until the exchange ended.
    std::vector<std::string> Send(PacketReference packet = C2GSPacketData::CHeartBeatRequest())
    {
        steps.clear();
        bool isDone = false;
        // Captures nothing: a coroutine keeps its parameters in its frame, but not the captures of
        // its lambda. The references stay valid because Send waits for isDone before it returns.
        const auto wait = [](NetworkTest& test, PacketReference sent, bool& done) -> engine::Task<> {
            co_await test.Record(test.network.SendPacketAsync(sent), "");
            // Set only after Record has added the result, which makes the result the last step
            // that Send returns.
            done = true;
        };
        wait(*this, packet, isDone).Forget();
        clock.RunUntil([&] { return isDone; });
        return steps;
    }
};

const CMessage gold5 = CMessage::Of(GS2CPacketData::CNotifyMoneyInfo{.Gold = 5});
const CMessage gold6 = CMessage::Of(GS2CPacketData::CNotifyMoneyInfo{.Gold = 6});

TEST_F(NetworkTest, EachPacketOfAnAnswerIsHandledOnItsOwn)
{
    // Subscribed after the fixture's own listener, so every gold packet must give two steps in
    // this order.
    const engine::Subscription second = network.NotifyMoneyInfoEventHandler.Subscribe(
        [this](const GS2CPacketData::CNotifyMoneyInfo&) { steps.push_back("second"); });
    const engine::Subscription purchase = network.PurchaseProductResponseEventHandler.Subscribe(
        [](const GS2CPacketData::CPurchaseProductResponse&) { throw engine::Error("unknown product"); });
    respond = [](const HttpServerRequest&, int count) {
        const CMessage notForClients = CMessage::Of(C2GSPacketData::CHeartBeatRequest());
        // A packet meant for the server and an unknown ID are passed over without a failure, even
        // though the body of the unknown one is unreadable. The gold after them must still arrive.
        if (count == 1)
            return AnswerOf({gold5, notForClients, Spoiled(EPacketID{2144}), gold6});
        // Here a known packet cannot be read and a listener throws. Both are reported and the
        // result becomes failures, but the gold behind them is still delivered.
        if (count == 2)
            return AnswerOf({gold5, Spoiled(GS2CPacket::NotifyShopProductListInfo),
                             CMessage::Of(GS2CPacketData::CPurchaseProductResponse()), gold6});
        // A message that is not wrapped in a bulk is accepted too.
        return HttpServerAnswer{.body = engine::ToBase64(gold5.ToArray())};
    };
    EXPECT_THAT(Send(), ElementsAre("gold 5", "second", "gold 6", "second", "success"));
    EXPECT_THAT(failures, IsEmpty());

    EXPECT_THAT(Send(), ElementsAre("gold 5", "second", "gold 6", "second", "failures"));
    EXPECT_THAT(failures, ElementsAre(HasSubstr("CNotifyShopProductListInfo"), "unknown product"));

    EXPECT_THAT(Send(), ElementsAre("gold 5", "second", "success"));
    // Removes the listeners although their subscription objects still exist, so only the result is
    // left to hear.
    network.ResetAllEventMethods();
    EXPECT_THAT(Send(), ElementsAre("success"));
}

TEST_F(NetworkTest, OnlyAnAnswerThatCannotBeReadIsNone)
{
    // This text is a good answer by itself. With status 500 it must fail because of the status
    // alone.
    const std::string whole = AnswerOf({gold5}).body;
    // No answer at all, a bad status, an empty body, a body that is not Base64, and half a
    // message. The last is cut at a multiple of four characters, so it still decodes and fails
    // only when the message is read.
    const std::vector<std::optional<HttpServerAnswer>> answers{
        std::nullopt,
        HttpServerAnswer{.status = 500, .body = whole},
        HttpServerAnswer{.body = ""},
        HttpServerAnswer{.body = "<html>"},
        HttpServerAnswer{.body = whole.substr(0, whole.size() / 8 * 4)},
    };
    respond = [&](const HttpServerRequest&, int count) { return answers[count - 1]; };
    for (std::size_t sends = 1; sends <= answers.size(); ++sends) {
        EXPECT_THAT(Send(), ElementsAre("no answer"));
        EXPECT_EQ(failures.size(), sends);
        // One request for each send shows that none of these cases makes the manager try again.
        EXPECT_EQ(Arrived().size(), sends);
    }

    // Overtaken by newer requests, which is no failure.
    respond = [](const HttpServerRequest&, int) { return HttpServerAnswer{.status = 409}; };
    // Status 409 gives the same result as the failures above, but the count of failures stays at
    // five.
    EXPECT_THAT(Send(), ElementsAre("no answer"));
    EXPECT_EQ(failures.size(), answers.size());

    // The bulk itself was there: its server has acted.
    respond = [](const HttpServerRequest&, int) {
        return HttpServerAnswer{.body = engine::ToBase64(Spoiled(S2CSystemPacket::BulkPacketResponse).ToArray())};
    };
    // The result must differ from no answer, or a caller could send the packet again although the
    // server has already handled it.
    EXPECT_THAT(Send(), ElementsAre("failures"));

    // Nor does a failing listener of failures make an answered packet look unanswered.
    const engine::Subscription failing =
        network.ExceptionNotified().Subscribe([](const std::exception&) { throw engine::Error("again"); });
    // The listener that throws is called while a failure is being reported. Its own error must not
    // change the result, and leaves one fault to collect.
    EXPECT_THAT(Send(), ElementsAre("failures"));
    EXPECT_THAT(TakeFaults("A failure could not be reported"), testing::SizeIs(1));
}

TEST_F(NetworkTest, APacketGoesOutOnceWhenAKeptConnectionClosesWithoutAnAnswer)
{
    // The first answer leaves an open connection behind. Each later request is received and then
    // dropped, so the client cannot know whether the server acted on it.
    respond = [](const HttpServerRequest&, int count) {
        return count == 1 ? std::optional(AnswerOf({})) : std::nullopt;
    };
    EXPECT_THAT(Send(), ElementsAre("success"));
    // Sending the login again on a new connection could run it twice, so the server must see two
    // requests in total and not three.
    EXPECT_THAT(Send(C2GSPacketData::CLoginRequest()), ElementsAre("no answer"));
    EXPECT_EQ(Arrived().size(), 2u);

    // Log packets are tried three times, and no more than once with an answer.
    LogManager logs(network);
    logs.ProcessSendLog(C2GSPacketData::CUserLogRequest{"{}"});
    // One failure comes from the login above and three from the tries of the log packet.
    clock.RunUntil([&] { return failures.size() == 4; });
    // The reply to the log cannot be read, but it is an answer, so the log must not be sent again.
    // The gold behind it shows when the answer has been handled.
    respond = [](const HttpServerRequest&, int) { return AnswerOf({Spoiled(GS2CPacket::UserLogResponse), gold5}); };
    logs.ProcessSendLog(C2GSPacketData::CUserLogRequest{"{}"});
    clock.RunUntil([&] { return steps.back() == "gold 5"; });
    // Leaves time for a wrong further try to show up. The count is then 2 requests from before, 3
    // tries and 1 answered log, which makes 6.
    clock.RunFrames(10);
    EXPECT_EQ(Arrived().size(), 6u);
    EXPECT_EQ(Arrived().back().packetID, C2GSPacket::UserLogRequest);
}

TEST_F(NetworkTest, TheServerLearnsWhoIsThereWhenItAsks)
{
    respond = [](const HttpServerRequest&, int) {
        GS2CPacketData::CLoginResponse login;
        login.ErrorCode = Shared::EErrorCode::COMMON_BAN_USER;
        login.UserID = 1;
        login.CountryCode = "XX";
        const CMessage refused = CMessage::Of(login);
        // The refused login is built first but sent last. If the manager took over its values,
        // they would replace those of the accepted one and the country would be XX.
        login = {};
        login.UserID = 123;
        login.DeviceSyncID = 45;
        login.CountryCode = "KR";
        login.AdminNoticeWebApiURL = "https://notices.example/";
        return AnswerOf({CMessage::Of(login), refused}, {"AWSALB=balance; path=/", ".AspNetCore.Session=first"});
    };
    EXPECT_THAT(Send(C2GSPacketData::CLoginRequest()), ElementsAre("success"));
    EXPECT_EQ(network.CountryCode, "KR");
    EXPECT_EQ(network.AdminNoticeWebApiURL, "https://notices.example/");

    respond = [](const HttpServerRequest&, int count) {
        // Only the second request gets status 511, with which the server asks who is there. The
        // client must repeat the packet by itself, so that the caller sees nothing but a success.
        return count == 2 ? HttpServerAnswer{.status = 511} : AnswerOf({gold5}, {".AspNetCore.Session=second"});
    };
    EXPECT_THAT(Send(), ElementsAre("gold 5", "success"));
    EXPECT_THAT(Send(), ElementsAre("gold 5", "success"));
    std::vector<Received> arrived = Arrived();
    ASSERT_EQ(arrived.size(), 4u);
    const auto isKnown = AllOf(HasSubstr("UserID=123"), HasSubstr("DeviceSyncID=45"));
    // In order: the heartbeat with the session alone, the same one repeated with the IDs from the
    // login, and the next heartbeat, which has the new session and needs no IDs.
    EXPECT_THAT(arrived[1].cookies, AllOf(HasSubstr("AWSALB=balance"), HasSubstr("Session=first"), Not(isKnown)));
    EXPECT_THAT(arrived[2].cookies, AllOf(HasSubstr("AWSALB=balance"), HasSubstr("Session=first"), isKnown));
    EXPECT_THAT(arrived[3].cookies, AllOf(HasSubstr("Session=second"), Not(HasSubstr("UserID"))));

    // It stops asking after five times.
    EXPECT_THAT(failures, IsEmpty());
    respond = [](const HttpServerRequest&, int) { return HttpServerAnswer{.status = 511}; };
    EXPECT_THAT(Send(), ElementsAre("no answer"));
    EXPECT_THAT(failures, ElementsAre("Exceed tryAuthenCnt"));
    arrived = Arrived();
    // Four requests came before. This send adds the first try and five repeats, which makes 10,
    // and giving up is reported once.
    ASSERT_EQ(arrived.size(), 10u);
    EXPECT_THAT(arrived[4].cookies, Not(isKnown));
    for (std::size_t resend = 5; resend < arrived.size(); ++resend)
        EXPECT_THAT(arrived[resend].cookies, isKnown);
}

TEST_F(NetworkTest, OverHttpsOnlyATrustedServerIsToldAnything)
{
    // Made out for the server's address but trusted by nobody yet, so the first half of the test
    // fails on trust and not on the name.
    const TestCertificate own = TestCertificate::Make("IP:127.0.0.1");
    engine::HttpServerSettings settings{.certificate = own.certificate, .privateKey = own.privateKey};
    // Optional so that the server can be torn down and started again at the end of the test.
    std::optional<engine::HttpServer> secure(std::in_place, handler, settings);
    const std::string address = secure->Address() + "/Message";
    const engine::HttpServer frontEnd(
        [&](const HttpServerRequest&) {
            return HttpServerAnswer{.body = R"({"ServerConnectionURL":")" + address + "\"}"};
        },
        settings);
    std::optional<CFrontEndResponseInfo> response;
    ASSERT_TRUE(network.Initialize(frontEnd.Address() + "/CheckClient", EStoreType::Google, false));
    EXPECT_FALSE(network.TryCheckFrontEnd(response));
    ASSERT_TRUE(network.InitNetClient(EServerGroupType::Dev, address));
    EXPECT_THAT(Send(), ElementsAre("no answer"));
    // One failure is from the front end and one from the message server.
    EXPECT_THAT(failures, ElementsAre(HasSubstr("certificate"), HasSubstr("certificate")));
    // Plain HTTP is refused for a host that is not on loopback, while the fixture's own server may
    // use it.
    EXPECT_FALSE(network.InitNetClient(EServerGroupType::Dev, "http://game.example/Message"));
    EXPECT_THAT(failures, testing::Contains(HasSubstr("loopback")));
    // The front end here does not record its requests, so this speaks for the message server: no
    // packet was handed to it before its certificate was trusted.
    EXPECT_THAT(Arrived(), IsEmpty());

    const TemporaryDevice device;
    device.WriteContent("authority.pem", own.certificate);
    // From here on the same addresses must work, with nothing changed but the trust.
    engine::HttpConnection::TrustCertificates(device.ContentFolder() / "authority.pem");
    ASSERT_TRUE(network.TryCheckFrontEnd(response));
    respond = [](const HttpServerRequest&, int count) -> std::optional<HttpServerAnswer> {
        // Request 4 is received and dropped without an answer, and request 5 has to recover from
        // that.
        if (count == 4)
            return std::nullopt;
        return AnswerOf({gold5}, {".AspNetCore.Session=s; path=/; secure; samesite=lax; httponly",
                                  "AWSALB=" + std::to_string(count) + "; Path=/; Secure"});
    };
    for (const char* const result : {"success", "success", "success", "no answer", "success"})
        EXPECT_EQ(Send().back(), result);
    const std::vector<Received> arrived = Arrived();
    ASSERT_EQ(arrived.size(), 5u);
    // The comparison starts with the second request, because the first answer sets the session and
    // a new session brings a new connection.
    EXPECT_EQ(arrived[3].connection, arrived[1].connection);
    // What the server sets replaces what the connection began with.
    EXPECT_THAT(arrived[2].cookies, AllOf(HasSubstr("Session=s"), HasSubstr("AWSALB=2"), Not(HasSubstr("AWSALB=1"))));

    // A connection that was closed while idle costs no try.
    settings.port = secure->Port();
    // The port is fixed to the one in use, so the address stays the same. The old server is
    // destroyed before the new one is made, which closes the connection that request 5 left idle.
    secure.emplace(handler, settings);
    EXPECT_THAT(Send(), ElementsAre("gold 5", "success"));
}

TEST_F(NetworkTest, EveryAnswerCountsForTheSessionAndTheClock)
{
    const engine::DateTime serverTime(2030, 1, 2);
    const std::string ticks = "ServerTime=" + std::to_string(serverTime.Ticks());
    // Sends one packet, answered with this status and these cookies, and returns how far the clock
    // moved meanwhile. The lambda copies both values because respond outlives this call.
    const auto sendAt = [&](int status, Cookies cookies) {
        respond = [status, cookies](const HttpServerRequest&, int) {
            HttpServerAnswer answer = AnswerOf({}, cookies);
            answer.status = status;
            return answer;
        };
        const std::int64_t begin = engine::Clock::Ticks();
        Send();
        return engine::TimeSpan(engine::Clock::Ticks() - begin);
    };
    // Before a server has told its time, the clock of the device stands in for it.
    EXPECT_EQ(network.ServerTime(), engine::Clock::UtcNow());
    EXPECT_EQ(CNetworkManager::Instance().ServerTime(), network.ServerTime());

    // Half of the way there and back, without the server's own time.
    const engine::TimeSpan way = sendAt(500, {"HandledTicks=100000", ticks + "; path=/", ".AspNetCore.Session=a"});
    const engine::DateTime told = network.ServerTime();
    // HandledTicks of 100000 are 0.01 seconds. Were the whole way 0.05 seconds, the server's time
    // would be moved on by (0.05 - 0.01) / 2 = 0.02.
    EXPECT_NEAR((told - serverTime).TotalSeconds(), (way.TotalSeconds() - 0.01) / 2, 0.001);
    clock.Advance(60);
    EXPECT_EQ(network.ServerTime(), told + engine::TimeSpan::FromMinutes(1));
    // Sets the device's clock far back. The time passed since the answer would be negative and
    // counts as zero, so the server time stops at what was told. This also keeps it fixed for the
    // exact comparisons below.
    clock.SetUtcNow(engine::DateTime(2001, 1, 1));
    EXPECT_EQ(network.ServerTime(), told);

    // What is no time changes nothing, and does not fail the exchange.
    for (const char* const cookie : {"ServerTime=", "ServerTime=soon", "ServerTime=3155378976000000000",
                                     "ServerTime=99999999999999999999", "servertime=1"}) {
        sendAt(200, {cookie});
        EXPECT_THAT(steps, ElementsAre("success"));
        EXPECT_EQ(network.ServerTime(), told) << cookie;
    }
    // More handling than way.
    sendAt(200, {ticks, "HandledTicks=9223372036854775807"});
    EXPECT_EQ(network.ServerTime(), serverTime);
    clock.Advance(60);
    EXPECT_EQ(network.ServerTime(), serverTime + engine::TimeSpan::FromMinutes(1)) << "counted from the newest answer";

    // A connection stays open until the session is another one.
    sendAt(200, {".AspNetCore.Session=a"});
    // A tab inside the value makes this cookie unfit to be sent. It must not spoil the next
    // request, which still has to carry the new session.
    sendAt(200, {"AWSALB=cannot\tbe sent", ".AspNetCore.Session=b"});
    sendAt(200, {});
    const std::vector<Received> arrived = Arrived();
    // The last request but one went out before its answer named session b, so it still used the
    // old connection. Naming session a once more had changed nothing.
    EXPECT_EQ(arrived[1].connection, arrived[arrived.size() - 2].connection);
    EXPECT_NE(arrived.back().connection, arrived[1].connection);
    EXPECT_THAT(arrived.back().cookies, HasSubstr("Session=b"));
}

TEST_F(NetworkTest, ExchangesRunSideBySideAndANewSessionEndsNone)
{
    Gate gate;
    // The first answer is held back on its server thread until the gate opens, while later
    // requests are answered at once.
    respond = [&](const HttpServerRequest& request, int count) {
        if (count == 1)
            gate.Wait(request);
        return AnswerOf({count == 1 ? gold5 : gold6}, {".AspNetCore.Session=" + std::to_string(count)});
    };
    Start(C2GSPacketData::CPurchaseProductRequest(), "purchase: ");
    // The purchase must have reached the server before the next send, or the heartbeat could
    // become request 1 and be the one that waits.
    clock.RunUntil([&] { return Arrived().size() == 1; });
    EXPECT_THAT(Send(), ElementsAre("gold 6", "success"));
    gate.Open();
    // Send cleared the list before its own two steps, and the late purchase adds its gold and its
    // result.
    clock.RunUntil([&] { return steps.size() == 4; });
    EXPECT_THAT(steps, ElementsAre("gold 6", "success", "gold 5", "purchase: success"));
    EXPECT_THAT(failures, IsEmpty());
    // The late answer set session 1 after the heartbeat had brought session 2. This request
    // carries what the manager kept, and its own answer comes too late to matter.
    Send();
    EXPECT_THAT(Arrived().back().cookies, HasSubstr("Session=2")) << "a late answer brings back no earlier session";
}

TEST_F(NetworkTest, AListenerSendsFromWithinTheDelivery)
{
    // Later answers hold no gold. Otherwise each of them would call the listener again and the
    // sending would never end.
    respond = [](const HttpServerRequest&, int count) {
        return AnswerOf(count == 1 ? std::vector{gold5, gold6} : std::vector<CMessage>());
    };
    const engine::Subscription next =
        network.NotifyMoneyInfoEventHandler.Subscribe([this](const GS2CPacketData::CNotifyMoneyInfo& info) {
            Start(C2GSPacketData::CHeartBeatRequest(), "after " + std::to_string(info.Gold) + ": ");
            steps.push_back("sent");
        });
    // Sending from a listener must neither block nor disturb the delivery: both gold packets and
    // the outer result come before any result of the inner sends.
    EXPECT_THAT(Send(), ElementsAre("gold 5", "sent", "gold 6", "sent", "success"));
    clock.RunUntil([&] { return steps.size() == 7; });
    // The two inner exchanges run at the same time, so their order is left open.
    EXPECT_THAT(steps, testing::IsSupersetOf({"after 5: success", "after 6: success"}));
}

TEST_F(NetworkTest, SetUpThatCannotWorkIsRefused)
{
    // The address has no scheme. The cause is reported first, then the step that failed because of
    // it.
    EXPECT_FALSE(network.InitNetClient(EServerGroupType::QA, "game.example/Message"));
    EXPECT_THAT(failures, ElementsAre(HasSubstr("game.example"), "Failed m_NetClient.Initialize()"));
    EXPECT_THAT(Send(), ElementsAre("success")); // the earlier server

    EXPECT_FALSE(network.Initialize("CheckClient", EStoreType::Google, false));
    // With no store there is no version to choose, so the call is refused although the address is
    // good.
    EXPECT_FALSE(network.Initialize(server.Address(), EStoreType::None, false));
    EXPECT_EQ(failures.back(), "versionType is null");
    EXPECT_TRUE(network.Initialize(server.Address(), EStoreType::Apple, false));
    EXPECT_EQ(network.BuildVersion->ToString(), "1.8.0");
    // A version text that cannot be read does not refuse the set-up; it only leaves the build
    // version empty.
    EXPECT_TRUE(network.Initialize(server.Address(), EStoreType::Apple, false, "new"));
    EXPECT_FALSE(network.BuildVersion);
}

TEST_F(NetworkTest, TheGenericManagerNeedsNoMainLoop)
{
    respond = [](const HttpServerRequest&, int count) {
        return count == 1 ? AnswerOf({gold5, gold6}) : HttpServerAnswer{.status = 404};
    };
    auto& generic = Ostrafell::Wirestead::NetworkClient::CGenericNetworkManager::Instance();
    // This manager hands out whole packets with their IDs instead of having an event for each
    // type.
    const engine::Subscription packets =
        generic.ReceivedPacketNotified().Subscribe([this](EPacketID packetID, const PacketData& packet) {
            EXPECT_EQ(packetID, GS2CPacket::NotifyMoneyInfo);
            steps.push_back("packet " + std::to_string(packet.As<GS2CPacketData::CNotifyMoneyInfo>()->Gold));
        });
    ASSERT_TRUE(generic.InitNetClient(EServerGroupType::Dev, server.Address()));
    // Blocks until the exchange is over and calls the listener before it returns. The clock is
    // never run here, so a send that needed a main loop would hang.
    EXPECT_EQ(generic.SendPacket(C2GSPacketData::CHeartBeatRequest()), ESendResult::Success);
    EXPECT_THAT(steps, ElementsAre("packet 5", "packet 6"));
    EXPECT_EQ(generic.SendPacket(C2GSPacketData::CHeartBeatRequest()), ESendResult::NoAnswer);
}

}
