#pragma once

#include "engine/Task.h"
#include "services/EAdTryResult.h"
#include "services/TransAdValue.h"

#include <functional>

namespace Tarnwick::Network {

class IAdJustHandler;

// The service that shows rewarded ads.
class IAdHandler
{
public:
    virtual ~IAdHandler() = default;

    // Does not wait for the ad network. The attribution handler may be absent.
    virtual engine::Task<bool> Init(IAdJustHandler* adJustHandler) = 0;
    virtual void RegisterOnAdPaid4Log(std::function<void(const TransAdValue&)> callback) = 0;
    // Exactly one call back, when the ad has ended or none can be shown; that may be at once.
    virtual void RunAds(std::function<void(EAdTryResult)> callback) = 0;
    virtual void SetGDPR(bool isConsented) = 0;
    virtual void OnApplicationPause(bool pauseStatus) = 0;
};

}
