/*
 * Keeps the program's one current set of deployment values and reads such a set from a JSON file.
 * Read returns a separate object and leaves the current one alone; a caller puts it in force
 * through the reference from Current.
 */
#include "services/DeploymentSettings.h"

#include "engine/Error.h"
#include "engine/Files.h"
#include "engine/Global.h"
#include "engine/formats/Json.h"

namespace Tarnwick {

namespace {

engine::Global<DeploymentSettings> g_current;

}

ENGINE_DESCRIBE(DeploymentSettings::EventToken, "Tarnwick.DeploymentSettings+EventToken")
{
    ENGINE_MEMBERS(Event, Token);
}

ENGINE_DESCRIBE(DeploymentSettings, "Tarnwick.DeploymentSettings")
{
    // Account is not listed, so a file that names it is refused like any unknown setting.
    ENGINE_MEMBERS(FrontEndAddress, ContentHost, WebPagesHost, SupportPortal);
    ENGINE_MEMBERS(PackageName, UrlScheme, AppleMiddlewareHost, AppleAuthorizationHost, AppleServicesID,
                   AppleCipherSalt, AppleCipherVector);
    ENGINE_MEMBERS(RewardedAdUnitID, OneStoreAdPlacementID, AttributionAppToken, AttributionEventTokens, StandIns);
}

void DeploymentSettings::UseFrontEnd(const std::string& address)
{
    FrontEndAddress = address;
    if (AppleMiddlewareHost.empty())
        AppleMiddlewareHost = address.substr(0, address.rfind('/'));
}

DeploymentSettings& DeploymentSettings::Current()
{
    return *g_current;
}

DeploymentSettings DeploymentSettings::Read(const std::filesystem::path& file)
{
    const std::string text = engine::ReadTextFile(file);
    // Makes a misspelt name an error, where the setting would otherwise keep its default
    // unnoticed.
    const auto refuse = [](const engine::RecordType&, std::string_view member) {
        throw engine::Error("There is no setting " + std::string(member));
    };
    DeploymentSettings settings;
    try {
        engine::ReadJson(text, engine::RecordOf<DeploymentSettings>(), &settings, {.unknownMember = refuse});
    } catch (const engine::Error& failure) {
        // Puts the file's path in front of the reader's message.
        throw engine::Error(file.string() + ": " + failure.what());
    }
    return settings;
}

}
