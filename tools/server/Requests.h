#pragma once

#include "engine/FunctionRef.h"
#include "server/Turn.h"

#include <string_view>
#include <vector>

namespace LocalServer {

using Ostrafell::Wirestead::NetworkCommon::PacketData;

// The answer packet of the request's name with nothing but this code. Throws Error for a packet that is no request.
CMessage Refuse(const Ostrafell::Wirestead::NetworkCommon::CPacketMeta& request, EErrorCode code);

// Carries a player's request out and gives all messages of the answer, the notices first. Of a request that is refused
// only the new day stays, if it was the first one of that. One that fails, or whose changes `tryKeep` cannot store,
// leaves player and world as they were. An order whose key is known is not carried out again, but gets its answer.
// Throws Error for a packet that is no request.
std::vector<CMessage> CarryOut(Player& player, World& world, const PacketData& request, std::string_view orderKey,
                               const DesignRows& rows, CorvexSDK::Well512& random, engine::FunctionRef<bool()> tryKeep);

}
