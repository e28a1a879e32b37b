#include "engine/net/HttpServer.h"

#include "engine/Error.h"
#include "engine/Log.h"
#include "engine/Owned.h"
#include "engine/net/BrokenPipe.h"
#include "engine/text/Pieces.h"

#include <netinet/in.h>
#include <netinet/tcp.h>
#include <openssl/err.h>
#include <openssl/pem.h>
#include <openssl/ssl.h>
#include <poll.h>
#include <sys/eventfd.h>
#include <sys/socket.h>
#include <unistd.h>

#include <algorithm>
#include <atomic>
#include <cerrno>
#include <charconv>
#include <cstdio>
#include <cstring>
#include <fstream>
#include <list>
#include <sstream>
#include <thread>

namespace engine {

namespace {

constexpr int SilenceSeconds = 120; // a connection on which nothing comes or goes for that long is closed

using TlsContext = Owned<SSL_CTX, SSL_CTX_free>;
using Tls = Owned<SSL, SSL_free>;

// Owns one descriptor, a socket or an eventfd. It cannot be copied, since a second owner would
// close the same number again, which by then may belong to another connection.
class Socket
{
public:
    explicit Socket(int descriptor) : m_descriptor(descriptor) {}
    ~Socket() { close(m_descriptor); }
    Socket(const Socket&) = delete;
    Socket& operator=(const Socket&) = delete;
    int Descriptor() const { return m_descriptor; }

private:
    int m_descriptor;
};

TlsContext MakeTlsContext(const HttpServerSettings& settings)
{
    // Without a certificate the null context makes every Stream plain and Address() say http.
    if (settings.certificate.empty())
        return nullptr;
    // The BIO reads the text in place and does not copy it, so the settings' strings must live
    // until the parsing is over. Each BIO itself lives to the end of the statement that uses it.
    const auto read = [](const std::string& text) {
        return Owned<BIO, BIO_free_all>(BIO_new_mem_buf(text.data(), static_cast<int>(text.size())));
    };
    TlsContext context(SSL_CTX_new(TLS_server_method()));
    const Owned<X509, X509_free> certificate(
        PEM_read_bio_X509(read(settings.certificate).get(), nullptr, nullptr, nullptr));
    const Owned<EVP_PKEY, EVP_PKEY_free> key(
        PEM_read_bio_PrivateKey(read(settings.privateKey).get(), nullptr, nullptr, nullptr));
    // The context takes its own references to certificate and key, so the two local owners may
    // free theirs on return.
    if (!certificate || !key || SSL_CTX_use_certificate(context.get(), certificate.get()) != 1 ||
        SSL_CTX_use_PrivateKey(context.get(), key.get()) != 1) {
        // OpenSSL keeps errors in a queue for each thread. Left there, these would be taken for
        // the failure of a later call.
        ERR_clear_error();
        throw Error("The web server's certificate or key cannot be used");
    }
    return context;
}

// Whose program is at the other end of a loopback connection. None when it has gone: what it leaves behind looks like
// root's, but has no inode.
std::optional<uid_t> UserOf(int clientPort, int serverPort)
{
    // The kernel's table prints an address as the raw number in network order but a port in host
    // order, so only the address is converted.
    const std::uint32_t loopback = htonl(INADDR_LOOPBACK);
    // The client's end comes first, which picks the client's own line; the server's line for the
    // same connection has the ends swapped. On a little-endian machine, client port 50000 and
    // server port 8080 give "0100007F:C350 0100007F:1F90", 27 characters and the terminator.
    char ends[32];
    std::snprintf(ends, sizeof(ends), "%08X:%04X %08X:%04X", loopback, clientPort, loopback, serverPort);
    constexpr int Looks = 3; // the list may miss a line while others come and go
    for (int look = 0; look < Looks; ++look) {
        std::ifstream connections("/proc/net/tcp");
        for (std::string line; std::getline(connections, line);) {
            const std::size_t found = line.find(ends);
            if (found == std::string::npos)
                continue;
            std::istringstream columns(line.substr(found + std::strlen(ends)));
            std::string ignored; // state, queues, timer, retransmits
            uid_t user = 0;
            ino_t inode = 0;
            columns >> ignored >> ignored >> ignored >> ignored >> user >> ignored >> inode;
            // The first matching line decides, with no further look. A line with too few columns
            // counts as no user.
            return columns && inode != 0 ? std::optional(user) : std::nullopt;
        }
    }
    return std::nullopt;
}

// Folds ASCII letters only, independent of the locale: 'C' is 67 and becomes 99, 'c'. Names of
// different length are unequal.
bool EqualNames(std::string_view left, std::string_view right)
{
    return std::ranges::equal(left, right, [](char a, char b) {
        const auto lower = [](char c) { return c >= 'A' && c <= 'Z' ? static_cast<char>(c + 32) : c; };
        return lower(a) == lower(b);
    });
}

// A request that is refused before a handler sees it.
struct Refused
{
    int status;
};

// Everything up to the empty line. The body is read later.
HttpServerRequest ParseHead(std::string_view head)
{
    // The request gets its own copies of all text. It has to, because the head is a view into the
    // receive buffer, which moves and shrinks while the request lives on.
    HttpServerRequest request;
    const auto takeLine = [&] {
        const std::size_t end = head.find("\r\n");
        const std::string_view line = head.substr(0, end);
        // The last header has no line end of its own, as Receive cuts the head before the empty
        // line. The minimum keeps the removal within the text there.
        head.remove_prefix(std::min(head.size(), line.size() + 2));
        return line;
    };
    const std::string_view line = takeLine();
    // Both are positions just after a space, and a missing space gives npos + 1, which is 0. For
    // "GET /a?b=1 HTTP/1.1" target is 4 and version 11, so the address is the 6 characters
    // "/a?b=1", split into path "/a" and query "b=1". With a single space both are equal, which is
    // refused.
    const std::size_t target = line.find(' ') + 1, version = line.rfind(' ') + 1;
    if (target == 0 || version == target || line.substr(version) != "HTTP/1.1")
        throw Refused(400);
    request.method = line.substr(0, target - 1);
    if (request.method != "GET" && request.method != "POST")
        throw Refused(501);
    const std::string_view address = line.substr(target, version - 1 - target);
    const std::size_t question = address.find('?');
    request.path = address.substr(0, question);
    if (question != std::string_view::npos)
        request.query = address.substr(question + 1);

    while (!head.empty()) {
        const std::string_view header = takeLine();
        const std::size_t colon = header.find(':');
        if (colon == 0 || colon == std::string_view::npos)
            throw Refused(400);
        request.headers.emplace_back(header.substr(0, colon), Trim(header.substr(colon + 1)));
    }
    return request;
}

std::size_t BodySize(const HttpServerRequest& request, std::size_t largest)
{
    // A body in chunks has no size in advance, and Receive can only take a body whose size it
    // knows, so the client is asked for a length.
    if (!request.Header("Transfer-Encoding").empty())
        throw Refused(411);
    const std::string_view text = request.Header("Content-Length");
    std::size_t size = 0;
    if (text.empty())
        return size;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), size);
    // Tested before the error code, because the two cases differ in where parsing stops. "12x" or
    // "-1" stops early and is a malformed request, 400. A number too large for size_t is read to
    // its last digit and reported as out of range, so it counts as too large, 413.
    if (end != text.data() + text.size())
        throw Refused(400);
    if (error != std::errc() || size > largest)
        throw Refused(413);
    return size;
}

std::string Write(const HttpServerAnswer& answer, bool keepOpen)
{
    // The reason phrase after the status may be empty, but the space before it must stay.
    std::string text = "HTTP/1.1 " + std::to_string(answer.status) + " \r\n";
    const auto add = [&](std::string_view name, std::string_view value) {
        text.append(name).append(": ").append(value).append("\r\n");
    };
    // The length is written even for an empty body: on a connection that stays open it is the only
    // way for the client to find the end of the answer.
    add("Content-Length", std::to_string(answer.body.size()));
    if (!answer.contentType.empty())
        add("Content-Type", answer.contentType);
    if (!keepOpen)
        add("Connection", "close");
    for (const auto& [name, value] : answer.headers)
        add(name, value);
    return text + "\r\n" + answer.body;
}

}

std::string_view HttpServerRequest::Header(std::string_view name) const
{
    // The first header of that name wins. The view points into the request's own strings, so it
    // must not outlive them, and a header with an empty value looks the same as a missing one.
    const auto found =
        std::ranges::find_if(headers, [&](const auto& header) { return EqualNames(header.first, name); });
    return found == headers.end() ? std::string_view() : found->second;
}

struct HttpServer::State
{
    struct Connection
    {
        Connection(int descriptor, int number) : socket(descriptor), number(number) {}

        Socket socket;
        int number;
        std::atomic<bool> isDone = false;
        std::thread thread; // works on all of the above
    };

    Handler handler;
    HttpServerSettings settings;
    // Must stay below the settings: members are initialized in order of declaration, and the
    // context is made from the member, since the parameter has been moved from by then.
    TlsContext tls;
    Socket listener{socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0)};
    Socket wake{eventfd(0, EFD_CLOEXEC)};
    int port = 0;
    std::stop_source ending;
    // A list, because each connection's thread keeps a reference to its element while others are
    // added and erased.
    std::list<Connection> connections; // the accepting thread's, like the count
    int accepted = 0;
    std::thread accepting;

    State(Handler handler, HttpServerSettings settings)
        : handler(std::move(handler)), settings(std::move(settings)), tls(MakeTlsContext(this->settings))
    {
        const int yes = 1;
        // Lets a server start again on the same port while closed connections of the previous one
        // still linger in the kernel.
        setsockopt(listener.Descriptor(), SOL_SOCKET, SO_REUSEADDR, &yes, sizeof(yes));
        sockaddr_in address{};
        address.sin_family = AF_INET;
        address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        address.sin_port = htons(static_cast<std::uint16_t>(this->settings.port));
        socklen_t size = sizeof(address);
        auto* const generic = reinterpret_cast<sockaddr*>(&address);
        // getsockname overwrites the address with the one really bound, which is how port 0 turns
        // into the number that Port() reports.
        if (bind(listener.Descriptor(), generic, size) != 0 || listen(listener.Descriptor(), SOMAXCONN) != 0 ||
            getsockname(listener.Descriptor(), generic, &size) != 0)
            throw Error("The web server cannot listen on 127.0.0.1:" + std::to_string(this->settings.port) + ": " +
                        std::strerror(errno));
        port = ntohs(address.sin_port);
        // Comes last, so the thread finds everything set up, and a throw above leaves no thread
        // that would need joining.
        accepting = std::thread([this] { Accept(); });
    }

    ~State()
    {
        // The stop must be requested before the wake-up, since Accept looks at it when poll
        // returns. Handlers that hold their answer see it through their token.
        ending.request_stop();
        eventfd_write(wake.Descriptor(), 1);
        accepting.join();
        // Shutting down makes blocked reads and writes return, where they might otherwise wait out
        // the silence limit. All connections are shut down before the first join, so they wind up
        // side by side.
        for (const Connection& connection : connections)
            shutdown(connection.socket.Descriptor(), SHUT_RDWR);
        for (Connection& connection : connections)
            connection.thread.join();
    }

    void Accept()
    {
        while (true) {
            pollfd awaited[] = {{listener.Descriptor(), POLLIN, 0}, {wake.Descriptor(), POLLIN, 0}};
            poll(awaited, std::size(awaited), -1);
            if (ending.stop_requested())
                return;
            sockaddr_in client{};
            socklen_t size = sizeof(client);
            const int descriptor =
                accept4(listener.Descriptor(), reinterpret_cast<sockaddr*>(&client), &size, SOCK_CLOEXEC);
            if (descriptor < 0)
                continue;
            // An unknown user compares unequal to ours, so a client that cannot be found is closed
            // too, only without the warning.
            if (const auto user = UserOf(ntohs(client.sin_port), port); user != geteuid()) {
                if (user)
                    Log::WarningOnce("The local web server has turned another user's program away");
                close(descriptor);
                continue;
            }
            // Finished connections are cleared before counting, so they take no place from the new
            // one. The flag is the last thing a thread sets, so the join hardly waits.
            std::erase_if(connections, [](Connection& connection) {
                if (!connection.isDone)
                    return false;
                connection.thread.join();
                return true;
            });
            if (std::ssize(connections) >= settings.mostConnections) {
                close(descriptor);
                continue;
            }
            Connection& connection = connections.emplace_back(descriptor, ++accepted);
            connection.thread = std::thread([this, &connection] {
                Serve(connection);
                shutdown(connection.socket.Descriptor(), SHUT_RDWR); // the descriptor is closed by the next accept
                connection.isDone = true;
            });
        }
    }

    void Serve(const Connection& connection);
};

namespace {

// The bytes of one connection, plain or encrypted.
class Stream
{
public:
    Stream(int descriptor, SSL_CTX* context) : m_descriptor(descriptor)
    {
        const int yes = 1;
        setsockopt(descriptor, IPPROTO_TCP, TCP_NODELAY, &yes, sizeof(yes));
        // These limit each single read or write, not the whole exchange: a slow transfer that
        // keeps moving goes on, and the time a handler takes does not count. When one runs out,
        // the call fails like a lost connection.
        const timeval silence{SilenceSeconds, 0};
        setsockopt(descriptor, SOL_SOCKET, SO_RCVTIMEO, &silence, sizeof(silence));
        setsockopt(descriptor, SOL_SOCKET, SO_SNDTIMEO, &silence, sizeof(silence));
        if (context != nullptr) {
            m_tls.reset(SSL_new(context));
            SSL_set_fd(m_tls.get(), descriptor);
        }
    }

    bool Begin() { return !m_tls || SSL_accept(m_tls.get()) == 1; }

    // Adds what has come to the text; false when nothing will come any more.
    bool ReadMore(std::string& text)
    {
        char buffer[16384];
        const auto count =
            m_tls ? SSL_read(m_tls.get(), buffer, sizeof(buffer)) : recv(m_descriptor, buffer, sizeof(buffer), 0);
        if (count <= 0)
            return false;
        text.append(buffer, static_cast<std::size_t>(count));
        return true;
    }

    bool Write(std::string_view text)
    {
        // A call may take only part of the text, so the rest goes out in further rounds. SSL_write
        // counts in int, hence the cap of 2^30 bytes a round.
        while (!text.empty()) {
            const auto count = m_tls ? SSL_write(m_tls.get(), text.data(),
                                                 static_cast<int>(std::min<std::size_t>(text.size(), 1 << 30)))
                                     : send(m_descriptor, text.data(), text.size(), 0);
            if (count <= 0)
                return false;
            text.remove_prefix(static_cast<std::size_t>(count));
        }
        return true;
    }

private:
    int m_descriptor;
    Tls m_tls;
};

// What came of the text already read stays in `received`. None when the other side has gone.
std::optional<HttpServerRequest> Receive(Stream& stream, std::string& received, const HttpServerSettings& settings)
{
    std::size_t headEnd = 0;
    while ((headEnd = received.find("\r\n\r\n")) == std::string::npos) {
        // Checked before each read, so a head may exceed the limit by up to one read buffer before
        // it is refused.
        if (received.size() > settings.largestHead)
            throw Refused(431);
        if (!stream.ReadMore(received))
            return std::nullopt;
    }
    HttpServerRequest request = ParseHead(std::string_view(received).substr(0, headEnd));
    const std::size_t bodyBegin = headEnd + 4, bodySize = BodySize(request, settings.largestBody);
    // The subtraction cannot wrap, because the empty line was found and the text therefore reaches
    // at least to bodyBegin.
    while (received.size() - bodyBegin < bodySize) {
        if (!stream.ReadMore(received))
            return std::nullopt;
    }
    request.body = received.substr(bodyBegin, bodySize);
    // What follows the body is the start of the next request, sent without waiting for this
    // answer. With a body size of 5, "helloGET /" leaves "GET /".
    received.erase(0, bodyBegin + bodySize);
    return request;
}

}

void HttpServer::State::Serve(const Connection& connection)
{
    // Must precede the handshake and every write: writing to a socket that the client has closed
    // raises SIGPIPE, which by default ends the whole process.
    BlockBrokenPipeSignal();
    Stream stream(connection.socket.Descriptor(), tls.get());
    if (!stream.Begin())
        return;
    std::string received;
    bool keepOpen = true;
    while (keepOpen && !ending.stop_requested()) {
        std::optional<HttpServerAnswer> answer;
        try {
            std::optional<HttpServerRequest> request = Receive(stream, received, settings);
            if (!request)
                return;
            request->connection = connection.number;
            request->ending = ending.get_token();
            // Read before the handler runs, so that the 500 for a handler that throws also
            // respects the client's wish.
            keepOpen = !EqualNames(request->Header("Connection"), "close");
            answer = handler(*request);
        } catch (const Refused& refused) {
            answer = HttpServerAnswer{.status = refused.status};
            // After a refusal the body may still be unread, so nobody knows where the next request
            // would begin.
            keepOpen = false;
        } catch (...) {
            Log::CurrentException("A request to the local web server failed");
            answer = HttpServerAnswer{.status = 500};
        }
        if (!answer || !stream.Write(Write(*answer, keepOpen)))
            return;
    }
}

HttpServer::HttpServer(Handler handler, HttpServerSettings settings)
    : m_state(std::make_unique<State>(std::move(handler), std::move(settings)))
{
}

// Defined here because State is complete only in this file; its destructor does the stopping and
// joining.
HttpServer::~HttpServer() = default;

int HttpServer::Port() const
{
    return m_state->port;
}

std::string HttpServer::Address() const
{
    return (m_state->tls ? "https" : "http") + std::string("://127.0.0.1:") + std::to_string(m_state->port);
}

}
