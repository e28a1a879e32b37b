#pragma once

#include "engine/Task.h"

#include <string>

namespace Tarnwick {

// The push-messaging service.
class IPushTokenProvider
{
public:
    virtual ~IPushTokenProvider() = default;

    // Under which the server reaches this device; throws when it cannot be had.
    virtual engine::Task<std::string> GetToken() = 0;
};

}
