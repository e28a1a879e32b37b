#pragma once

#include "engine/Enumeration.h"

#include <cstdint>

// Who asks for a switch of an actor; the lower value wins: BaseSwitcher::EPrioirty.
ENGINE_ENUM(EPrioirty, std::int32_t, "BaseSwitcher+EPrioirty", Logic = 0, Function = 1, ActionEvent = 2, EOE = 3);
