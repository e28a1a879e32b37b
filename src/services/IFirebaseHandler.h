#pragma once

#include "engine/Task.h"
#include "net/orders/EOrderResponse.h"
#include "services/AuthParam.h"

namespace Tarnwick::Network {

// The sign-in service. One operation at a time.
class IFirebaseHandler
{
public:
    virtual ~IFirebaseHandler() = default;

    // Adds a kind of sign-in to the signed-in account.
    virtual engine::Task<EOrderResponse> AuthLink(AuthParam param) = 0;
    // Takes the Google and Apple sign-ins away; false for a guest.
    virtual engine::Task<bool> UnLink() = 0;
    virtual engine::Task<bool> LogOut() = 0;
};

}
