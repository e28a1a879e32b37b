/*
 * Keeps the catalogues and files from the content server up to date on disk and hands the
 * catalogues to AssetStore. Initialise prepares the folders and takes up the stored catalogues;
 * FindChangedCatalogues fetches the offers, UpdateCatalogues acts on them, and Download then gets
 * the files that are missing for some labels. They share one global state with the remote, the
 * last offers and the hashes in use. A download has a state of its own, shared between its handle
 * and the coroutines that fetch its files.
 */
#include "engine/assets/ContentUpdate.h"

#include "engine/Cryptography.h"
#include "engine/Device.h"
#include "engine/Error.h"
#include "engine/Files.h"
#include "engine/Global.h"
#include "engine/Log.h"
#include "engine/assets/AssetStore.h"
#include "engine/net/HttpAddress.h"
#include "engine/text/Pieces.h"

#include <algorithm>
#include <map>
#include <unordered_set>

namespace engine {

namespace {

// For each call of Download; two downloads at the same time have their own lanes.
constexpr std::size_t MostDownloadsAtOnce = 6;
// For whole texts such as catalogues; file downloads do not get this limit.
constexpr double CatalogueTimeout = 30; // seconds

class ContentServer : public IContentRemote
{
public:
    ContentServer(std::string address, bool allowPlainHttp)
        : m_address(std::move(address)), m_allowPlainHttp(allowPlainHttp)
    {
    }

    // The name is taken by value because the coroutine still needs it for the error message after
    // the wait.
    Task<std::string> Fetch(std::string name) override
    {
        HttpRequest request = RequestFor(name);
        request.timeout = CatalogueTimeout;
        HttpAnswer answer = co_await m_connection.Send(std::move(request));
        Require(answer, name);
        co_return std::move(answer.body);
    }

    Task<> Download(std::string name, std::filesystem::path target, std::int64_t size,
                    std::shared_ptr<HttpProgress> progress) override
    {
        HttpDownload download{std::move(target), size};
        download.progress = std::move(progress);
        Require(co_await m_connection.Download(RequestFor(name), std::move(download)), name);
    }

private:
    HttpConnection m_connection;
    std::string m_address;
    bool m_allowPlainHttp;

    HttpRequest RequestFor(std::string_view name) const
    {
        HttpRequest request;
        request.allowPlainHttp = m_allowPlainHttp;
        request.address = m_address;
        // The pieces are escaped one by one, so that the slashes between them remain separators.
        ForEachPiece(name, '/', [&request](std::string_view part) { request.address += '/' + EscapeUrl(part); });
        return request;
    }

    // The object itself may be gone when an answer comes.
    static void Require(const HttpAnswer& answer, const std::string& name)
    {
        if (!answer.IsSuccess())
            throw Error("The content server answered " + std::to_string(answer.status) + " for " + name);
    }
};

struct UpdateState
{
    std::shared_ptr<IContentRemote> server;
    // Goes before the server while it is set; setting null through SetRemote leads back to the
    // server.
    std::shared_ptr<IContentRemote> standIn;
    // Filled by FindChangedCatalogues and relied on by UpdateCatalogues, which takes an ID that is
    // absent here for withdrawn.
    std::map<std::string, CatalogueOffer> offers; // by ID, as last seen on the server
    std::map<std::string, std::string> hashes;    // of the catalogues in use, by ID
    // Only counts up, so downloads that run at the same time never write to the same partial file.
    // Leftovers of an earlier run are gone after Initialise.
    std::int64_t partialFiles = 0;                // ever begun

    std::shared_ptr<IContentRemote> Remote() const
    {
        if (!standIn && !server)
            throw Error("No content server is set");
        return standIn ? standIn : server;
    }
};

Global<UpdateState> state;

std::filesystem::path PartialFolder()
{
    // Within the cache folder, because a finished file is renamed into its place and a rename
    // cannot cross file systems.
    return AssetStore::CacheFolder() / "partial";
}

bool HasSize(const std::filesystem::path& file, std::int64_t size)
{
    std::error_code absent;
    // For an absent file file_size returns the largest uintmax_t, which equals no size that a
    // catalogue may state, as negative ones are refused there.
    return std::filesystem::file_size(file, absent) == static_cast<std::uintmax_t>(size);
}

// A cached file is named after its hash.
bool IsIntact(const std::filesystem::path& cached)
{
    try {
        return Sha256TextOfFile(cached) == cached.filename();
    } catch (const Error&) {
        // What cannot be read counts as damaged and can be fetched again.
        return false;
    }
}

// With whatever else lies there.
std::vector<std::filesystem::path> CachedFiles()
{
    // The list is complete before it is returned, so callers may delete entries while they go
    // through it.
    std::vector<std::filesystem::path> files;
    for (const auto& file : std::filesystem::directory_iterator(AssetStore::CacheFolder())) {
        if (file.path() != PartialFolder())
            files.push_back(file.path());
    }
    return files;
}

void RemoveDamagedFiles()
{
    for (const std::filesystem::path& file : CachedFiles()) {
        if (IsIntact(file))
            continue;
        Log::Warning("The cached file " + file.string() + " is damaged and is removed");
        std::filesystem::remove_all(file); // a folder would bar its successor
    }
}

std::vector<CatalogueAsset> MissingFiles(std::span<const std::string> labels)
{
    std::vector<CatalogueAsset> missing;
    for (const CatalogueAsset* asset : AssetStore::Instance().RemoteFilesFor(labels)) {
        // Comparing sizes is enough to be quick here: contents are hashed in Initialise and again
        // when a download ends.
        if (!HasSize(AssetStore::PathOf(*asset), asset->size))
            missing.push_back(*asset);
    }
    return missing;
}

std::int64_t TotalSize(const std::vector<CatalogueAsset>& files)
{
    std::int64_t size = 0;
    // An empty file counts as one byte. Files of 0 and 500 bytes give 501, and a lone empty file
    // still gives 1, so a total of 0 means that nothing is missing.
    for (const CatalogueAsset& file : files)
        size += std::max<std::int64_t>(file.size, 1);
    return size;
}

}

struct ContentDownload::State
{
    std::shared_ptr<IContentRemote> remote;
    std::vector<CatalogueAsset> files;
    std::vector<std::shared_ptr<HttpProgress>> progress; // of each file
    // Also the index of the next file to fetch.
    std::size_t begun = 0;
    // Counts the running lanes, not files.
    std::size_t underWay = 0;
    bool isFailed = false;
    bool isReleased = false;

    // After a failure or release no further file is begun, but those under way run to their end.
    bool HasMore() const { return begun < files.size() && !isFailed && !isReleased; }
};

namespace {

Task<> DownloadFile(std::shared_ptr<IContentRemote> remote, CatalogueAsset asset,
                    std::shared_ptr<HttpProgress> progress)
{
    const std::filesystem::path partial = PartialFolder() / std::to_string(state->partialFiles++);
    co_await remote->Download(asset.file, partial, asset.size, std::move(progress));
    // The cheap size check comes first and spares hashing a file that was cut short. Only a file
    // that passes both gets its final name, so the cache never shows a half-written one.
    if (!HasSize(partial, asset.size) || Sha256TextOfFile(partial) != asset.sha256) {
        std::filesystem::remove(partial);
        throw Error(asset.address + " is not what the catalogue says");
    }
    // Not awaited on the disk, which would take hundreds of files many seconds: what a power cut leaves of them is
    // found by its hash at the next start.
    std::filesystem::rename(partial, AssetStore::PathOf(asset));
}

// Several of these share the files of one download.
Task<> DownloadFiles(std::shared_ptr<ContentDownload::State> download)
{
    ++download->underWay;
    while (download->HasMore()) {
        // Nothing is awaited between HasMore and this step, so no two lanes get the same file. Of
        // ten files, six lanes take 0 to 5, and the first to finish goes on with 6.
        const std::size_t index = download->begun++;
        try {
            co_await DownloadFile(download->remote, download->files[index], download->progress[index]);
        } catch (const std::exception& exception) {
            // Nobody awaits a lane, so the error ends here: it is logged, and the flag tells the
            // other lanes and the handle.
            download->isFailed = true;
            Log::Exception("Content download", exception);
        }
    }
    --download->underWay;
}

}

ContentDownload::ContentDownload(std::shared_ptr<State> state) : m_state(std::move(state)) {}

ContentDownload& ContentDownload::operator=(ContentDownload&& other) noexcept
{
    // The former download moves into the other handle and is released when that one is destroyed.
    std::swap(m_state, other.m_state);
    return *this;
}

ContentDownload::~ContentDownload()
{
    // A handle that was moved from has no state. The flag cancels nothing: the lanes hold the
    // state themselves, and files under way still reach the cache.
    if (m_state)
        m_state->isReleased = true;
}

double ContentDownload::Progress() const
{
    const std::int64_t total = TotalSize(m_state->files);
    std::int64_t received = 0;
    for (const std::shared_ptr<HttpProgress>& file : m_state->progress)
        received += file->received;
    // Success gives exactly 1, also when there were no files and the total is 0, which must not be
    // divided by. Otherwise 300 of 400 bytes give 0.75, and a failed download stays at what it
    // received.
    return IsSucceeded() ? 1 : std::min(1.0, static_cast<double>(received) / static_cast<double>(total));
}

bool ContentDownload::IsFinished() const
{
    // Both parts are needed: the last files are still under way when none is left to begin, and a
    // failure leaves lanes running that have yet to end.
    return m_state->underWay == 0 && !m_state->HasMore();
}

bool ContentDownload::IsSucceeded() const
{
    return IsFinished() && !m_state->isFailed;
}

void ContentUpdate::SetBaseAddress(std::string address, bool allowPlainHttp)
{
    // Downloads that have begun hold their own pointer to the remote and go on with the former
    // one.
    state->server = std::make_shared<ContentServer>(std::move(address), allowPlainHttp);
}

void ContentUpdate::SetRemote(std::shared_ptr<IContentRemote> remote)
{
    state->standIn = std::move(remote);
}

// The folders have to exist before RemoveDamagedFiles, which lists the cache folder and would
// throw without it. The catalogues are set at the end, all at once.
void ContentUpdate::Initialise()
{
    std::error_code absent;
    std::filesystem::remove_all(PartialFolder(), absent);
    MakeFolder(PartialFolder());
    MakeFolder(CatalogueFolder());
    RemoveDamagedFiles();

    std::map<std::string, Catalogue> catalogues;
    state->hashes.clear();
    for (const auto& file : std::filesystem::directory_iterator(CatalogueFolder())) {
        if (file.path().extension() != ".json")
            continue;
        try {
            const std::string text = ReadTextFile(file.path());
            const std::string id = file.path().stem();
            // The right side is evaluated first, so a text that is refused leaves no empty
            // catalogue under its ID.
            catalogues[id] = ReadCatalogue(text, file.path().string());
            state->hashes[id] = Sha256Text(text);
        } catch (const Error& error) {
            Log::Exception("A stored catalogue is removed", error);
            // Its ID gets no hash, so FindChangedCatalogues reports the catalogue as changed if
            // the server still offers it.
            std::filesystem::remove_all(file.path(), absent);
        }
    }
    AssetStore::Instance().SetRemoteCatalogues(std::move(catalogues));
}

Task<std::vector<std::string>> ContentUpdate::FindChangedCatalogues()
{
    const std::string text = co_await state->Remote()->Fetch(std::string(CatalogueOffersFile));
    std::vector<std::string> changed;
    state->offers.clear();
    for (CatalogueOffer& offer : ReadCatalogueOffers(text, CatalogueOffersFile).catalogues) {
        const auto current = state->hashes.find(offer.id);
        // New to this device, or with other content than the one in use.
        if (current == state->hashes.end() || current->second != offer.sha256)
            changed.push_back(offer.id);
        state->offers[offer.id] = std::move(offer);
    }
    // Catalogues in use that the server no longer offers count as changed too, so that
    // UpdateCatalogues removes them.
    for (const auto& [id, hash] : state->hashes) {
        if (!state->offers.contains(id))
            changed.push_back(id);
    }
    co_return changed;
}

// Works in two passes. The first fetches and checks everything into local copies, so an error
// there leaves the disk, the hashes and the store untouched; the second writes.
Task<> ContentUpdate::UpdateCatalogues(std::vector<std::string> ids)
{
    std::map<std::string, std::string> texts; // by ID; empty: no longer offered
    std::map<std::string, Catalogue> catalogues = AssetStore::Instance().RemoteCatalogues();
    for (const std::string& id : ids) {
        // Made for withdrawn IDs too, whose empty text tells the second pass to delete. The
        // reference stays valid across the wait, as a map does not move its entries.
        std::string& text = texts[id];
        const auto offer = state->offers.find(id);
        if (offer == state->offers.end()) {
            catalogues.erase(id);
            continue;
        }
        // Copied before the wait, during which FindChangedCatalogues may clear the offers.
        const std::string file = offer->second.file;
        const std::string sha256 = offer->second.sha256;
        text = co_await state->Remote()->Fetch(file);
        if (Sha256Text(text) != sha256)
            throw Error("The catalogue " + file + " is not the one that the content server announced");
        catalogues[id] = ReadCatalogue(text, file);
    }

    for (const auto& [id, text] : texts) {
        const std::filesystem::path file = CatalogueFolder() / (id + ".json");
        if (text.empty()) {
            std::filesystem::remove(file);
            state->hashes.erase(id);
        } else {
            ReplaceFile(file, text);
            state->hashes[id] = Sha256Text(text);
        }
    }
    AssetStore::Instance().SetRemoteCatalogues(std::move(catalogues));
}

std::vector<std::string> ContentUpdate::CatalogueIds()
{
    std::vector<std::string> ids;
    for (const auto& [id, catalogue] : AssetStore::Instance().RemoteCatalogues())
        ids.push_back(id);
    return ids;
}

bool ContentUpdate::IsCacheReady()
{
    // Initialise and ClearCache both make this folder, inside the cache folder.
    return std::filesystem::is_directory(PartialFolder());
}

void ContentUpdate::CleanCache()
{
    // Views into the store's catalogues, which do not change within this call.
    std::unordered_set<std::string_view> named;
    for (const auto& [id, catalogue] : AssetStore::Instance().RemoteCatalogues()) {
        for (const CatalogueAsset& asset : catalogue.assets)
            named.insert(asset.sha256);
    }
    // The partial folder is not in the list, so downloads under way keep their files.
    for (const std::filesystem::path& file : CachedFiles()) {
        if (!named.contains(file.filename().native()))
            std::filesystem::remove_all(file);
    }
}

bool ContentUpdate::ClearCache()
{
    std::error_code failure;
    std::filesystem::remove_all(AssetStore::CacheFolder(), failure);
    std::error_code folderFailure;
    // Tried even if the removal failed, so that the cache can be used again as far as possible;
    // neither step throws.
    std::filesystem::create_directories(PartialFolder(), folderFailure);
    return !failure && !folderFailure;
}

std::filesystem::path ContentUpdate::CatalogueFolder()
{
    return Device::Facts().dataFolder / "catalogues";
}

std::int64_t ContentUpdate::DownloadSize(std::span<const std::string> labels)
{
    return TotalSize(MissingFiles(labels));
}

ContentDownload ContentUpdate::Download(std::span<const std::string> labels)
{
    const auto download = std::make_shared<ContentDownload::State>();
    // Throws when no remote is set, even if no file is missing.
    download->remote = state->Remote();
    download->files = MissingFiles(labels);
    for (std::size_t index = 0; index < download->files.size(); ++index)
        download->progress.push_back(std::make_shared<HttpProgress>());
    // With nothing missing no lane starts, and the download counts as succeeded at once.
    for (std::size_t lane = 0; lane < MostDownloadsAtOnce && download->HasMore(); ++lane)
        DownloadFiles(download).Forget();
    return ContentDownload(download);
}

}
