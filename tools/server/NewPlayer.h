#pragma once

#include "kit/core/Well512.h"
#include "server/DesignRows.h"
#include "server/Player.h"

namespace LocalServer {

// Who signs in for the first time: one worn weapon, every core, the first stage of each kind, a welcome mail.
Player NewPlayer(const Tarnwick::Shared::CLoginInfo& login, std::int64_t userID, const DesignRows& rows,
                 CorvexSDK::Well512& random);

}
