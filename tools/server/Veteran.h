#pragma once

#include "server/Turn.h"

namespace LocalServer {

// Gives a new player, whose first day has begun, what the veteran has.
void LetPlay(Turn& turn);

}
