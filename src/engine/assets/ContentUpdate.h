#pragma once

#include "engine/Task.h"

#include <cstdint>
#include <filesystem>
#include <functional>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// Where remote catalogues and files come from. The content server, unless a test puts another in its place.
class IContentRemote
{
public:
    virtual ~IContentRemote() = default;

    // A small file whole. Fails with Error.
    virtual Task<std::vector<std::uint8_t>> Fetch(std::string name) = 0;
    // A file into `target`, which is replaced; `received` is told how many bytes have come so far. Fails with Error.
    virtual Task<> Download(std::string name, std::filesystem::path target,
                            std::function<void(std::int64_t)> received) = 0;
};

// A download under way. Dropping it releases it: no further file is begun, complete ones stay.
class [[nodiscard]] ContentDownload
{
public:
    struct State;

    explicit ContentDownload(std::shared_ptr<State> state);
    ContentDownload(ContentDownload&&) noexcept = default;
    ContentDownload& operator=(ContentDownload&& other) noexcept;
    ~ContentDownload();

    double Progress() const; // 0 to 1, by bytes
    bool IsFinished() const;
    bool IsSucceeded() const;

private:
    std::shared_ptr<State> m_state;
};

// Brings catalogues and remote files up to date: Initialise, FindChangedCatalogues, UpdateCatalogues, CleanCache, then
// DownloadSize and Download for the labels wanted. Without a network the last stored catalogues serve. Tasks fail with
// Error. For the main thread.
class ContentUpdate
{
public:
    static constexpr std::string_view MainCatalogueId = "main";

    // The folder on the content server. Set it first.
    static void SetBaseAddress(std::string address);
    static void SetRemote(std::shared_ptr<IContentRemote> remote);

    static Task<> Initialise();

    // IDs of remote catalogues that differ from the stored ones.
    static Task<std::vector<std::string>> FindChangedCatalogues();
    // Each takes effect, and is stored, only when it was received whole.
    static Task<> UpdateCatalogues(std::vector<std::string> ids);
    // Of the remote catalogues in use.
    static std::vector<std::string> CatalogueIds();

    static bool IsCacheReady();
    // Removes cached files that no catalogue names any more.
    static Task<> CleanCache();
    // False when something could not be removed.
    static bool ClearCache();
    // Holds the stored catalogues and nothing else.
    static std::filesystem::path CatalogueFolder();

    // Bytes still missing for all assets that carry one of the labels and for what these need, each file once.
    static Task<std::int64_t> DownloadSize(std::vector<std::string> labels);
    static ContentDownload Download(std::span<const std::string> labels);
};

}
