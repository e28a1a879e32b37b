#pragma once

#include "engine/Task.h"

#include <atomic>
#include <cstdint>
#include <filesystem>
#include <limits>
#include <memory>
#include <string>
#include <utility>
#include <vector>

namespace engine {

enum class EHttpMethod : std::uint8_t
{
    Get, // follows up to five redirects, never from https to http
    Post // follows none
};

struct HttpRequest
{
    EHttpMethod method = EHttpMethod::Get;
    std::string address;
    std::vector<std::pair<std::string, std::string>> headers;
    std::string body; // of a POST
    std::string contentType;
    double timeout = 10;         // seconds, over the whole exchange; downloads have none
    bool allowPlainHttp = false; // without it, http reaches loopback addresses only
};

// What the server answered. No status is a failure of the exchange.
struct HttpAnswer
{
    int status = 0;
    std::string body;
    std::vector<std::string> setCookies; // the value of each Set-Cookie header, as it came

    bool IsSuccess() const { return status >= 200 && status <= 299; }
};

// Written while a download runs; read it from any thread.
struct HttpProgress
{
    std::atomic<std::int64_t> received = 0; // bytes
    std::atomic<std::int64_t> total = 0;    // 0 until known
};

struct HttpDownload
{
    std::filesystem::path file; // replaced; it stays only when the whole body of a 2xx answer has arrived
    std::int64_t largestSize = std::numeric_limits<std::int64_t>::max(); // bytes; more is a failure
    double longestSilence = 30;                                          // seconds without a byte until it fails
    std::shared_ptr<HttpProgress> progress;                              // may be absent
};

// Talks to web servers with a cookie store of its own, which every answer updates, and keeps connections open. It may
// carry several requests at once; dropping it lets those under way finish. Use an object from one thread.
//
// No connection, a time-out, a certificate that does not hold, a broken transfer or a body of more than 64 MB in memory
// throws Error, which names the address without its secrets. A POST goes out once, whatever happens to the connection.
class HttpConnection
{
public:
    HttpConnection();
    ~HttpConnection();
    HttpConnection(HttpConnection&&) noexcept;
    HttpConnection& operator=(HttpConnection&&) noexcept;

    // A cookie for every path of the address's host; later answers may replace it.
    void AddCookie(const std::string& address, const std::string& name, const std::string& value);

    // The task goes on in the main loop's phase PostedJobs; answers come in the order in which they were complete.
    Task<HttpAnswer> Send(HttpRequest request);
    // Blocks the calling thread and does not need the main loop.
    HttpAnswer SendAndWait(HttpRequest request);
    // The body of an answer other than 2xx goes to the answer instead of the file.
    Task<HttpAnswer> Download(HttpRequest request, HttpDownload download);

    // Whether any connection waits for an answer.
    static bool IsAnyBusy();
    // Trusts the certificates of a PEM file besides the system's, in all requests from now on.
    static void TrustCertificates(const std::filesystem::path& file);

private:
    struct Session;
    std::unique_ptr<Session> m_session;
};

}
