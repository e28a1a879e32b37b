/*
 * Exercises the HTTP client against real servers on the loopback address, most of them scripted by
 * a handler that picks its answer from the request's path. Blocking tests call SendAndWait, while
 * tests of tasks pass them to Record and run the manual clock until enough outcomes stand in
 * steps. Handlers run while the test's own thread waits or goes on, so what both touch is atomic
 * or held back by a Gate. Trusted certificates and the effect of ResetGlobals reach beyond a
 * single connection object, which makes the order of calls matter in those tests.
 */
#include "engine/Error.h"
#include "engine/Global.h"
#include "engine/net/HttpConnection.h"
#include "engine/net/HttpServer.h"
#include "support/Gate.h"
#include "support/ManualClock.h"
#include "support/TestCertificate.h"

#include <gmock/gmock.h>

#include <atomic>
#include <fstream>
#include <sstream>
#include <thread>

namespace {

using engine::EHttpMethod;
using engine::HttpAnswer;
using engine::HttpConnection;
using engine::HttpRequest;
using engine::HttpServer;
using engine::HttpServerAnswer;
using engine::HttpServerRequest;
using engine::Task;
using testing::AllOf;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;

// Gathers outcomes as text: Record appends to steps in the order in which tasks finish, so a test
// can check both what came and when.
struct HttpTest : testing::Test
{
    ManualClock clock;
    std::vector<std::string> steps;

    // Takes the task by value, so the coroutine's frame keeps it alive after the caller has let go
    // with Forget. Either outcome becomes one entry: a 404 with the body "sorry" gives "404
    // sorry", and an engine error gives its message.
    Task<> Record(Task<HttpAnswer> answer)
    {
        try {
            const HttpAnswer received = co_await answer;
            steps.push_back(std::to_string(received.status) + ' ' + received.body);
        } catch (const engine::Error& error) {
            steps.push_back(error.what());
        }
    }

    // A request that unexpectedly succeeds gives text such as "answered 200", so a failed
    // expectation shows the status instead of an empty string.
    std::string FailureOf(HttpConnection& connection, HttpRequest request)
    {
        try {
            return "answered " + std::to_string(connection.SendAndWait(std::move(request)).status);
        } catch (const engine::Error& error) {
            return error.what();
        }
    }

    // The process number in the name keeps test processes that run side by side from writing to
    // the same file.
    std::filesystem::path TemporaryFile(const std::string& name)
    {
        return std::filesystem::path(testing::TempDir()) / (std::to_string(getpid()) + name);
    }
};

std::string ReadFile(const std::filesystem::path& path)
{
    std::ostringstream text;
    // A file that is missing or empty puts nothing into the stream, so both read as an empty
    // string.
    text << std::ifstream(path, std::ios::binary).rdbuf();
    return text.str();
}

TEST_F(HttpTest, CarriesRequestAndAnswerWhole)
{
    // Three million bytes are far more than one read or write on a socket usually moves, so both
    // sides have to put the body together from pieces.
    const std::string body(3'000'000, 'b');
    HttpServer server([&](const HttpServerRequest& request) {
        EXPECT_EQ(request.method, "POST");
        EXPECT_EQ(request.path, "/a%20b");
        EXPECT_EQ(request.query, "c=1");
        // The type is given in the request's contentType field, not among its headers, and must
        // arrive as an ordinary header that is found whatever the case of its name.
        EXPECT_EQ(request.Header("content-type"), "text/plain; charset=utf-8");
        EXPECT_EQ(request.Header("X-Own"), "value");
        EXPECT_EQ(request.body, body);
        // The explicit length 7 keeps the zero byte at the front, where a plain literal would end
        // at once. The two cookies differ in the case of the header's name, and the first contains
        // a comma, so joining or splitting the values at commas would show.
        return HttpServerAnswer{.status = 511,
                                .body = std::string("\0answer", 7) + request.body,
                                .headers = {{"Set-Cookie", "a=1; path=/;x, y"}, {"set-cookie", "b=\"2\""}}};
    });
    HttpConnection connection;
    const HttpAnswer answer = connection.SendAndWait({.method = EHttpMethod::Post,
                                                      .address = server.Address() + "/a%20b?c=1",
                                                      .headers = {{"X-Own", "value"}},
                                                      .body = body,
                                                      .contentType = "text/plain; charset=utf-8"});
    EXPECT_EQ(answer.status, 511);
    EXPECT_FALSE(answer.IsSuccess());
    EXPECT_EQ(answer.body, std::string("\0answer", 7) + body);
    EXPECT_THAT(answer.setCookies, ElementsAre("a=1; path=/;x, y", "b=\"2\""));
}

TEST_F(HttpTest, EachConnectionObjectHasItsOwnCookiesAndOpenConnections)
{
    HttpServer server([](const HttpServerRequest& request) {
        // The body reports the number of the connection and the cookies that came with it, so "1
        // session=old" proves both which connection was used and what it sent.
        HttpServerAnswer answer{.body =
                                    std::to_string(request.connection) + ' ' + std::string(request.Header("Cookie"))};
        if (request.path == "/set")
            answer.headers = {{"Set-Cookie", "session=new; path=/"}};
        return answer;
    });
    HttpConnection first, second;
    // The cookie is added with the path /Message but expected at /set: the path of the address
    // does not narrow where it is sent.
    first.AddCookie(server.Address() + "/Message", "session", "old");
    // The server is addressed by number, so a cookie for the name localhost must not show up in
    // what it receives.
    first.AddCookie("http://localhost/", "other", "host");
    const auto get = [&](HttpConnection& connection, const char* path) {
        return connection.SendAndWait({.address = server.Address() + path}).body;
    };
    EXPECT_EQ(get(first, "/set"), "1 session=old");
    // Nothing follows the number, as the cookie that the server has just set for the first object
    // does not reach the second.
    EXPECT_EQ(get(second, "/set"), "2 ");
    first.AddCookie(server.Address(), "UserID", "5");
    // The server's session=new has replaced session=old. The order of the two cookies is left
    // open, hence the separate substrings.
    EXPECT_THAT(get(first, "/deep/er"), AllOf(HasSubstr("1 "), HasSubstr("session=new"), HasSubstr("UserID=5")));
    EXPECT_EQ(get(second, "/"), "2 session=new");
    // A tab is a control character, and the value is refused when it is added, not when it is
    // sent.
    EXPECT_THROW(first.AddCookie(server.Address(), "a", "b\tc"), engine::Error);
}

TEST_F(HttpTest, AnswersResumeTasksInOrderOfCompletionAlsoWhenTheConnectionWasDropped)
{
    Gate gate;
    HttpServer server([&](const HttpServerRequest& request) {
        if (request.path == "/held")
            gate.Wait(request);
        return HttpServerAnswer{.body = request.path};
    });
    {
        HttpConnection connection;
        Record(connection.Send({.address = server.Address() + "/held"})).Forget();
        Record(connection.Send({.address = server.Address() + "/quick"})).Forget();
        Record(connection.Send({.address = "nowhere"})).Forget();
    }
    // The bad address fails before the clock runs. The other two have no entry yet, even if an
    // answer has arrived, because their tasks resume while the clock is run.
    EXPECT_THAT(steps, ElementsAre("\"nowhere\" is no absolute http or https address"));
    clock.RunUntil([&] { return steps.size() == 2; });
    // The gate opens after /quick has been recorded, which fixes the order although /held was sent
    // first.
    gate.Open();
    clock.RunUntil([&] { return steps.size() == 3; });
    EXPECT_EQ(steps[1], "200 /quick");
    EXPECT_EQ(steps[2], "200 /held");
}

TEST_F(HttpTest, APostGoesOutOnceWhenAKeptConnectionClosesWithoutAnAnswer)
{
    // The handler counts on a thread of the server while the test reads the number.
    std::atomic<int> received = 0;
    HttpServer server([&](const HttpServerRequest& request) -> std::optional<HttpServerAnswer> {
        if (request.path == "/first")
            return HttpServerAnswer();
        ++received;
        return std::nullopt;
    });
    // A short body, none at all and one of 200,000 bytes, since a client may send head and body
    // together or apart depending on the size.
    for (const std::string& body : {std::string("buy"), std::string(), std::string(200'000, 'b')}) {
        HttpConnection connection;
        // This answered request leaves a kept connection behind. The POST then meets a server that
        // closes it without an answer, the case in which a client might be tempted to repeat the
        // request.
        connection.SendAndWait({.address = server.Address() + "/first"});
        received = 0;
        EXPECT_THAT(
            FailureOf(connection, {.method = EHttpMethod::Post, .address = server.Address() + "/", .body = body}),
            HasSubstr(server.Address()));
        // A count of 2 would mean that the POST was repeated, which could buy something twice.
        EXPECT_EQ(received, 1) << body.size();
    }
}

TEST_F(HttpTest, FailuresNameTheAddressWithoutItsSecrets)
{
    HttpServer server([](const HttpServerRequest& request) -> std::optional<HttpServerAnswer> {
        // The chunk announces ff, that is 255 bytes, but "cut" brings 3 before the connection
        // ends.
        if (request.path == "/cut")
            return HttpServerAnswer{.body = "ff\r\ncut", .headers = {{"Transfer-Encoding", "chunked"}}};
        // One byte more than 64 MiB: 67,108,864 + 1.
        if (request.path == "/long")
            return HttpServerAnswer{.body = std::string((64 << 20) + 1, 'x')};
        // Nobody opens this gate, so the client's time-out of 0.05 seconds comes first.
        if (request.path == "/held")
            Gate().Wait(request);
        return std::nullopt;
    });
    HttpConnection connection;
    const auto failure = [&](const std::string& address, double timeout = 10) {
        // Asking the server to close after its answer lets the cut chunk end as a broken
        // connection instead of a wait for the other bytes.
        return FailureOf(connection,
                         {.address = address + "?secret", .headers = {{"Connection", "close"}}, .timeout = timeout});
    };
    // Nothing is expected to listen on port 1, so connecting fails.
    const std::string closed = "http://127.0.0.1:1/";
    for (const std::string& address :
         {server.Address() + "/cut", server.Address() + "/long", server.Address() + "/none", closed})
        EXPECT_THAT(failure(address), AllOf(HasSubstr(address + ": "), Not(HasSubstr("secret"))));
    EXPECT_THAT(failure(server.Address() + "/held", 0.05), HasSubstr("timed out"));
    // The host begins like the loopback address but is a name in another domain, so comparing the
    // beginning would not be enough.
    EXPECT_THAT(failure("http://127.0.0.1.evil.example/"), HasSubstr("plain http is for loopback"));
    // Sent as it stands, the line break in the value would start a second header, "c: d".
    EXPECT_THAT(FailureOf(connection, {.address = closed, .headers = {{"a", "b\r\nc: d"}}}), HasSubstr("single line"));
}

TEST_F(HttpTest, GetFollowsRedirectsAndPostDoesNot)
{
    HttpServer server([](const HttpServerRequest& request) {
        // The number in the path counts the redirects still to come: /5 leads to /4 and so on to
        // /0, which answers. The character skipped is the slash.
        const int left = std::atoi(request.path.c_str() + 1);
        if (left == 0)
            return HttpServerAnswer{.body = "there" + std::string(request.Header("Cookie"))};
        return HttpServerAnswer{.status = 302,
                                .body = "moved",
                                .headers = {{"Location", "/" + std::to_string(left - 1)}, {"Set-Cookie", "way=1"}}};
    });
    HttpConnection connection;
    const HttpAnswer answer = connection.SendAndWait({.address = server.Address() + "/5"});
    // The cookie set on the way was kept and sent along to the last address.
    EXPECT_EQ(answer.body, "thereway=1");
    // The list belongs to the final answer, which sets no cookie; those of the redirects are not
    // gathered in it.
    EXPECT_TRUE(answer.setCookies.empty());
    // Five redirects were followed above, and the sixth is one too many.
    EXPECT_THAT(FailureOf(connection, {.address = server.Address() + "/6"}), HasSubstr("redirects"));
    // The POST gets the 302 itself as its answer, and its body goes nowhere else.
    EXPECT_EQ(
        connection.SendAndWait({.method = EHttpMethod::Post, .address = server.Address() + "/1", .body = "b"}).status,
        302);
}

TEST_F(HttpTest, HttpsChecksCertificateAndNameAndNeverLeavesForHttp)
{
    const HttpServer::Handler redirect = [](const HttpServerRequest& request) {
        return request.path == "/" ? HttpServerAnswer{.body = "secure"}
                                   : HttpServerAnswer{.status = 301, .headers = {{"Location", "http://127.0.0.1:1/"}}};
    };
    const TestCertificate right = TestCertificate::Make("IP:127.0.0.1"),
                          wrong = TestCertificate::Make("DNS:other.example");
    HttpServer server(redirect, {.certificate = right.certificate, .privateKey = right.privateKey});
    HttpServer misnamed(redirect, {.certificate = wrong.certificate, .privateKey = wrong.privateKey});
    HttpConnection connection;
    // Has to come before TrustCertificates, which is static and so not bound to this connection
    // object.
    EXPECT_THAT(FailureOf(connection, {.address = server.Address()}), HasSubstr("certificate"));

    const std::filesystem::path authorities = TemporaryFile("authorities.pem");
    // Both certificates go into the file, so the misnamed server can fail for its name alone and
    // not for want of trust.
    std::ofstream(authorities) << right.certificate << wrong.certificate;
    HttpConnection::TrustCertificates(authorities);
    EXPECT_EQ(connection.SendAndWait({.address = server.Address()}).body, "secure");
    EXPECT_THAT(FailureOf(connection, {.address = misnamed.Address()}), HasSubstr("127.0.0.1"));
    EXPECT_THAT(FailureOf(connection, {.address = server.Address() + "/away"}), HasSubstr("from https to http"));
    std::filesystem::remove(authorities);
    EXPECT_THROW(HttpServer(redirect, {.certificate = "none"}), engine::Error);
}

TEST_F(HttpTest, DownloadsShowProgressAndLeaveNoHalfFiles)
{
    const std::string content(1'000'000, 'c');
    HttpServer server([&](const HttpServerRequest& request) {
        // The chunk announces 255 bytes and brings the 4 of "half", after which the server keeps
        // silent with the connection open.
        if (request.path == "/stalled")
            return HttpServerAnswer{.body = "ff\r\nhalf", .headers = {{"Transfer-Encoding", "chunked"}}};
        return HttpServerAnswer{.status = request.path == "/missing" ? 404 : 200,
                                .body = request.path == "/missing" ? "sorry" : content};
    });
    HttpConnection connection;
    const auto file = TemporaryFile("download");
    const auto progress = std::make_shared<engine::HttpProgress>();

    // A short time-out does not count for downloads.
    Record(connection.Download({.address = server.Address() + "/", .timeout = 0}, {.file = file, .progress = progress}))
        .Forget();
    clock.RunUntil([&] { return steps.size() == 1; });
    // The content went to the file, so the answer's body is empty.
    EXPECT_EQ(steps[0], "200 ");
    EXPECT_EQ(ReadFile(file), content);
    EXPECT_EQ(progress->received, std::ssize(content));
    EXPECT_EQ(progress->total, std::ssize(content));

    Record(connection.Download({.address = server.Address() + "/missing"}, {.file = file})).Forget();
    clock.RunUntil([&] { return steps.size() == 2; });
    // The body of a failure goes into the answer, and the file keeps what the earlier download
    // wrote.
    EXPECT_EQ(steps[1], "404 sorry");
    EXPECT_EQ(ReadFile(file), content);

    // The limit lies one byte below the size of the content, the smallest excess there can be.
    Record(connection.Download({.address = server.Address() + "/"},
                               {.file = file, .largestSize = std::ssize(content) - 1}))
        .Forget();
    clock.RunUntil([&] { return steps.size() == 3; });
    EXPECT_THAT(steps[2], HasSubstr("longer than 999999 bytes"));

    // A machine that has much to do may be silent before the first half comes.
    bool hadHalf = false;
    // Each round doubles the silence allowed, 0.1, 0.2, 0.4 seconds and so on, until one was long
    // enough to see the half file. Without that sight, the missing file at the end would prove
    // nothing.
    for (double silence = 0.1; !hadHalf; silence *= 2) {
        steps.clear();
        Record(connection.Download({.address = server.Address() + "/stalled"},
                                   {.file = file, .longestSilence = silence, .progress = progress}))
            .Forget();
        clock.RunUntil([&] {
            // The condition is evaluated while the download runs, which is how the half file is
            // caught between its creation and its removal.
            hadHalf |= progress->received == 4 && std::filesystem::exists(file);
            return !steps.empty();
        });
        EXPECT_THAT(steps[0], HasSubstr("/stalled: nothing came"));
    }
    EXPECT_FALSE(std::filesystem::exists(file));
}

TEST_F(HttpTest, ResettingTheProcessEndsRequestsTasksAndThreads)
{
    // Linux lists one entry for each thread of the process in this folder.
    const auto threads = [] {
        const std::filesystem::directory_iterator tasks("/proc/self/task");
        return std::distance(begin(tasks), end(tasks));
    };
    const auto before = threads();
    {
        Gate gate;
        std::atomic<bool> arrived = false;
        HttpServer server([&](const HttpServerRequest& request) {
            arrived = true;
            gate.Wait(request);
            return HttpServerAnswer();
        });
        // Sits in the waiting coroutine's frame, so its destructor tells when that frame is
        // destroyed. It also posts to the loop at that moment, so the reset has to cope with new
        // work while it is clearing up.
        struct PostsWhenItEnds
        {
            std::vector<std::string>& steps;
            ~PostsWhenItEnds()
            {
                steps.push_back("unwound");
                engine::Loop::Post([] {});
            }
        };
        HttpConnection connection;
        // Captures nothing and takes steps as a parameter, because a coroutine's frame holds its
        // parameters but not the captures of the lambda.
        const auto wait = [](std::vector<std::string>& steps, Task<HttpAnswer> answer) -> Task<> {
            const PostsWhenItEnds local{steps};
            co_await answer;
            steps.push_back("never");
        };
        wait(steps, connection.Send({.address = server.Address()})).Forget();
        // Waits until the handler has the request, so the reset hits one that is truly under way.
        while (!arrived)
            std::this_thread::yield();
        engine::ResetGlobals();
        // The coroutine was destroyed where it waited and did not resume, or "never" would be here
        // as well.
        EXPECT_THAT(steps, ElementsAre("unwound"));

        // The connection object outlives the reset.
        gate.Open();
        // The gate has to be open by now, or the handler would hold this request too and the call
        // would block.
        EXPECT_EQ(connection.SendAndWait({.address = server.Address()}).status, 200);
        // The request above needed the client's machinery again, so a second reset has to end it
        // before the threads are counted.
        engine::ResetGlobals();
    }
    EXPECT_EQ(threads(), before);
}

}
