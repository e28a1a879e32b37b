/*
 * Tests the HTTP server from the outside with raw sockets, so that malformed, split and joined
 * requests reach it exactly as written. RawClient connects, sends text and then reads until the
 * server closes. A test therefore has to end with a request that makes the server close, either by
 * being refused or by asking for it with "Connection: close"; otherwise HearAll would wait on.
 */
#include "engine/Error.h"
#include "engine/net/HttpServer.h"
#include "support/TestLog.h"

#include <gmock/gmock.h>
#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

namespace {

using engine::HttpServer;
using engine::HttpServerAnswer;
using engine::HttpServerRequest;
using testing::HasSubstr;
using testing::StartsWith;

// A connection that says what no well-behaved client would.
class RawClient
{
public:
    explicit RawClient(int port)
    {
        sockaddr_in address{};
        address.sin_family = AF_INET;
        address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        address.sin_port = htons(static_cast<std::uint16_t>(port));
        EXPECT_EQ(connect(m_socket, reinterpret_cast<sockaddr*>(&address), sizeof(address)), 0);
    }
    ~RawClient() { close(m_socket); }

    void Say(const std::string& text)
    {
        // MSG_NOSIGNAL turns a send on a connection the server has closed into an error, where
        // SIGPIPE would end the whole test process.
        EXPECT_EQ(send(m_socket, text.data(), text.size(), MSG_NOSIGNAL), std::ssize(text));
    }
    // Until the server closes the connection.
    std::string HearAll()
    {
        std::string heard;
        char buffer[4096];
        // recv gives 0 once the server has closed and a negative number on an error, and both end
        // the loop.
        for (ssize_t count = 0; (count = recv(m_socket, buffer, sizeof(buffer), 0)) > 0;)
            heard.append(buffer, static_cast<std::size_t>(count));
        return heard;
    }

private:
    int m_socket = socket(AF_INET, SOCK_STREAM, 0);
};

std::optional<HttpServerAnswer> Echo(const HttpServerRequest& request)
{
    return HttpServerAnswer{.body = request.path + request.body};
}

TEST(HttpServer, RefusesWhatItCannotOrMustNotRead)
{
    // The small limits let short requests overstep them: a length of 11 passes the 10 allowed for
    // a body, and the last case sends 1019 bytes of a head that has no end. The length of 23
    // digits fits no 64-bit number and must still count as too large, not as malformed.
    const HttpServer server(Echo, {.largestHead = 1000, .largestBody = 10});
    const std::pair<std::string, std::string> cases[] = {
        {"nonsense\r\n\r\n", "400"},
        {"GET /\r\n\r\n", "400"},
        {"GET / HTTP/1.1\r\nno colon\r\n\r\n", "400"},
        {"POST / HTTP/1.1\r\nContent-Length: 1x\r\n\r\n", "400"},
        {"DELETE / HTTP/1.1\r\n\r\n", "501"},
        {"POST / HTTP/1.1\r\nTransfer-Encoding: chunked\r\n\r\n", "411"},
        {"POST / HTTP/1.1\r\nContent-Length: 11\r\n\r\n", "413"},
        {"POST / HTTP/1.1\r\nContent-Length: 99999999999999999999999\r\n\r\n", "413"},
        {"GET / HTTP/1.1\r\nA: " + std::string(1000, 'a'), "431"},
    };
    for (const auto& [request, status] : cases) {
        // A new client for each case, because the server closes the connection after refusing.
        RawClient client(server.Port());
        client.Say(request);
        EXPECT_THAT(client.HearAll(), StartsWith("HTTP/1.1 " + status)) << request;
    }
}

TEST(HttpServer, AnswersRequestsThatArriveTogetherOrInPieces)
{
    const HttpServer server(Echo);
    RawClient client(server.Port());
    // The body is the 3 bytes "one", and the next request follows without a gap. Its head breaks
    // off within a header's name, so the server must keep the rest until more comes.
    client.Say("POST /a HTTP/1.1\r\nContent-Length: 3\r\n\r\noneGET /b HTTP/1.1\r\nConn");
    client.Say("ection: close\r\n\r\n");
    const std::string heard = client.HearAll();
    EXPECT_THAT(heard, HasSubstr("\r\n\r\n/aone"));
    EXPECT_THAT(heard, testing::EndsWith("\r\n\r\n/b"));
}

TEST(HttpServer, BoundsItsConnectionsAndOwnsItsPort)
{
    const HttpServer server(Echo, {.mostConnections = 1});
    // The port is taken by the server above, and the constructor must throw instead of sharing it.
    EXPECT_THROW(HttpServer(Echo, {.port = server.Port()}), engine::Error);
    // Both connects succeed, as the system accepts them for the listening socket. The second is
    // then closed without a byte, while the first goes on being served.
    RawClient first(server.Port()), second(server.Port());
    EXPECT_EQ(second.HearAll(), "");
    first.Say("GET /first HTTP/1.1\r\nConnection: close\r\n\r\n");
    EXPECT_THAT(first.HearAll(), HasSubstr("/first"));
}

TEST(HttpServer, AFailingHandlerAnswers500AndServesOn)
{
    const HttpServer server([](const HttpServerRequest& request) -> std::optional<HttpServerAnswer> {
        if (request.path == "/bad")
            throw engine::Error("bad");
        return Echo(request);
    });
    RawClient client(server.Port());
    // Both requests go out together, so /good is answered on the very connection whose handler has
    // just thrown.
    client.Say("GET /bad HTTP/1.1\r\n\r\nGET /good HTTP/1.1\r\nConnection: close\r\n\r\n");
    const std::string heard = client.HearAll();
    EXPECT_THAT(heard, StartsWith("HTTP/1.1 500"));
    EXPECT_THAT(heard, HasSubstr("/good"));
    EXPECT_FAULTS("failed: bad");
}

}
