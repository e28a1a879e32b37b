#pragma once

#include "server/Turn.h"

#include <vector>

namespace LocalServer {

using Ostrafell::Wirestead::NetworkCommon::PacketData;

// Carries a player's request out and gives all messages of the answer, the notices first. A refused or failed request
// leaves the player as it was. Throws Error for a packet that is no request.
std::vector<CMessage> CarryOut(Player& player, const PacketData& request, const DesignRows& rows,
                               CorvexSDK::Well512& random);

}
