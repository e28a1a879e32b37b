#pragma once

#include <memory>

namespace Tarnwick {

class CNetworkManager;

}

namespace Tarnwick::Network {

class IAdHandler;
class IFirebaseHandler;
class IIAPHandler;

// What the order layer is built from. Start-up fills in the services as they come up.
struct NetOrderSource
{
    NetOrderSource(); // with the one network manager of the process
    explicit NetOrderSource(CNetworkManager& network) : serverNetwork(network) {}

    CNetworkManager& serverNetwork;
    std::shared_ptr<IFirebaseHandler> fireBase;
    std::shared_ptr<IAdHandler> advertisement;
    std::shared_ptr<IIAPHandler> IAP;
};

}
