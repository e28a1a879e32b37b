#pragma once

#include "engine/Record.h"

#include <cstdint>
#include <memory>
#include <span>
#include <vector>

namespace Ostrafell::Wirestead::NetworkCommon {

// Packet records to and from the bodies of messages. Failures are Errors that name the packet's class, never its
// content.
class CPacketConverter
{
public:
    static std::vector<std::uint8_t> Serialize(const engine::RecordType& type, const void* packet);
    static std::shared_ptr<void> Deserialize(const engine::RecordType& type, std::span<const std::uint8_t> datas);
};

}
