#pragma once

#include <memory>

namespace Tarnwick {

class ILocalDB;
class IUserCacheReader;

// Where screens and rules find the player's state and the device's own records.
class IUserHandler
{
public:
    virtual ~IUserHandler() = default;

    virtual const std::shared_ptr<ILocalDB>& Local() const = 0;
    virtual const std::shared_ptr<IUserCacheReader>& User() const = 0;
};

}
