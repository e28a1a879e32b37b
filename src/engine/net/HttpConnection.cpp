/*
 * Carries http requests and downloads with libcurl, on one worker thread that drives a single
 * multi handle. The caller's thread makes an Exchange, which checks address and headers, and
 * queues it with the Worker. The worker's thread then begins it, feeds it the bytes that come,
 * follows its redirects and finishes it with an answer or an exception. Exchanges of one
 * connection have cookies, open connections and TLS sessions in common through the Session's
 * share. A task gets its result by way of Loop::Post, while SendAndWait blocks on a promise that
 * the worker's thread fulfils directly.
 */
#include "engine/net/HttpConnection.h"

#include "engine/Error.h"
#include "engine/FunctionRef.h"
#include "engine/Global.h"
#include "engine/Loop.h"
#include "engine/net/BrokenPipe.h"
#include "engine/net/HttpAddress.h"
#include "engine/text/Pieces.h"

#include <curl/curl.h>

#include <algorithm>
#include <atomic>
#include <cerrno>
#include <chrono>
#include <cmath>
#include <cstdio>
#include <cstring>
#include <functional>
#include <future>
#include <mutex>
#include <optional>
#include <string_view>
#include <thread>

namespace engine {

namespace {

using SteadyClock = std::chrono::steady_clock; // the network does not follow the clocks that tests set
using FloatSeconds = std::chrono::duration<double>;

// 67108864 bytes. Holds for every answer that is kept in memory, also for the error page of a
// failed download.
constexpr std::int64_t LargestBodyInMemory = 64 << 20;
constexpr int MostRedirects = 5;
// In milliseconds this is 1e9, which still fits a 32-bit long.
constexpr double LongestTimeout = 1e6; // seconds; keeps the library's numbers in their range

// Written by TrustCertificates and read by each new Exchange, possibly on different threads, hence
// the mutex.
struct TrustedCertificates
{
    std::mutex mutex;
    std::string file;
};

Global<TrustedCertificates> s_trusted;

Error Failure(const std::string& address, std::string_view reason)
{
    return Error(WithoutSecrets(address) + ": " + std::string(reason));
}

// Used for the first address and again for each redirect, so that a redirect cannot lead to plain
// http where the request does not allow it.
HttpAddress ParseAllowed(const std::string& address, bool allowPlainHttp)
{
    HttpAddress parsed = HttpAddress::Parse(address);
    if (!allowPlainHttp && !parsed.IsConfidential())
        throw Failure(address, "plain http is for loopback addresses only");
    return parsed;
}

// One request and what has come of its answer. Made on the caller's thread, then used by the worker alone.
class Exchange
{
public:
    using Finished = std::function<void(HttpAnswer, std::exception_ptr)>;

    Exchange(std::shared_ptr<CURLSH> share, std::vector<std::string> newCookies, HttpRequest request,
             std::optional<HttpDownload> download, Finished finished);

    CURL* Handle() const { return m_easy.get(); }

    // These two throw what ends the exchange.
    void Begin();
    // False when a redirect makes it go on with another address.
    bool IsComplete(CURLcode result);
    // Hands over the answer, or the failure.
    void Finish(std::exception_ptr failure);

    // Throws when a download has been silent for too long; else tells when that will be.
    SteadyClock::time_point CheckSilence() const;

private:
    template <class Value>
    void Set(CURLoption option, Value value);
    void SetHeaders();
    void SetAddress();
    void Follow(const std::string& address);

    void TakeHeader(std::string_view line);
    void TakeBody(std::string_view bytes);
    template <auto Take>
    static std::size_t Receive(char* bytes, std::size_t size, std::size_t count, void* exchange);
    static std::size_t GiveBody(char* buffer, std::size_t size, std::size_t count, void* exchange);
    void OpenFile();

    std::shared_ptr<CURLSH> m_share;
    std::vector<std::string> m_newCookies;
    HttpRequest m_request;
    std::optional<HttpDownload> m_download;
    Finished m_finished;
    // The parsed form of m_request.address. Follow changes both together.
    HttpAddress m_target;
    std::string m_trustedCertificates;

    // The timeout counts from here, so time spent in the queue and on redirects is part of it.
    SteadyClock::time_point m_begin = SteadyClock::now();
    SteadyClock::time_point m_lastByte = m_begin;
    // How much of the body has been given to the library. It never goes back.
    std::size_t m_sent = 0;
    // Body bytes since the last status line.
    std::int64_t m_received = 0;
    int m_redirects = 0;
    HttpAnswer m_answer;
    std::unique_ptr<std::FILE, decltype(&std::fclose)> m_file{nullptr, std::fclose};
    // Stays true after m_file is closed, so that Finish still knows there is a file to remove.
    bool m_hasFile = false;
    std::exception_ptr m_failure; // what stopped the transfer from this side

    char m_errorText[CURL_ERROR_SIZE] = "";
    std::unique_ptr<curl_slist, decltype(&curl_slist_free_all)> m_headers{nullptr, curl_slist_free_all};
    std::unique_ptr<CURL, decltype(&curl_easy_cleanup)> m_easy{nullptr, curl_easy_cleanup}; // uses all of the above
};

// Throws on the caller's thread when address or headers will not do, before anything is queued.
// m_target is made from m_request, which therefore has to be declared before it.
Exchange::Exchange(std::shared_ptr<CURLSH> share, std::vector<std::string> newCookies, HttpRequest request,
                   std::optional<HttpDownload> download, Finished finished)
    : m_share(std::move(share)),
      m_newCookies(std::move(newCookies)),
      m_request(std::move(request)),
      m_download(std::move(download)),
      m_finished(std::move(finished)),
      m_target(ParseAllowed(m_request.address, m_request.allowPlainHttp))
{
    // A line break within a name or value would begin another header, and a NUL would cut the line
    // short. The length 3 is given because the literal's own NUL would otherwise end the set.
    std::string lines = m_request.contentType;
    for (const auto& [name, value] : m_request.headers)
        lines += name + value;
    if (lines.find_first_of(std::string_view("\r\n\0", 3)) != std::string::npos)
        throw Failure(m_request.address, "a header must be a single line");
    const std::lock_guard lock(s_trusted->mutex);
    m_trustedCertificates = s_trusted->file;
}

// The option goes through C variadic arguments, which convert nothing: a number must already be a
// long or curl_off_t as the option demands, hence 1L and the casts in Begin.
template <class Value>
void Exchange::Set(CURLoption option, Value value)
{
    if (const CURLcode result = curl_easy_setopt(m_easy.get(), option, value); result != CURLE_OK)
        throw Failure(m_request.address, curl_easy_strerror(result));
}

// Runs on the worker's thread. What it throws reaches FinishIf, which finishes the exchange with
// it.
void Exchange::Begin()
{
    m_easy.reset(curl_easy_init());
    // Set before the cookies below, so that they land in the share and later exchanges of the
    // connection send them too.
    Set(CURLOPT_SHARE, m_share.get());
    Set(CURLOPT_COOKIEFILE, ""); // switches cookies on, reads no file
    Set(CURLOPT_ERRORBUFFER, m_errorText);
    Set(CURLOPT_PRIVATE, this);
    // Keeps the library from using signals, which would concern the whole process. It then leaves
    // SIGPIPE alone as well, so Worker::Run blocks that one for its thread.
    Set(CURLOPT_NOSIGNAL, 1L);
    Set(CURLOPT_QUICK_EXIT, 1L); // a time-out does not wait for a name server that does not answer
    Set(CURLOPT_PROTOCOLS_STR, "http,https");
    Set(CURLOPT_HTTP_VERSION, static_cast<long>(CURL_HTTP_VERSION_1_1));
    if (!m_trustedCertificates.empty())
        Set(CURLOPT_CAINFO, m_trustedCertificates.c_str()); // the system's own still come from its folder
    Set(CURLOPT_HEADERFUNCTION, &Receive<&Exchange::TakeHeader>);
    Set(CURLOPT_HEADERDATA, this);
    Set(CURLOPT_WRITEFUNCTION, &Receive<&Exchange::TakeBody>);
    Set(CURLOPT_WRITEDATA, this);
    for (const std::string& cookie : m_newCookies)
        Set(CURLOPT_COOKIELIST, cookie.c_str());

    if (m_request.method == EHttpMethod::Post) {
        // When a connection that was kept open closes without an answer, the library sends the request again by itself.
        // A body that does not rewind prevents it; without a body, so does a connection of the request's own.
        Set(CURLOPT_POST, 1L);
        // With the size known, the body goes out with a Content-Length, and the library stops
        // asking GiveBody once it has that many bytes.
        Set(CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(m_request.body.size()));
        Set(CURLOPT_READFUNCTION, &GiveBody);
        Set(CURLOPT_READDATA, this);
        Set(CURLOPT_SEEKFUNCTION, +[](void*, curl_off_t, int) { return CURL_SEEKFUNC_FAIL; });
        Set(CURLOPT_FRESH_CONNECT, m_request.body.empty() ? 1L : 0L);
    }
    SetHeaders();
    SetAddress();
}

void Exchange::SetHeaders()
{
    // The library drops a header that is written "Name:" without a value. To send an empty one it
    // wants "Name;", so an empty value takes that form.
    curl_slist* lines = nullptr;
    for (const auto& [name, value] : m_request.headers)
        lines = curl_slist_append(lines, (value.empty() ? name + ';' : name + ": " + value).c_str());
    if (m_request.method == EHttpMethod::Post) {
        // Without a value, a line takes away the library's own: a form's type, and a round trip before long bodies.
        lines = curl_slist_append(lines, ("Content-Type: " + m_request.contentType).c_str());
        lines = curl_slist_append(lines, "Expect:");
    }
    // The library keeps only the pointer. The handle gets the new list before the reset frees the
    // old one.
    Set(CURLOPT_HTTPHEADER, lines);
    m_headers.reset(lines);
}

// Called by Begin and again after each redirect, since proxy and remaining time depend on the
// current target.
void Exchange::SetAddress()
{
    Set(CURLOPT_URL, m_request.address.c_str());
    // An empty string switches proxies off, even one named by the environment. Null leaves the
    // choice to the library's defaults.
    Set(CURLOPT_PROXY, m_target.IsLoopback() ? "" : nullptr);
    if (m_download) {
        Set(CURLOPT_CONNECTTIMEOUT_MS, std::lround(LongestTimeout * 1000)); // silence ends it before
        return;
    }
    // What remains of the whole request's time: with a timeout of 30 seconds and a redirect after
    // 12, the next address gets 18000 ms. At least 1 is set, because 0 means no limit to the
    // library.
    const FloatSeconds left =
        FloatSeconds(std::min(m_request.timeout, LongestTimeout)) - (SteadyClock::now() - m_begin);
    Set(CURLOPT_TIMEOUT_MS, std::max(std::lround(left.count() * 1000), 1L));
}

// Called when the library is done with a transfer, whose handle is out of the multi handle by
// then. After false the same handle is added again, with the new address already set.
bool Exchange::IsComplete(CURLcode result)
{
    // Comes first: when a callback stops the transfer, the result only tells of a write error,
    // while the real reason is kept here.
    if (m_failure)
        std::rethrow_exception(m_failure);
    if (result != CURLE_OK)
        throw Failure(m_request.address, *m_errorText != 0 ? m_errorText : curl_easy_strerror(result));
    // The library is not told to follow redirects, so it only reports where one leads. A
    // redirected POST is not repeated elsewhere; its caller gets the 3xx answer itself.
    const char* redirect = nullptr;
    curl_easy_getinfo(m_easy.get(), CURLINFO_REDIRECT_URL, &redirect);
    if (redirect != nullptr && m_request.method == EHttpMethod::Get) {
        Follow(redirect);
        return false;
    }
    // Without body bytes TakeBody may not have made the file, yet a successful download has to
    // leave one.
    if (m_download && m_answer.IsSuccess() && !m_hasFile)
        OpenFile(); // of an empty body
    // Closing writes out what is still buffered, so a full disk may show only here. The pointer is
    // released first, since fclose ends the stream even when it fails.
    if (m_file && std::fclose(m_file.release()) != 0)
        throw Error(m_download->file.string() + ": " + std::strerror(errno));
    return true;
}

// The checks come before any change, so a refused redirect leaves the request as it was and the
// message names the address that sent it. Going from https to http is refused even where plain
// http is allowed.
void Exchange::Follow(const std::string& address)
{
    const HttpAddress next = ParseAllowed(address, m_request.allowPlainHttp);
    if (m_target.isSecure && !next.isSecure)
        throw Failure(m_request.address, "redirected from https to http");
    // The fifth redirect is still followed, the sixth throws.
    if (++m_redirects > MostRedirects)
        throw Failure(m_request.address, "more than five redirects");
    // Another port counts as another server. Headers once cleared do not come back, even if a
    // later redirect returns to the first host.
    if (next.host != m_target.host || next.port != m_target.port) {
        m_request.headers.clear(); // they may hold what only the first server may know
        SetHeaders();
    }
    m_request.address = address;
    m_target = next;
    SetAddress();
}

void Exchange::Finish(std::exception_ptr failure)
{
    // A partly written file does not stay behind. If opening it failed, m_hasFile is false and
    // what lies at that path is not touched.
    if (failure && m_hasFile) {
        std::error_code ignored;
        std::filesystem::remove(m_download->file, ignored);
    }
    // The handle uses the share, so it goes first. Both go before the answer is handed over, so
    // that this exchange no longer holds on to the connection's share when the caller continues.
    m_easy.reset();
    m_share.reset();
    m_finished(failure ? HttpAnswer() : std::move(m_answer), failure);
}

// Silence counts from the making of the exchange until the first byte, so a slow connect falls
// under it too. Header lines end it just as body bytes do. For other requests the library's own
// timeout applies, and the latest possible time is returned.
SteadyClock::time_point Exchange::CheckSilence() const
{
    if (!m_download)
        return SteadyClock::time_point::max();
    const FloatSeconds silence(std::min(m_download->longestSilence, LongestTimeout));
    const auto end = m_lastByte + std::chrono::duration_cast<SteadyClock::duration>(silence);
    if (end <= SteadyClock::now())
        throw Failure(m_request.address, "nothing came for too long");
    return end;
}

// Fewer bytes than came stop the transfer.
template <auto Take>
std::size_t Exchange::Receive(char* bytes, std::size_t size, std::size_t count, void* exchange)
{
    // Called from within the C library, which an exception must not pass through. It is kept in
    // m_failure, and IsComplete throws it again on the outside.
    auto& self = *static_cast<Exchange*>(exchange);
    self.m_lastByte = SteadyClock::now();
    try {
        (self.*Take)({bytes, size * count});
        return size * count;
    } catch (...) {
        self.m_failure = std::current_exception();
        return 0;
    }
}

void Exchange::TakeHeader(std::string_view line)
{
    if (line.starts_with("HTTP/")) { // the answer before was a redirect or an interim one
        // Starting over here drops the body and cookies of a redirect from the answer. The cookies
        // still live in the share and go along with the next request.
        long status = 0;
        curl_easy_getinfo(m_easy.get(), CURLINFO_RESPONSE_CODE, &status);
        m_answer = {.status = static_cast<int>(status)};
        m_received = 0;
        return;
    }
    constexpr std::string_view SetCookie = "set-cookie:";
    // The length is checked first because the line does not end in a NUL. Header names match in
    // upper and lower case alike.
    if (line.size() < SetCookie.size() || !curl_strnequal(line.data(), SetCookie.data(), SetCookie.size()))
        return;
    line.remove_prefix(SetCookie.size());
    m_answer.setCookies.emplace_back(Trim(line));
}

void Exchange::TakeBody(std::string_view bytes)
{
    // An error page goes to memory, so it does not overwrite the file.
    const bool toFile = m_download && m_answer.IsSuccess();
    const std::int64_t largest = toFile ? m_download->largestSize : LargestBodyInMemory;
    curl_off_t total = -1;
    curl_easy_getinfo(m_easy.get(), CURLINFO_CONTENT_LENGTH_DOWNLOAD_T, &total);
    m_received += std::ssize(bytes);
    // With a limit of 100 bytes, an announced length of 500 fails at the first piece, before
    // anything is written. An unannounced length is -1, and then the count of received bytes
    // decides.
    if (std::max<std::int64_t>(m_received, total) > largest)
        throw Failure(m_request.address, "the answer is longer than " + std::to_string(largest) + " bytes");
    if (!toFile) {
        m_answer.body.append(bytes);
        return;
    }
    if (!m_hasFile)
        OpenFile();
    if (std::fwrite(bytes.data(), 1, bytes.size(), m_file.get()) != bytes.size())
        throw Error(m_download->file.string() + ": " + std::strerror(errno));
    if (HttpProgress* const progress = m_download->progress.get()) {
        progress->received = m_received;
        // An unannounced length, -1 from the library, shows as 0.
        progress->total = std::max<std::int64_t>(total, 0);
    }
}

std::size_t Exchange::GiveBody(char* buffer, std::size_t size, std::size_t count, void* exchange)
{
    auto& self = *static_cast<Exchange*>(exchange);
    // A body of 10 bytes with room for 4 goes out as 4, 4 and 2. A further call finds nothing left
    // and aborts, where returning 0 would pass for the end of the body.
    const std::size_t given = self.m_request.body.copy(buffer, size * count, self.m_sent);
    self.m_sent += given;
    return given > 0 ? given : CURL_READFUNC_ABORT; // asked for only when the request is sent again
}

void Exchange::OpenFile()
{
    // Empties a file that is already there, so it is called only once a successful answer has
    // come.
    m_file.reset(std::fopen(m_download->file.c_str(), "wb"));
    if (!m_file)
        throw Error(m_download->file.string() + ": " + std::strerror(errno));
    m_hasFile = true;
}

// Carries all exchanges on one thread, which ends with the process-wide state.
class Worker
{
public:
    Worker()
    {
        curl_global_init(CURL_GLOBAL_DEFAULT);
        m_multi.reset(curl_multi_init());
        Loop::Post([] {}); // the loop's queue must exist first, so that it outlives the thread
        // Started last, since Run uses the multi handle at once.
        m_thread = std::thread([this] { Run(); });
    }

    ~Worker()
    {
        {
            // Under the same mutex as in Start, so each exchange is either queued before the end,
            // and cleared below, or refused.
            const std::lock_guard lock(m_mutex);
            m_isEnding = true;
        }
        // Ends the wait in curl_multi_poll. A wake-up that comes before the wait is not lost: the
        // next poll returns at once. Start relies on this too.
        curl_multi_wakeup(m_multi.get());
        m_thread.join();
        // What awaits their answers ends with them, on this thread.
        for (const std::unique_ptr<Exchange>& exchange : m_running)
            curl_multi_remove_handle(m_multi.get(), exchange->Handle());
        // The thread has been joined, so nobody else touches the lists. The exchanges are
        // destroyed without calling their finishing functions.
        m_running.clear();
        m_started.clear();
    }

    void Start(std::unique_ptr<Exchange> exchange)
    {
        {
            const std::lock_guard lock(m_mutex);
            if (m_isEnding)
                throw Error("No request can begin while the program ends");
            m_started.push_back(std::move(exchange));
            // Counted before the mutex is released, so that the worker cannot finish the exchange
            // and count down first.
            ++m_underWay;
        }
        curl_multi_wakeup(m_multi.get());
    }

    bool IsBusy() const { return m_underWay > 0; }

private:
    // Each round begins what was queued, lets the transfers go on, deals with the finished ones,
    // and then sleeps until there is network activity, a wake-up or the next possible silence.
    void Run()
    {
        BlockBrokenPipeSignal();
        while (BeginStarted()) {
            int count = 0;
            curl_multi_perform(m_multi.get(), &count);
            while (const CURLMsg* const message = curl_multi_info_read(m_multi.get(), &count)) {
                // Result and exchange are read before the handle is removed, because removing it
                // makes the message invalid.
                const CURLcode result = message->data.result;
                Exchange* exchange = nullptr;
                curl_easy_getinfo(message->easy_handle, CURLINFO_PRIVATE, &exchange);
                curl_multi_remove_handle(m_multi.get(), exchange->Handle());
                FinishIf(*exchange, [&] {
                    const bool isComplete = exchange->IsComplete(result);
                    if (!isComplete)
                        curl_multi_add_handle(m_multi.get(), exchange->Handle());
                    return isComplete;
                });
            }
            curl_multi_poll(m_multi.get(), nullptr, 0, EndSilentDownloads(), nullptr);
        }
    }

    // Takes the whole queue in one swap, so that callers of Start do not wait while the exchanges
    // are set up. False means that the worker is to end.
    bool BeginStarted()
    {
        std::vector<std::unique_ptr<Exchange>> started;
        {
            const std::lock_guard lock(m_mutex);
            if (m_isEnding)
                return false;
            started.swap(m_started);
        }
        for (std::unique_ptr<Exchange>& added : started) {
            // Listed before it begins, so that FinishIf can take it out again if Begin throws. The
            // list holds pointers, so the reference stays valid while the list grows.
            Exchange& exchange = *m_running.emplace_back(std::move(added));
            FinishIf(exchange, [&] {
                exchange.Begin();
                curl_multi_add_handle(m_multi.get(), exchange.Handle());
                // Not finished yet; only an exception ends it at this point.
                return false;
            });
        }
        return true;
    }

    // The milliseconds until the next may fail.
    int EndSilentDownloads()
    {
        auto next = SteadyClock::now() + std::chrono::minutes(1);
        // Goes backwards because FinishIf may erase the current entry, which moves only entries
        // that were already visited.
        for (std::size_t index = m_running.size(); index-- > 0;) {
            Exchange& exchange = *m_running[index];
            FinishIf(exchange, [&] {
                next = std::min(next, exchange.CheckSilence());
                return false;
            });
        }
        // Rounded up: 0.4 ms left gives 1, where 0 would make the thread spin until the moment has
        // come.
        return static_cast<int>(std::chrono::ceil<std::chrono::milliseconds>(next - SteadyClock::now()).count());
    }

    // What the step throws finishes the exchange too.
    void FinishIf(Exchange& exchange, FunctionRef<bool()> step)
    {
        // False leaves the exchange running; true or an exception ends it. Afterwards the exchange
        // is destroyed, so a caller must not use its reference again.
        std::exception_ptr failure;
        try {
            if (!step())
                return;
        } catch (...) {
            failure = std::current_exception();
        }
        // Has to precede Finish, which destroys the handle. For one that is already out of the
        // multi handle it does nothing.
        curl_multi_remove_handle(m_multi.get(), exchange.Handle());
        exchange.Finish(failure);
        // Counted down after the answer was handed over, so that IsBusy does not turn false while
        // a result has yet to be posted.
        --m_underWay;
        std::erase_if(m_running, [&](const std::unique_ptr<Exchange>& running) { return running.get() == &exchange; });
    }

    std::mutex m_mutex;
    std::vector<std::unique_ptr<Exchange>> m_started; // behind the mutex, like the flag
    bool m_isEnding = false;
    // Atomic because IsBusy reads it without the mutex.
    std::atomic<int> m_underWay = 0;

    std::unique_ptr<CURLM, decltype(&curl_multi_cleanup)> m_multi{nullptr, curl_multi_cleanup};
    std::vector<std::unique_ptr<Exchange>> m_running; // the thread's, in order of their beginning
    std::thread m_thread;
};

Global<Worker> s_worker;

}

// What the exchanges of one connection share. The worker alone uses it while any of them runs.
struct HttpConnection::Session
{
    // Each exchange holds a copy of the pointer, so the share outlives a connection that is
    // destroyed while a request runs.
    std::shared_ptr<CURLSH> share{curl_share_init(), curl_share_cleanup};
    std::vector<std::string> newCookies; // lines of a cookie file, which the next exchange puts into the share

    Session()
    {
        // The library gets no lock functions for the share. It depends on the rule above that one
        // thread at a time uses it.
        for (const curl_lock_data data : {CURL_LOCK_DATA_COOKIE, CURL_LOCK_DATA_CONNECT, CURL_LOCK_DATA_SSL_SESSION})
            curl_share_setopt(share.get(), CURLSHOPT_SHARE, data);
    }

    void Start(HttpRequest request, std::optional<HttpDownload> download, Exchange::Finished finished)
    {
        auto exchange =
            std::make_unique<Exchange>(share, newCookies, std::move(request), std::move(download), std::move(finished));
        // The cookies are cleared only after this. If making or queuing the exchange throws, they
        // wait for the next request.
        s_worker->Start(std::move(exchange));
        newCookies.clear();
    }

    Task<HttpAnswer> StartTask(HttpRequest request, std::optional<HttpDownload> download)
    {
        TaskCompletion<HttpAnswer> completion;
        // Taken before the completion moves into the function below.
        const Task<HttpAnswer> task = completion.GetTask();
        // The completion only moves from here on: its last copy must never end on the worker's thread.
        Start(std::move(request), std::move(download),
              [completion = std::move(completion)](HttpAnswer answer, std::exception_ptr failure) mutable {
                  // Runs on the worker's thread and only posts, so the task is completed in the
                  // loop.
                  Loop::Post([completion = std::move(completion), answer = std::move(answer), failure]() mutable {
                      if (failure)
                          completion.SetException(failure);
                      else
                          completion.SetResult(std::move(answer));
                  });
              });
        return task;
    }
};

HttpConnection::HttpConnection() : m_session(std::make_unique<Session>()) {}
HttpConnection::~HttpConnection() = default;
HttpConnection::HttpConnection(HttpConnection&&) noexcept = default;
HttpConnection& HttpConnection::operator=(HttpConnection&&) noexcept = default;

void HttpConnection::AddCookie(const std::string& address, const std::string& name, const std::string& value)
{
    // A tab would shift the fields of the cookie line and a line break would end it. A semicolon
    // separates cookies in the header that is sent.
    const auto isControl = [](unsigned char character) { return character < ' ' || character == 0x7F; };
    if (name.empty() || std::ranges::any_of(name + value, isControl) || (name + value).find(';') != std::string::npos)
        throw Failure(address, "a cookie needs a name, and neither control characters nor semicolons");
    // The tab-separated fields are host, no subdomains, every path, plain http too, no expiry
    // date, name and value. The line waits in the session until the next exchange takes it along.
    m_session->newCookies.push_back(HttpAddress::Parse(address).host + "\tFALSE\t/\tFALSE\t0\t" + name + '\t' + value);
}

// Coroutines, so that a request that cannot begin fails the task and not the call.
Task<HttpAnswer> HttpConnection::Send(HttpRequest request)
{
    co_return co_await m_session->StartTask(std::move(request), std::nullopt);
}

Task<HttpAnswer> HttpConnection::Download(HttpRequest request, HttpDownload download)
{
    co_return co_await m_session->StartTask(std::move(request), std::move(download));
}

// Blocks the calling thread. The worker sets the promise itself and not through the loop, so this
// also works on the loop's own thread, which stands still meanwhile. A bad address or header
// throws directly from Start.
HttpAnswer HttpConnection::SendAndWait(HttpRequest request)
{
    // Shared because std::function needs something copyable, which a promise is not.
    const auto promise = std::make_shared<std::promise<HttpAnswer>>();
    m_session->Start(std::move(request), std::nullopt, [promise](HttpAnswer answer, std::exception_ptr failure) {
        if (failure)
            promise->set_exception(failure);
        else
            promise->set_value(std::move(answer));
    });
    return promise->get_future().get();
}

// Covers the exchanges of all connections. When it turns false, a posted answer may still be
// waiting in the loop.
bool HttpConnection::IsAnyBusy()
{
    return s_worker.Exists() && s_worker->IsBusy();
}

// Applies to exchanges made from now on; those already made keep their own copy of the file name.
void HttpConnection::TrustCertificates(const std::filesystem::path& file)
{
    const std::lock_guard lock(s_trusted->mutex);
    s_trusted->file = file.string();
}

}
