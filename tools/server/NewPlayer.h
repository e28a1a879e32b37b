#pragma once

#include "kit/core/Well512.h"
#include "server/DesignRows.h"
#include "server/Player.h"
#include "server/World.h"

#include <string_view>

namespace LocalServer {

// Who signs in with this account has played before, so that there is something on every screen.
inline constexpr std::string_view VeteranAccount = "veteran";

// Who signs in for the first time: one worn weapon, every core, the first stage of each kind, a welcome mail.
Player NewPlayer(const Tarnwick::Shared::CLoginInfo& login, std::int64_t userID, World& world, const DesignRows& rows,
                 CorvexSDK::Well512& random);

}
