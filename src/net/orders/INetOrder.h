#pragma once

#include "engine/Task.h"
#include "services/EAdTryResult.h"

#include <functional>
#include <memory>
#include <string>

namespace Tarnwick {

class CNetworkManager;

}

namespace Tarnwick::Network {

class IFirebaseHandler;
class IIAPHandler;
class ILogHandler;
class IOrderResponseListener;
struct IOrderData;

// The order layer as the game sees it: orders go out here, their results come to the one listener.
class INetOrder
{
public:
    virtual ~INetOrder() = default;

    // Takes the place of an earlier listener.
    virtual void RegisterListener(IOrderResponseListener* listener) = 0;
    // False: no answer came, and the order may be sent again. The results reach the listener before the task ends.
    virtual engine::Task<bool> SendOrder(std::shared_ptr<const IOrderData> order) = 0;
    // What has become of an order that was sent before, without sending it again: its result comes, or, if the server
    // has not carried it out and will not do so any more, a record that only ends it. False when no answer came.
    virtual engine::Task<bool> AskForResult(std::shared_ptr<const IOrderData> order) = 0;
    // After a long pause the listener is told to log in again.
    virtual void OnApplicationPause(bool pauseStatus, bool isInGame) = 0;
    virtual void RunAds(std::function<void(EAdTryResult)> callback) = 0;
    virtual ILogHandler& Logger() = 0;
    virtual IFirebaseHandler& FireBase() = 0;
    virtual CNetworkManager& ServerNet() = 0;
    virtual IIAPHandler& IAP() = 0;
    // Exactly one call back with the page's text, empty on any failure.
    virtual void RunHttpRequest(std::string url, std::function<void(std::string)> callback) = 0;
    // Starts anew when it runs already.
    virtual void StartHeartBeat() = 0;
    virtual void CancelHeartBeatTask() = 0;
};

}
