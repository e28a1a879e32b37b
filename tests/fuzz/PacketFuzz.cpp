#include "engine/Error.h"
#include "net/client/CMessage.h"
#include "net/packets/SystemPackets.h"

#include <cstddef>
#include <cstdint>
#include <span>
#include <vector>

using namespace Ostrafell::Wirestead::NetworkCommon;

namespace {

void Read(std::span<const std::uint8_t> datas)
{
    try {
        const PacketData received = CMessage(datas).ToPacketData();
        if (const auto* bulk = received.As<S2CSystemPacketData::CBulkMessageResponse>()) {
            for (const std::vector<std::uint8_t>& message : bulk->BulkMessageDataList)
                Read(message);
        }
        // What could be read can be written.
        CMessage(received.meta->Type(), received.packet.get());
    } catch (const engine::Error&) {
    }
}

// Requests, then answers and notices, then the bulk.
int PacketIDOf(std::uint8_t choice)
{
    return choice < 100 ? 1000 + choice : choice < 250 ? 1900 + choice : 101;
}

}

// Any bytes are a packet, a bulk of packets, or one clear error: taken as a whole message, and as the body of the
// packet that the first byte chooses.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size)
{
    Read({data, size});
    if (size < 2)
        return 0;
    const int packetID = PacketIDOf(data[0]);
    const std::size_t length = size - 2;
    std::vector<std::uint8_t> message;
    for (const std::size_t value : {static_cast<std::size_t>(packetID), length}) {
        for (int shift = 0; shift < 32; shift += 8)
            message.push_back(static_cast<std::uint8_t>(value >> shift));
    }
    message.insert(message.begin() + 4, data[1] & 1);
    message.insert(message.end(), data + 2, data + size);
    Read(message);
    return 0;
}
