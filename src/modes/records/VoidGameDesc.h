#pragma once

#include "services/ELoginAuth.h"

namespace Tarnwick {

// What the re-login mode is activated for.
struct VoidGameDesc
{
    ELoginAuth reservedLoginAuth = ELoginAuth::None; // signs in with this kind without asking
    bool continueGame = false;                       // offers the interrupted battle instead of signing in
};

}
