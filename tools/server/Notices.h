#pragma once

#include "net/client/CMessage.h"
#include "server/Player.h"

#include <span>
#include <vector>

namespace LocalServer {

// All that there is to tell of a player, in the order of a login.
std::vector<Ostrafell::Wirestead::NetworkCommon::CMessage> TellAll(const Player& player);

// What has changed, and the notices that are asked for in any case. Lists hold the entries that are new or changed.
std::vector<Ostrafell::Wirestead::NetworkCommon::CMessage>
TellChanges(const Player& before, const Player& after,
            std::span<const Ostrafell::Wirestead::NetworkCommon::EPacketID> asked);

// What was told once, as it is now: a notice of the player's state gives all of its present part.
Ostrafell::Wirestead::NetworkCommon::CMessage TellAnew(const Player& player,
                                                       const Ostrafell::Wirestead::NetworkCommon::CMessage& told);

}
