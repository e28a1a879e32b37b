#pragma once

#include "engine/Record.h"
#include "services/local/StandInSettings.h"

#include <filesystem>
#include <string>
#include <vector>

namespace Tarnwick {

// What differs between deployments of the same program. Set once, before any service starts.
struct DeploymentSettings
{
    // How the attribution service knows an event. One without a token is not sent.
    struct EventToken
    {
        std::string Event; // see AdJustManager
        std::string Token;
    };

    std::string FrontEndAddress; // "https://host/CheckClient": says whether the player may play, and where
    std::string ContentHost;     // "https://host", without a slash at the end
    std::string WebPagesHost;    // "https://host" of the terms and the privacy policy
    std::string SupportPortal;   // the page where the support answers
    std::string Account;         // user ID of a guest who plays in place of the device's own player; not in the file

    std::string PackageName;
    std::string UrlScheme; // of links into the program, without "://"

    std::string AppleMiddlewareHost;    // "https://host", without a slash at the end
    std::string AppleAuthorizationHost; // "https://host", without a slash at the end
    std::string AppleServicesID;
    std::string AppleCipherSalt;   // of the saved authorisation; 16 characters
    std::string AppleCipherVector; // of the saved authorisation; 16 characters

    std::string RewardedAdUnitID;
    std::string OneStoreAdPlacementID;

    std::string AttributionAppToken;
    std::vector<EventToken> AttributionEventTokens;

    StandInSettings StandIns;

    // Without an Apple middleware of its own, the deployment has that on the front end's host.
    void UseFrontEnd(const std::string& address);

    static DeploymentSettings& Current();
    // From JSON. Throws Error, which names the file; also for a member that the record has not.
    static DeploymentSettings Read(const std::filesystem::path& file);
};
ENGINE_RECORD(DeploymentSettings::EventToken);
ENGINE_RECORD(DeploymentSettings);

}
