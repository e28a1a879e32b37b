/*
 * Measures round trips through the engine's HTTP client and server in one process, plain and
 * encrypted. Exchange starts an echoing server, then times one POST after another on a single
 * connection, so set-up stays outside the timed loop. Https makes its own certificate and has it
 * trusted before the first request.
 */
#include "engine/net/HttpConnection.h"
#include "engine/net/HttpServer.h"
#include "support/TestCertificate.h"

#include <benchmark/benchmark.h>
#include <unistd.h>

#include <filesystem>
#include <fstream>

namespace {

// One POST and its answer of the given size over a connection that stays open.
void Exchange(benchmark::State& state, engine::HttpServerSettings settings)
{
    const engine::HttpServer server(
        [](const engine::HttpServerRequest& request) { return engine::HttpServerAnswer{.body = request.body}; },
        std::move(settings));
    engine::HttpConnection connection;
    const engine::HttpRequest request{.method = engine::EHttpMethod::Post,
                                      .address = server.Address(),
                                      .body = std::string(static_cast<std::size_t>(state.range()), 'b')};
    for (auto _ : state)
        benchmark::DoNotOptimize(connection.SendAndWait(request));
    // The body travels out and back, so 100 bytes count as 200 for each iteration.
    state.SetBytesProcessed(2 * state.iterations() * state.range());
}

void Http(benchmark::State& state)
{
    Exchange(state, {});
}

void Https(benchmark::State& state)
{
    const TestCertificate own = TestCertificate::Make("IP:127.0.0.1");
    const std::filesystem::path file =
        std::filesystem::temp_directory_path() / ("authority" + std::to_string(getpid()) + ".pem");
    // The unnamed stream closes at the end of this statement, so the file is complete before
    // TrustCertificates gets its path.
    std::ofstream(file) << own.certificate;
    engine::HttpConnection::TrustCertificates(file);
    Exchange(state, {.certificate = own.certificate, .privateKey = own.privateKey});
    std::filesystem::remove(file);
}

BENCHMARK(Http)->Arg(100)->Arg(10'000)->Arg(1'000'000)->UseRealTime()->Unit(benchmark::kMicrosecond);
BENCHMARK(Https)->Arg(100)->Arg(10'000)->UseRealTime()->Unit(benchmark::kMicrosecond);

}
