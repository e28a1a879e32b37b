#pragma once

#include "engine/assets/AssetKind.h"
#include "engine/assets/Catalogue.h"

#include <filesystem>
#include <map>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <tuple>
#include <typeindex>
#include <unordered_map>
#include <vector>

namespace engine {

// The catalogues in use and what was loaded through them; behind Assets and ContentUpdate.
class AssetStore
{
public:
    static AssetStore& Instance();

    AssetStore(); // with the shipped catalogue

    // In catalogue order: the shipped one first, then the remote ones by ID.
    const std::vector<const CatalogueAsset*>& WithAddress(std::string_view address) const;
    const std::vector<const CatalogueAsset*>& WithLabel(std::string_view label) const;
    // Null when no catalogue has the address for this kind.
    const CatalogueAsset* Find(std::string_view address, const AssetKind& kind) const;

    // Every remote asset that carries one of the labels, and what they need, once per file. Throws Error when a
    // catalogue needs what none has.
    std::vector<const CatalogueAsset*> RemoteFilesFor(std::span<const std::string> labels) const;

    std::shared_ptr<const void> Load(const CatalogueAsset& asset, const AssetKind& kind);

    const std::map<std::string, Catalogue>& RemoteCatalogues() const { return m_remote; }
    void SetRemoteCatalogues(std::map<std::string, Catalogue> catalogues);

    static std::filesystem::path CacheFolder();
    static std::filesystem::path PathOf(const CatalogueAsset& asset);

private:
    // Address, hash, type: an update may lead an address to another file.
    using LoadedKey = std::tuple<std::string, std::string, std::type_index>;
    using Index = std::unordered_map<std::string_view, std::vector<const CatalogueAsset*>>;

    void BuildIndices();

    Catalogue m_shipped;
    std::map<std::string, Catalogue> m_remote;
    Index m_byAddress;
    Index m_byLabel;
    // Never erased: others hold plain pointers into what they loaded. Null while a load is under way.
    std::map<LoadedKey, std::shared_ptr<const void>, std::less<>> m_loaded;
};

// Whether an asset can be loaded as this kind.
bool Fits(const CatalogueAsset& asset, const AssetKind& kind);

}
