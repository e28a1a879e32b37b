#pragma once

#include "engine/Task.h"
#include "engine/net/HttpConnection.h"

#include <cstdint>
#include <filesystem>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// Where remote catalogues and files come from: the content server, unless a test puts another in its place. Names are
// relative to its folder. Failures are Errors.
class IContentRemote
{
public:
    virtual ~IContentRemote() = default;

    // A small file whole.
    virtual Task<std::string> Fetch(std::string name) = 0;
    // A file of at most `size` bytes into `target`, which is replaced.
    virtual Task<> Download(std::string name, std::filesystem::path target, std::int64_t size,
                            std::shared_ptr<HttpProgress> progress) = 0;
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
// DownloadSize and Download for the labels wanted. Without a network the last stored catalogues serve. Failures are
// Errors. For the main thread.
class ContentUpdate
{
public:
    static constexpr std::string_view MainCatalogueId = "main";

    // The folder on the content server; set it first. Without the permission, http reaches loopback addresses only.
    static void SetBaseAddress(std::string address, bool allowPlainHttp = false);
    // Stands in for the content server, whatever the base address.
    static void SetRemote(std::shared_ptr<IContentRemote> remote);

    // Makes the folders and takes the stored catalogues into use. Cached files whose hash is wrong are missing again.
    static void Initialise();

    // IDs of the remote catalogues that differ from the stored ones.
    static Task<std::vector<std::string>> FindChangedCatalogues();
    // Takes effect, and is stored, only when all of them were received whole.
    static Task<> UpdateCatalogues(std::vector<std::string> ids);
    // Of the remote catalogues in use.
    static std::vector<std::string> CatalogueIds();

    static bool IsCacheReady();
    // Removes cached files that no catalogue names any more.
    static void CleanCache();
    // False when something could not be removed.
    static bool ClearCache();
    // Holds the stored catalogues and nothing else.
    static std::filesystem::path CatalogueFolder();

    // Bytes still missing for all assets that carry one of the labels and for what these need, each file once. An
    // empty file counts as one byte, so that 0 means that nothing is missing.
    static std::int64_t DownloadSize(std::span<const std::string> labels);
    // Everything that DownloadSize counts. A file enters the cache only when its size and hash are right.
    static ContentDownload Download(std::span<const std::string> labels);
};

}
