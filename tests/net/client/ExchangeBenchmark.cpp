/*
 * Measures one exchange with a server on loopback, once as a bare HTTP transfer and once through
 * the network manager. Both get the same answer, so the difference is the cost of packing, sending
 * and reading a packet.
 */
#include "engine/formats/Base64.h"
#include "engine/net/HttpConnection.h"
#include "engine/net/HttpServer.h"
#include "net/client/CGenericNetworkManager.h"
#include "net/client/CMessage.h"
#include "net/packets/AccountPackets.h"

#include <benchmark/benchmark.h>

using namespace Ostrafell::Wirestead::NetworkCommon;
using namespace Tarnwick::Packet;

namespace {

engine::HttpServer MakeServer()
{
    // Built once, so that making the answer is not part of the measured time.
    const std::string answer = engine::ToBase64(CMessage::Of(GS2CPacketData::CHeartBeatResponse()).ToArray());
    return engine::HttpServer([answer](const engine::HttpServerRequest&) {
        return engine::HttpServerAnswer{.body = answer, .headers = {{"Set-Cookie", ".AspNetCore.Session=a"}}};
    });
}

// What the transfer alone takes.
void Transfer(benchmark::State& state)
{
    const engine::HttpServer server = MakeServer();
    // Lives across all rounds, so it can stay open between them.
    engine::HttpConnection connection;
    const engine::HttpRequest request{
        .method = engine::EHttpMethod::Post, .address = server.Address(), .body = "IgQAAAAAAAAA"};
    for (auto _ : state)
        benchmark::DoNotOptimize(connection.SendAndWait(request));
}

void Packet(benchmark::State& state)
{
    const engine::HttpServer server = MakeServer();
    auto& network = Ostrafell::Wirestead::NetworkClient::CGenericNetworkManager::Instance();
    network.InitNetClient(EServerGroupType::Dev, server.Address());
    for (auto _ : state) {
        if (network.SendPacket(C2GSPacketData::CHeartBeatRequest()) != ESendResult::Success)
            state.SkipWithError("no answer");
    }
}

// Real time is used because the exchange is mostly waiting for the server's threads, which the
// processor time of the measuring thread would not show.
BENCHMARK(Transfer)->UseRealTime()->Unit(benchmark::kMicrosecond);
BENCHMARK(Packet)->UseRealTime()->Unit(benchmark::kMicrosecond);

}
