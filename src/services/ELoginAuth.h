#pragma once

#include "engine/Enumeration.h"

namespace Tarnwick {

// The sign-in kind. Logout stays stored after a log-out: the next start lets the player choose.
ENGINE_ENUM(ELoginAuth, std::int32_t, "Tarnwick.ELoginAuth", None, Google, Apple, Guest, IDPW, Logout = 99);

}
