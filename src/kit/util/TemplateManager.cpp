/*
 * Looks up templates by asset name through AssetLoader and passes its shared pointer on, adding
 * only a warning when the result is null.
 */
#include "kit/util/TemplateManager.h"

#include "engine/Log.h"
#include "engine/assets/TemplateAssets.h"
#include "kit/util/AssetLoader.h"

namespace CorvexSDK {

std::shared_ptr<const engine::Template> TemplateManager::FindTemplate(std::string_view assetName) const
{
    std::shared_ptr<const engine::Template> found = AssetLoader::LoadAsset<engine::Template>(assetName);
    if (found == nullptr)
        engine::Log::Warning("Not found prefab - " + std::string(assetName));
    return found;
}

}
