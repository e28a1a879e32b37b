/*
 * Describes the server settings' members to the engine and loads them from the resources that ship
 * with the program.
 */
#include "resources/download/InhouseCDNConfig.h"

#include "kit/util/AssetLoader.h"

namespace CorvexSDK {

ENGINE_DESCRIBE(InhouseCDNConfig, "CorvexSDK.InhouseCDNConfig")
{
    ENGINE_MEMBERS(useInhouseCDN, serverIP);
}

std::shared_ptr<const InhouseCDNConfig> InhouseCDNConfig::Load()
{
    return AssetLoader::LoadAssetFromResources<InhouseCDNConfig>("InhouseCDNConfig");
}

}
