#pragma once

#include <cstddef>
#include <functional>
#include <memory>
#include <optional>
#include <stop_token>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace engine {

struct HttpServerRequest
{
    std::string method; // GET or POST
    std::string path;   // as it came, still percent-encoded
    std::string query;  // without the question mark
    std::vector<std::pair<std::string, std::string>> headers;
    std::string body;
    int connection = 0;     // counts the server's connections from 1
    std::stop_token ending; // asks a handler that holds its answer to give up, since the server ends

    // The header's value, its name in any case; empty when there is none.
    std::string_view Header(std::string_view name) const;
};

struct HttpServerAnswer
{
    int status = 200;
    std::string body;
    std::string contentType = "text/plain; charset=utf-8";
    std::vector<std::pair<std::string, std::string>> headers; // repeated names stay apart
};

struct HttpServerSettings
{
    int port = 0;            // 0: any free one
    std::string certificate; // PEM text; with it the server speaks https
    std::string privateKey;  // PEM text
    std::size_t largestHead = 64 << 10;
    std::size_t largestBody = 16 << 20;
    int mostConnections = 128; // each has a thread; more are closed at once
};

// A small web server on 127.0.0.1, for the local game and content servers and for tests. It serves no other user's
// programs.
class HttpServer
{
public:
    // Called on the server's threads, several at once. It may take its time; without an answer the connection is closed
    // without a byte.
    using Handler = std::function<std::optional<HttpServerAnswer>(const HttpServerRequest&)>;

    // Throws Error when the port is taken or the certificate cannot be used.
    explicit HttpServer(Handler handler, HttpServerSettings settings = {});
    // Waits for the handlers under way.
    ~HttpServer();

    int Port() const;
    // "http://127.0.0.1:PORT", without a slash at the end.
    std::string Address() const;

private:
    struct State;
    std::unique_ptr<State> m_state;
};

}
