#pragma once

#include "engine/FunctionRef.h"
#include "net/client/INetClient.h"
#include "server/Turn.h"

#include <optional>
#include <vector>

namespace LocalServer {

using Ostrafell::Wirestead::NetworkCommon::OrderNumbers;
using Ostrafell::Wirestead::NetworkCommon::PacketData;

// The answer packet of the request's name with nothing but this code. Throws Error for a packet that is no request.
CMessage Refuse(const Ostrafell::Wirestead::NetworkCommon::CPacketMeta& request, EErrorCode code);

// Carries a player's request out and gives all messages of the answer, the notices first. Of a request that is refused
// only the new day stays, if it was the first one of that. One that fails, or whose changes `tryKeep` cannot store,
// leaves player and world as they were. The next try of the last order is not carried out again: it gets the same
// result, with the player's present state; whoever only asks for that result gets no message if there is none. None for
// a copy of an earlier order, for whose answer nobody waits any more. A new order can be refused from the start. Throws
// Error for a packet that is no request.
std::optional<std::vector<CMessage>> CarryOut(Player& player, World& world, const PacketData& request,
                                              OrderNumbers numbers, const DesignRows& rows, CorvexSDK::Well512& random,
                                              engine::FunctionRef<bool()> tryKeep, bool isRefused = false);

}
