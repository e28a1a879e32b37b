#pragma once

#include "engine/Record.h"
#include "net/packets/EPacketID.h"

#include <cstdint>
#include <vector>

namespace Ostrafell::Wirestead::NetworkCommon::S2CSystemPacket {

inline constexpr EPacketID BulkPacketResponse{101};

}

namespace Ostrafell::Wirestead::NetworkCommon::S2CSystemPacketData {

// Several packets in one answer, each as a complete envelope.
struct CBulkMessageResponse
{
    std::vector<std::vector<std::uint8_t>> BulkMessageDataList;
};
ENGINE_RECORD(CBulkMessageResponse);

}
