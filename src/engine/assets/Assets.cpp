/*
 * Finds assets by address, label or built-in path and leaves the loading to the one AssetStore.
 * Load goes through the catalogues and turns an unknown address into an Error, while LoadBuiltIn
 * makes up a catalogue entry from what lies in the folder. The queries by key and label read the
 * store's indices and load nothing.
 */
#include "engine/assets/Assets.h"

#include "engine/Device.h"
#include "engine/Error.h"
#include "engine/assets/AssetStore.h"

#include <algorithm>

namespace engine {

std::shared_ptr<const void> Assets::Load(std::string_view address, const AssetKind& kind)
{
    AssetStore& store = AssetStore::Instance();
    const CatalogueAsset* asset = store.Find(address, kind);
    if (asset == nullptr)
        throw Error("No catalogue has \"" + std::string(address) + "\" as " + std::string(kind.name));
    return store.Load(*asset, kind);
}

std::shared_ptr<const void> Assets::LoadBuiltIn(std::string_view path, const AssetKind& kind)
{
    CatalogueAsset asset{std::string(BuiltInFolder) + '/' + std::string(path)};
    const std::filesystem::path wanted = Device::Facts().contentFolder / asset.address;
    // A missing folder gives an empty iteration instead of an exception, so it ends in null just
    // as a missing file does.
    std::error_code noFolder;
    for (const auto& file : std::filesystem::directory_iterator(wanted.parent_path(), noFolder)) {
        // The path comes without ending, so the stem is compared: "Localization/FontData" meets
        // FontData.json, and the entry's file becomes builtin/Localization/FontData.json.
        if (file.path().stem() == wanted.filename()) {
            asset.file = asset.address + file.path().extension().string();
            return AssetStore::Instance().Load(asset, kind);
        }
    }
    return nullptr;
}

bool Assets::Knows(std::string_view key, const AssetKind* kind)
{
    const AssetStore& store = AssetStore::Instance();
    const auto fits = [kind](const CatalogueAsset* asset) { return kind == nullptr || Fits(*asset, *kind); };
    return std::ranges::any_of(store.WithAddress(key), fits) || std::ranges::any_of(store.WithLabel(key), fits);
}

std::vector<std::string> Assets::FindByLabel(std::string_view label, const AssetKind& kind)
{
    std::vector<std::string> addresses;
    for (const CatalogueAsset* asset : AssetStore::Instance().WithLabel(label)) {
        if (Fits(*asset, kind))
            addresses.push_back(asset->address);
    }
    return addresses;
}

}
