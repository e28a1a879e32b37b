/*
 * Tests the JSON services that the game asks over HTTP: the front end, which tells it where to
 * connect, and the list of notices. One local server plays both and gives whatever answer a test
 * has stored, and it keeps the last request for comparison. Check and Notices store an answer, run
 * one query and return its outcome; errors gather in failures.
 */
#include "engine/net/HttpServer.h"
#include "net/client/CAdminNoticeInfo.h"
#include "net/client/CGenericNetworkManager.h"
#include "net/client/CNetworkManager.h"
#include "support/ManualClock.h"

#include <gmock/gmock.h>

#include <mutex>

using namespace Ostrafell::Wirestead::NetworkCommon;
using namespace Tarnwick;
using engine::HttpServerAnswer;
using engine::HttpServerRequest;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

// The front end and the notice service, which give one answer.
struct FrontEndTest : testing::Test
{
    ManualClock clock;
    std::vector<std::string> failures;

    std::mutex mutex; // guards what the server's threads use
    HttpServerAnswer answer;
    HttpServerRequest request;
    // Runs on a thread of the server, so the request is stored and the answer copied under the
    // lock. The server is declared after what it uses and is therefore destroyed first.
    engine::HttpServer server{[this](const HttpServerRequest& received) {
        const std::lock_guard lock(mutex);
        request = received;
        return answer;
    }};

    CNetworkManager& network = CNetworkManager::Instance();
    engine::Subscription failure = network.ExceptionNotified().Subscribe(
        [this](const std::exception& exception) { failures.push_back(exception.what()); });
    std::optional<CFrontEndResponseInfo> response;

    bool Check(const std::string& text, int status = 200)
    {
        {
            const std::lock_guard lock(mutex);
            answer = {.status = status, .body = text};
        }
        failures.clear();
        // Marks both values, so that a test can tell whether the call wrote them or left them
        // alone.
        network.CountryCode = "none";
        network.ServerGroupType = EServerGroupType::None;
        return network.TryCheckFrontEnd(response);
    }

    // "failed", or how many there are.
    std::string Notices(const std::string& text, int status = 200)
    {
        {
            const std::lock_guard lock(mutex);
            answer = {.status = status, .body = text};
        }
        // Being empty also means not finished. Both outcomes write some text, and the title is
        // added before the coroutine gives up control, so the loop below cannot see half a result.
        std::string result;
        // Takes references as parameters instead of captures. They stay valid because Notices
        // waits for the text.
        const auto fetch = [](CNetworkManager& manager, std::string& fetched) -> engine::Task<> {
            const auto notices = co_await manager.GetAdminNoticeList("en");
            fetched = notices ? std::to_string(notices->size()) : "failed";
            if (notices && !notices->empty())
                fetched += ' ' + notices->front().Title;
        };
        fetch(network, result).Forget();
        // Unlike Check, this helper does not clear failures, so they add up over several calls.
        clock.RunUntil([&] { return !result.empty(); });
        return result;
    }
};

TEST_F(FrontEndTest, TheAnswerDecidesWhereTheGameConnects)
{
    ASSERT_TRUE(network.Initialize(server.Address() + "/CheckClient", EStoreType::Google, false, "8.0"));
    ASSERT_TRUE(Check(R"({"ErrorCode":0,"ServerGroupType":"Release","CountryCode":"KR","MarketURL":null,
        "ServerConnectionURL":"https://game.example/Message","MaintenanceInfo":null,"IsDeveloper":false})"));
    EXPECT_EQ(request.path, "/CheckClient");
    // The version was given as 8.0 and is sent as 1.8.0. The store goes out as a number.
    EXPECT_EQ(request.body, R"({"StoreType":1,"BuildVersionString":"1.8.0","ForcedServerGroupType":0})");
    EXPECT_THAT(request.Header("Content-Type"), HasSubstr("application/json"));
    EXPECT_EQ(network.CountryCode, "KR");
    EXPECT_EQ(network.ServerGroupType, EServerGroupType::Release);
    EXPECT_FALSE(response->UpdatableAppInfo);

    // A developer picks the server.
    ASSERT_TRUE(Check(R"({"ErrorCode":0,"CountryCode":"KR","IsDeveloper":true,
        "ChoiceableServerConnctionURLDic":{"QA":"https://qa.example/","1":"https://dev.example/"}})"));
    EXPECT_EQ(network.CountryCode, "KR");
    // No group is taken over as long as the developer has not chosen.
    EXPECT_EQ(network.ServerGroupType, EServerGroupType::None);
    EXPECT_EQ(response->ChoiceableServerConnctionURLDic.at(EServerGroupType::Dev), "https://dev.example/");
    auto& generic = Ostrafell::Wirestead::NetworkClient::CGenericNetworkManager::Instance();
    // The server still gives the developer's answer. This manager cannot use it, because it lacks
    // a ServerConnectionURL.
    ASSERT_TRUE(generic.Initialize(server.Address(), EStoreType::Google, false));
    EXPECT_FALSE(generic.TryCheckFrontEnd(response)); // it wanted to connect at once

    // A refusal is an answer.
    ASSERT_TRUE(Check(R"({"ErrorCode":3,"CountryCode":"KR","MaintenanceInfo":
        {"StartTime":"2024-05-01T09:00:00Z","EndTime":"2024-05-01T10:30:00+00:00","Message":"soon"}})"));
    // The call succeeds and the caller finds the reason in the response. The country of a refusal
    // is not taken over, so the mark set by Check remains.
    EXPECT_EQ(response->ErrorCode, EFrontEndErrorCode::MAINTENANCE_TIME);
    EXPECT_EQ(response->MaintenanceInfo->EndTime, engine::DateTime(2024, 5, 1, 10, 30));
    EXPECT_EQ(network.CountryCode, "none");
    EXPECT_THAT(failures, IsEmpty());
}

TEST_F(FrontEndTest, EveryFailureIsAFailedTry)
{
    ASSERT_TRUE(network.Initialize(server.Address(), EStoreType::Google, false));
    // Both answers are well-formed and report no error. They fail only when the client is set up:
    // one address is no URL, the other is plain HTTP to a host beyond loopback.
    const std::string unusable = R"({"ErrorCode":0,"ServerConnectionURL":"nowhere"})";
    const std::string plain = R"({"ErrorCode":0,"ServerConnectionURL":"http://game.example/Message"})";
    for (const auto& [text, status, expected] : {std::tuple("{}", 503, "503"), std::tuple("<html>", 200, "JSON"),
                                                 std::tuple(unusable.c_str(), 200, "Failed InitNetClient()"),
                                                 std::tuple(plain.c_str(), 200, "Failed InitNetClient()")}) {
        EXPECT_FALSE(Check(text, status));
        // The response must be empty after a failed try, so a caller cannot go on with an older or
        // unusable one.
        EXPECT_FALSE(response);
        ASSERT_FALSE(failures.empty());
        EXPECT_THAT(failures.back(), HasSubstr(expected));
    }
    // Nothing is expected to listen on port 1, so the connection itself fails, and that must be
    // reported exactly once.
    ASSERT_TRUE(network.Initialize("http://127.0.0.1:1/", EStoreType::Google, false));
    EXPECT_FALSE(Check(""));
    EXPECT_EQ(failures.size(), 1u);

    // The address is just as unreachable, but with the last argument true the check succeeds and
    // sets its own country and group.
    ASSERT_TRUE(network.Initialize("http://127.0.0.1:1/", EStoreType::Google, true));
    EXPECT_TRUE(Check(""));
    EXPECT_EQ(network.CountryCode, "Local");
    EXPECT_EQ(network.ServerGroupType, EServerGroupType::Dev);
}

TEST_F(FrontEndTest, NoNoticesAreNotAFailure)
{
    ASSERT_TRUE(network.Initialize(server.Address(), EStoreType::Google, false));
    // Set by hand here; in the game it comes with the answer to the login.
    network.AdminNoticeWebApiURL = server.Address() + "/notices";
    EXPECT_EQ(
        Notices(R"({"AdminNotices":[{"ID":7,"NoticeType":2,"StartTime":"2024-05-01T00:00:00","Title":"Patch"}]})"),
        "1 Patch");
    EXPECT_EQ(request.path + '?' + request.query, "/notices?storeType=Google&languageCode=en");
    // An empty list is a good answer with zero notices. Below, an object without the list is a
    // failure.
    EXPECT_EQ(Notices(R"({"AdminNotices":[]})"), "0");
    EXPECT_THAT(failures, IsEmpty());

    EXPECT_EQ(Notices("{}"), "failed");
    EXPECT_EQ(Notices(R"({"AdminNotices":[]})", 404), "failed");
    // Without an address the query fails, although the server would have a good answer ready.
    network.AdminNoticeWebApiURL.clear();
    EXPECT_EQ(Notices(R"({"AdminNotices":[]})"), "failed");
    // One for the missing list, one for status 404 and one for the missing address.
    EXPECT_EQ(failures.size(), 3u);
}

}
