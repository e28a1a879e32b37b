/*
 * Wraps the engine's asset calls so that a failed load or instantiation is logged through
 * LogFailure and comes back as null. ReleaseInstance has no such guard.
 */
#include "kit/util/AssetLoader.h"

#include "engine/Log.h"

namespace CorvexSDK {

std::shared_ptr<const engine::Bytes> AssetLoader::LoadGameDesignDataBin(std::string_view filename)
{
    std::string address(GAME_DESIGN_DATA_BIN_PATH);
    address.append("/").append(filename).append("Bin.bytes");
    // Asks first, because LoadAsset would log an error for an absent file. The name "Item" leads
    // to "ItemBin.bytes" in the folder.
    return IsResourceExists<engine::Bytes>(address) ? LoadAsset<engine::Bytes>(address) : nullptr;
}

engine::SceneObject* AssetLoader::Instantiate(std::string_view address)
{
    try {
        return &engine::Assets::Instantiate(address);
    } catch (const std::exception& failure) {
        LogFailure(failure);
        return nullptr;
    }
}

engine::SceneObject* AssetLoader::Instantiate(const engine::AssetReference& reference)
{
    return Instantiate(reference.address);
}

engine::Task<engine::Ref<engine::SceneObject>> AssetLoader::InstantiateAsync(std::string address)
{
    try {
        // Awaited inside the try, so that a failure during loading is caught here and does not
        // reach whoever awaits this task.
        co_return co_await engine::Assets::InstantiateAsync(std::move(address));
    } catch (const std::exception& failure) {
        LogFailure(failure);
    }
    co_return nullptr;
}

bool AssetLoader::ReleaseInstance(engine::SceneObject& object)
{
    return engine::Assets::ReleaseInstance(object);
}

void AssetLoader::LogFailure(const std::exception& failure)
{
    engine::Log::Error("Unhandled exception: " + std::string(failure.what()));
}

}
