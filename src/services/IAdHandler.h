#pragma once

#include "services/EAdTryResult.h"

#include <functional>

namespace Tarnwick::Network {

// The service that shows rewarded ads.
class IAdHandler
{
public:
    virtual ~IAdHandler() = default;

    // One call back, when the ad has ended.
    virtual void RunAds(std::function<void(EAdTryResult)> callback) = 0;
    virtual void OnApplicationPause(bool pauseStatus) = 0;
};

}
