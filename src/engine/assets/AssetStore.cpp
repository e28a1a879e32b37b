/*
 * Finds assets in catalogues and loads their files, keeping those that may be shared. The
 * constructor reads the shipped catalogue, remote ones are put in later, and BuildIndices lists
 * both by address and label. The indices point into the catalogues, so they must be rebuilt
 * whenever those change. Load runs the kind's loader through LoadFile, and that loader may come
 * back to Load for other assets.
 */
#include "engine/assets/AssetStore.h"

#include "engine/Device.h"
#include "engine/Error.h"
#include "engine/Files.h"
#include "engine/Global.h"
#include "engine/Log.h"

#include <algorithm>
#include <unordered_set>

namespace engine {

namespace {

Global<AssetStore> store;

const std::vector<const CatalogueAsset*>& FindIn(const auto& index, std::string_view key)
{
    static const std::vector<const CatalogueAsset*> none;
    const auto found = index.find(key);
    return found != index.end() ? found->second : none;
}

std::shared_ptr<const void> LoadFile(const CatalogueAsset& asset, const AssetKind& kind)
{
    try {
        const std::filesystem::path path = AssetStore::PathOf(asset);
        if (!std::filesystem::exists(path))
            throw Error(path.string() + " is missing" + (asset.IsRemote() ? ": it was not downloaded" : ""));
        AssetFile file{asset.address, ReadFile(path)};
        std::shared_ptr<const void> loaded = kind.load(file);
        if (!loaded)
            throw Error("the file holds nothing");
        return loaded;
    } catch (const std::exception& exception) {
        // Every standard exception becomes an Error here, which Load relies on to clear its entry.
        throw Error("Cannot load " + asset.address + ": " + exception.what());
    }
}

}

bool Fits(const CatalogueAsset& asset, const AssetKind& kind)
{
    // The record is compared only when both sides name one; otherwise the kind's name decides.
    return asset.kind == kind.name &&
           (kind.record == nullptr || asset.record.empty() || kind.record->FindConcrete(asset.record) != nullptr);
}

AssetStore& AssetStore::Instance()
{
    return *store;
}

AssetStore::AssetStore()
{
    const std::filesystem::path file = Device::Facts().contentFolder / ShippedCatalogueFile;
    try {
        m_shipped = ReadCatalogue(ReadTextFile(file), file.string());
    } catch (const Error& error) {
        Log::Exception("No shipped assets", error);
    }
    BuildIndices();
}

const std::vector<const CatalogueAsset*>& AssetStore::WithAddress(std::string_view address) const
{
    return FindIn(m_byAddress, address);
}

const std::vector<const CatalogueAsset*>& AssetStore::WithLabel(std::string_view label) const
{
    return FindIn(m_byLabel, label);
}

const CatalogueAsset* AssetStore::Find(std::string_view address, const AssetKind& kind) const
{
    // Several assets may share an address: the first that fits wins, and shipped ones are listed
    // before remote ones.
    for (const CatalogueAsset* asset : WithAddress(address)) {
        if (Fits(*asset, kind))
            return asset;
    }
    return nullptr;
}

std::vector<const CatalogueAsset*> AssetStore::RemoteFilesFor(std::span<const std::string> labels) const
{
    std::vector<const CatalogueAsset*> wanted;
    std::unordered_set<const CatalogueAsset*> known;
    const auto want = [&](const std::vector<const CatalogueAsset*>& assets) {
        std::ranges::copy_if(assets, std::back_inserter(wanted),
                             [&](const CatalogueAsset* asset) { return known.insert(asset).second; });
    };
    for (const std::string& label : labels)
        want(WithLabel(label));
    // The list grows during the walk, hence an index instead of iterators. If a needs b and b
    // needs a, known keeps a from being added again, so the walk ends.
    for (std::size_t index = 0; index < wanted.size(); ++index) {
        for (const std::string& needed : wanted[index]->needs) {
            if (WithAddress(needed).empty())
                throw Error(wanted[index]->address + " needs " + needed + ", which no catalogue has");
            want(WithAddress(needed));
        }
    }
    std::unordered_set<std::string_view> hashes;
    // Dropped only now, since a shipped asset may need remote ones. Equal hashes share one file in
    // the cache, so one entry is enough.
    std::erase_if(wanted, [&](const CatalogueAsset* asset) {
        return !asset->IsRemote() || !hashes.insert(asset->sha256).second;
    });
    return wanted;
}

std::shared_ptr<const void> AssetStore::Load(const CatalogueAsset& asset, const AssetKind& kind)
{
    if (!kind.isKept)
        return LoadFile(asset, kind);
    // With the hash in the key, an address whose content changed with a new catalogue is loaded
    // anew.
    const std::tuple<std::string_view, std::string_view, std::type_index> key(asset.address, asset.sha256, kind.type);
    if (const auto found = m_loaded.find(key); found != m_loaded.end()) {
        if (!found->second)
            throw Error(asset.address + " needs itself");
        return found->second;
    }
    // The null entry marks a load under way: if a needs b and b needs a, the inner Load of a finds
    // it and throws instead of recursing without end.
    const auto entry = m_loaded.emplace(key, nullptr).first;
    try {
        entry->second = LoadFile(asset, kind);
    } catch (const Error&) {
        // Left behind, the null entry would make the next try report that the asset needs itself.
        m_loaded.erase(entry);
        throw;
    }
    return entry->second;
}

void AssetStore::SetRemoteCatalogues(std::map<std::string, Catalogue> catalogues)
{
    // This frees the old remote entries, so pointers to them from earlier lookups no longer hold.
    m_remote = std::move(catalogues);
    BuildIndices();
}

void AssetStore::BuildIndices()
{
    m_byAddress.clear();
    m_byLabel.clear();
    const auto add = [this](const Catalogue& catalogue) {
        for (const CatalogueAsset& asset : catalogue.assets) {
            m_byAddress[asset.address].push_back(&asset);
            for (const std::string& label : asset.labels)
                m_byLabel[label].push_back(&asset);
        }
    };
    add(m_shipped);
    for (const auto& [id, catalogue] : m_remote)
        add(catalogue);
}

std::filesystem::path AssetStore::CacheFolder()
{
    return Device::Facts().dataFolder / "cache";
}

std::filesystem::path AssetStore::PathOf(const CatalogueAsset& asset)
{
    return asset.IsRemote() ? CacheFolder() / asset.sha256 : Device::Facts().contentFolder / asset.file;
}

}
