/*
 * Includes the full network manager here, since the header only forward-declares it.
 */
#include "net/orders/NetOrderSource.h"

#include "net/client/CNetworkManager.h"

namespace Tarnwick::Network {

NetOrderSource::NetOrderSource() : NetOrderSource(CNetworkManager::Instance()) {}

}
