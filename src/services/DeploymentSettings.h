#pragma once

#include "engine/Record.h"

#include <string>

namespace Tarnwick {

// What differs between deployments of the same program. Set once, before any service starts.
struct DeploymentSettings
{
    std::string PackageName;
    std::string UrlScheme; // of links into the program, without "://"

    std::string AppleMiddlewareHost;    // "https://host", without a slash at the end
    std::string AppleAuthorizationHost; // likewise
    std::string AppleServicesID;
    std::string AppleCipherSalt;   // of the saved authorisation; 16 characters
    std::string AppleCipherVector; // likewise

    static DeploymentSettings& Current();
};
ENGINE_RECORD(DeploymentSettings);

}
