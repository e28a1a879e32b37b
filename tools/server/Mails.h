#pragma once

#include "server/Turn.h"

#include <optional>

// What the server itself sends the player by mail.
namespace LocalServer::Mails {

// Numbers it. Clients know a mail by its number, so that of one that has gone is not given again.
void Add(Player& player, Tarnwick::Shared::CPostInfo mail);
// Nothing, if there is nothing in it.
void Send(Turn& turn, Tarnwick::EPostType type, Items rewards, std::optional<engine::DateTime> expires = {});
// Those that nobody has opened in time.
void DropExpired(Turn& turn);

}
