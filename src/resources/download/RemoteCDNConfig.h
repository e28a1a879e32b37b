#pragma once

#include <string>

namespace CorvexSDK {

// The content server's folder from which catalogues and files are downloaded. Set it before the download begins.
struct RemoteCDNConfig
{
    static constexpr const char* INVALID_DOWNLOAD_URL = "Invalid Download URL";

    static std::string& URL();
};

}
