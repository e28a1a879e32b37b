#pragma once

#include "engine/Task.h"
#include "engine/assets/Assets.h"

#include <exception>
#include <memory>
#include <string>
#include <string_view>

namespace CorvexSDK {

// The game's way to its assets: a failure becomes a log line and an absent result, so that callers go on without it.
class AssetLoader
{
public:
    // Folder of the design tables' row files in the catalogue.
    static constexpr std::string_view GAME_DESIGN_DATA_BIN_PATH = "Assets/AddressableResources/GameDesign/Bytes";

    // The row file of a design table, by the table's stored name. None, and no log line, when no catalogue has it: the
    // tables' reader says what it misses.
    static std::shared_ptr<const engine::Bytes> LoadGameDesignDataBin(std::string_view filename);

    template <class T>
    static std::shared_ptr<const T> LoadAsset(std::string_view address)
    {
        try {
            return engine::Assets::Load<T>(address);
        } catch (const std::exception& failure) {
            LogFailure(failure);
            return nullptr;
        }
    }
    template <class T>
    static engine::Task<std::shared_ptr<const T>> LoadAssetAsync(std::string address)
    {
        try {
            co_return co_await engine::Assets::LoadAsync<T>(std::move(address));
        } catch (const std::exception& failure) {
            LogFailure(failure);
        }
        co_return nullptr;
    }

    // A new object at the top of the scene, from the template stored there; null when that fails.
    static engine::SceneObject* Instantiate(std::string_view address);
    static engine::SceneObject* Instantiate(const engine::AssetReference& reference);
    static engine::Task<engine::Ref<engine::SceneObject>> InstantiateAsync(std::string address);

    // False for an object that Instantiate did not make. Failures pass to the caller.
    static bool ReleaseInstance(engine::SceneObject& object);
    // Gives up the caller's hold on an asset.
    template <class T>
    static void ReleaseAsset(std::shared_ptr<const T>& asset)
    {
        asset = nullptr;
    }

    // Whether a catalogue leads from the address or label to an asset of the type. Loads nothing.
    template <class T>
    static bool IsResourceExists(std::string_view key)
    {
        return engine::Assets::Knows<T>(key);
    }

    // From what ships inside the program: for files that must be there before any download.
    template <class T>
    static std::shared_ptr<const T> LoadAssetFromResources(std::string_view path)
    {
        return engine::Assets::LoadBuiltIn<T>(path);
    }

private:
    static void LogFailure(const std::exception& failure);
};

}
