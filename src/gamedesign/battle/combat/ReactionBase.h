#pragma once

#include "engine/Record.h"

// A part of what a hit does; it takes effect only when enabled.
struct ReactionBase
{
    bool IsEnabled = false;
};
ENGINE_RECORD(ReactionBase);
