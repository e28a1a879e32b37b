#include "services/DeploymentSettings.h"

#include "engine/Global.h"

namespace Tarnwick {

namespace {

engine::Global<DeploymentSettings> g_current;

}

ENGINE_DESCRIBE(DeploymentSettings, "Tarnwick.DeploymentSettings")
{
    ENGINE_MEMBERS(PackageName, UrlScheme, AppleMiddlewareHost, AppleAuthorizationHost, AppleServicesID,
                   AppleCipherSalt, AppleCipherVector);
}

DeploymentSettings& DeploymentSettings::Current()
{
    return *g_current;
}

}
