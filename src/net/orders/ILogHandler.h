#pragma once

namespace Tarnwick::Network {

// The order layer's sender of logs.
class ILogHandler
{
public:
    virtual ~ILogHandler() = default;
};

}
