#pragma once

#include "engine/Record.h"

#include <memory>
#include <utility>

namespace Tarnwick::Network {

struct IOrderData;

// A packet on its way to the server, of any class.
struct RequestPacket
{
    RequestPacket() = default; // nothing to send
    template <class Packet>
    RequestPacket(Packet sent) // NOLINT(google-explicit-constructor)
        : type(&engine::RecordOf<Packet>()), packet(std::make_shared<const Packet>(std::move(sent)))
    {
    }

    const engine::RecordType* type = nullptr;
    std::shared_ptr<const void> packet;
};

// The packet that an order becomes. False, and nothing is to be sent, for a record that is no order to the game server,
// for an action that has no packet, and when a design row is missing.
bool TryBuildRequest(const IOrderData& order, RequestPacket& request);

}
