#pragma once

#include "engine/Task.h"
#include "engine/text/Decimal.h"
#include "net/orders/EOrderResponse.h"
#include "net/packets/AccountRecords.h"
#include "services/AuthParam.h"
#include "services/TransAdValue.h"

#include <string>

namespace Tarnwick::Network {

// Sign-in, analytics and the push token. One sign-in, link, unlink or log-out at a time.
class IFirebaseHandler
{
public:
    virtual ~IFirebaseHandler() = default;

    virtual void OnIAPPaid(const std::string& productID, const std::string& currencyCode, engine::Decimal cost) = 0;
    virtual void OnAdPaid(const TransAdValue& value) = 0;
    virtual void OnLogin(bool isFirstLogin) = 0;

    // A kind that is no way to sign in yields Success without a user ID.
    virtual engine::Task<SignInResult> AuthLogin(AuthParam param) = 0;
    // The kinds of the signed-in account, as flags; GUEST when it has none.
    virtual Shared::EAuthType LinkedState() const = 0;
    // Adds a kind of sign-in to the signed-in account.
    virtual engine::Task<EOrderResponse> AuthLink(AuthParam param) = 0;
    // Takes the Google and Apple sign-ins away; false for a guest.
    virtual engine::Task<bool> UnLink() = 0;
    virtual engine::Task<bool> LogOut() = 0;

    // Empty until the services have started.
    virtual std::string GetPushToken() const = 0;
};

}
