/*
 * Hands out a reference to one shared address, which reads as INVALID_DOWNLOAD_URL until a caller
 * assigns another through it.
 */
#include "resources/download/RemoteCDNConfig.h"

#include "engine/Global.h"

namespace CorvexSDK {

namespace {

struct Address
{
    std::string text = RemoteCDNConfig::INVALID_DOWNLOAD_URL;
};
engine::Global<Address> g_address;

}

std::string& RemoteCDNConfig::URL()
{
    return g_address->text;
}

}
