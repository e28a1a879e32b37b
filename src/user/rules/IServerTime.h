#pragma once

#include "engine/DateTime.h"

namespace Tarnwick {

// Where the game clock takes its time from.
class IServerTime
{
public:
    virtual ~IServerTime() = default;

    virtual engine::DateTime ServerTime() const = 0;
};

}
