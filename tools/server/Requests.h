#pragma once

#include "server/Turn.h"

#include <vector>

namespace LocalServer {

using Ostrafell::Wirestead::NetworkCommon::CPacketMeta;
using Ostrafell::Wirestead::NetworkCommon::PacketData;

// Carries a player's request out and gives all messages of the answer, the notices first. A refused or failed request
// leaves the player as it was.
std::vector<CMessage> CarryOut(Player& player, const PacketData& request, const DesignRows& rows,
                               CorvexSDK::Well512& random);

// The answer packet of the request's name with nothing but this code. Throws Error for what is no request.
CMessage Refuse(const CPacketMeta& request, EErrorCode code);

}
