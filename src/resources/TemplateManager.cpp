/*
 * Fetches object templates by name through the asset loader; a missing one is logged as a warning
 * and goes to the caller as null.
 */
#include "resources/TemplateManager.h"

#include "engine/Log.h"
#include "engine/assets/TemplateAssets.h"
#include "kit/util/AssetLoader.h"

namespace Tarnwick {

std::shared_ptr<const engine::Template> TemplateManager::FindTemplate(std::string_view assetName)
{
    std::shared_ptr<const engine::Template> found = CorvexSDK::AssetLoader::LoadAsset<engine::Template>(assetName);
    if (found == nullptr)
        engine::Log::Warning("not found prefab - " + std::string(assetName));
    return found;
}

}
