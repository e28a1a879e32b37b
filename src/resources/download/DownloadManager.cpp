/*
 * Sets up the content catalogues, refreshes them and downloads what the requested labels still
 * lack. DoProcess works only after a successful InitAsync; it runs the steps in UpdateAndDownload
 * and turns their exceptions into false. The phase records how far the work came, and after a
 * failure it stays at the step that was reached. The missing size is kept too, so that the caller
 * can ask LacksSpace why it failed.
 */
#include "resources/download/DownloadManager.h"

#include "engine/Application.h"
#include "engine/Device.h"
#include "engine/Log.h"
#include "engine/assets/Assets.h"
#include "engine/assets/ContentUpdate.h"
#include "engine/text/Format.h"
#include "resources/download/InhouseCDNManager.h"
#include "resources/download/RemoteCDNConfig.h"
#include "services/IAdJustHandler.h"

#include <algorithm>
#include <filesystem>
#include <limits>

namespace CorvexSDK {

namespace {

constexpr float LargestUnaskedDownload = 5;  // MB
constexpr std::int64_t LeastSpace = 1 << 20; // bytes: for catalogues, and what the game itself stores

// {"a", "b"} becomes "a, b"; an empty list gives an empty text.
std::string Joined(std::span<const std::string> texts)
{
    std::string joined;
    for (const std::string& text : texts)
        joined.append(joined.empty() ? "" : ", ").append(text);
    return joined;
}

}

engine::Task<bool> DownloadManager::InitAsync(Tarnwick::Network::IAdJustHandler* adJustHandler)
{
    // Stored before the early return, so a repeated call can still replace the service. The
    // pointer is not owned and must stay valid until the download has ended.
    m_AdjustHandler = adJustHandler;
    if (m_initialized)
        co_return true;
    try {
        const std::string& address = RemoteCDNConfig::URL();
        const std::string developerServer = InhouseCDNManager::ServerAddress();
        // The slashes make the comparison end at a whole part of the address: a server ending in
        // ":80" does not match an address with ":8080", yet an address equal to the server's still
        // does.
        const bool isDevelopment = !developerServer.empty() && (address + '/').starts_with(developerServer + '/');
        engine::ContentUpdate::SetBaseAddress(address, isDevelopment);
        engine::ContentUpdate::Initialise();
    } catch (const std::exception& exception) {
        engine::Log::Exception("The content catalogues cannot be set up", exception);
        co_return false;
    }
    ChangePhase(Phase::Init);
    // Set only on success, so InitAsync can be called again after a failure.
    m_initialized = true;
    engine::Log::Information("Content catalogues are set up");
    co_return true;
}

engine::Task<bool> DownloadManager::DoProcess(std::vector<std::string> downloadLabels,
                                              DownloadSizeAskPopupDelegate downloadSizeAskPopup,
                                              ProgressNotifyAction progressNotifyAction)
{
    if (!m_initialized)
        co_return false;
    try {
        // Awaited inside the try, so that exceptions from the steps are caught here and do not
        // reach the caller.
        co_return co_await UpdateAndDownload(std::move(downloadLabels), std::move(downloadSizeAskPopup),
                                             std::move(progressNotifyAction));
    } catch (const std::exception& exception) {
        engine::Log::Exception("The content is not up to date", exception);
    }
    co_return false;
}

engine::Task<bool> DownloadManager::UpdateAndDownload(std::vector<std::string> downloadLabels,
                                                      DownloadSizeAskPopupDelegate downloadSizeAskPopup,
                                                      ProgressNotifyAction progressNotifyAction)
{
    // Old files are cleaned out only after catalogues really changed.
    if (co_await CheckForCatalogUpdatesAsync())
        co_await UsingCleanBundleCacheWithCatalogIds();

    // Labels are checked after the catalogue update, since new catalogues may know labels that the
    // old ones did not. Unknown labels are dropped without an error.
    const std::vector<std::string> validLabels = GetValidLabels(downloadLabels);
    engine::Log::Information("downloadLabels : " + Joined(downloadLabels));
    engine::Log::Information("validLabels : " + Joined(validLabels));
    // A failed check alone is no reason to stop: with known labels the old catalogues are used.
    if (validLabels.empty() && m_isCheckFailed)
        co_return false; // nothing was ever downloaded, and nothing can be

    const std::int64_t size = m_missingSize = co_await GetDownloadSizeAsync(validLabels);
    // Ends as a success without reporting a download to the attribution service.
    if (size < 1) {
        engine::Log::Information("Download size is zero. skip it.");
        ChangePhase(Phase::Done);
        co_return true;
    }
    if (LacksSpace()) {
        engine::Log::Error(engine::Format("There is no room for {0} bytes of content", size));
        co_return false;
    }
    // The shift drops the part below a full KB. 5,242,880 bytes are 5120 KB, exactly 5 MB, and are
    // not asked about; 5,243,904 bytes are 5121 KB, just over 5 MB, and are.
    const std::int64_t kilobytes = size >> 10;
    const float megabytes = static_cast<float>(kilobytes) * (1.0f / 1024);
    engine::Log::Information(engine::Format("size for download : {0} KB ({1} MB)", kilobytes, megabytes));
    if (megabytes > LargestUnaskedDownload && !co_await downloadSizeAskPopup()) {
        ForgetContent();
        Quit();
        // Waits forever, so that the caller gets no result to act on while the program ends.
        co_await engine::Seconds(std::numeric_limits<double>::infinity());
    }
    co_return co_await DownloadAsync(validLabels, std::move(progressNotifyAction));
}

bool DownloadManager::LacksSpace() const
{
    std::error_code failure;
    const std::filesystem::space_info space = std::filesystem::space(engine::Device::Facts().dataFolder, failure);
    // A failed query counts as enough room. At least 1,048,576 bytes are demanded: with 300,000
    // missing, the limit is still that minimum, and having exactly the limit is enough. The
    // minimum also keeps the value positive for the unsigned cast.
    return !failure && space.available < static_cast<std::uintmax_t>(std::max(m_missingSize, LeastSpace));
}

// False means either that nothing changed or that the check or update failed; m_isCheckFailed
// tells the two apart and is reset on each call.
engine::Task<bool> DownloadManager::CheckForCatalogUpdatesAsync()
{
    ChangePhase(Phase::CheckForUpdates);
    m_isCheckFailed = false;
    try {
        const std::vector<std::string> changed = co_await engine::ContentUpdate::FindChangedCatalogues();
        if (changed.empty())
            co_return false;
        engine::Log::Information(engine::Format("There's {0} catalog(s) to update.", changed.size()));
        ChangePhase(Phase::UpdateCatalog);
        co_await engine::ContentUpdate::UpdateCatalogues(changed);
        co_return true;
    } catch (const std::exception& exception) {
        engine::Log::Exception("CheckForCatalogUpdates Failed", exception);
    }
    m_isCheckFailed = true;
    co_return false;
}

engine::Task<> DownloadManager::UsingCleanBundleCacheWithCatalogIds()
{
    const std::vector<std::string> catalogues = engine::ContentUpdate::CatalogueIds();
    // Without the main catalogue there is no measure of what is still needed, so the cache is left
    // alone.
    if (std::ranges::find(catalogues, engine::ContentUpdate::MainCatalogueId) == catalogues.end())
        co_return;
    if (!engine::ContentUpdate::IsCacheReady()) {
        engine::Log::Information("Waiting for caching ready");
        // This wait has no time limit.
        co_await engine::Until(engine::ContentUpdate::IsCacheReady);
        engine::Log::Information("Done waiting");
    }
    engine::ContentUpdate::CleanCache();
}

bool DownloadManager::CheckIfAssetsExist(const std::string& label)
{
    return engine::Assets::Knows(label);
}

// Keeps the order of the labels and any duplicates.
std::vector<std::string> DownloadManager::GetValidLabels(std::span<const std::string> labels)
{
    std::vector<std::string> valid;
    std::ranges::copy_if(labels, std::back_inserter(valid), CheckIfAssetsExist);
    return valid;
}

engine::Task<std::int64_t> DownloadManager::GetDownloadSizeAsync(std::vector<std::string> labels)
{
    co_return engine::ContentUpdate::DownloadSize(labels);
}

// The labels are taken by value, so the coroutine has its own copy while it is suspended between
// frames.
engine::Task<bool> DownloadManager::DownloadAsync(std::vector<std::string> labels,
                                                  ProgressNotifyAction progressNotifyAction)
{
    ChangePhase(Phase::Downloading);
    const engine::ContentDownload download = engine::ContentUpdate::Download(labels);
    // Checked once per frame. A progress of 0.5 is reported as 50; the loop may end without ever
    // reporting 100, so the caller should rely on the result for completion.
    while (!download.IsFinished()) {
        if (progressNotifyAction)
            progressNotifyAction(static_cast<float>(download.Progress() * 100));
        co_await engine::NextFrame();
    }
    // m_missingSize keeps its value here, so LacksSpace still measures against the whole download.
    if (!download.IsSucceeded())
        co_return false;
    m_missingSize = 0;
    engine::Log::Information("Download Complete");
    ChangePhase(Phase::Done);
    if (m_AdjustHandler != nullptr)
        m_AdjustHandler->SendUserProcessEvent(Tarnwick::Network::IAdJustHandler::eAdJustType::First_download);
    co_return true;
}

void DownloadManager::ClearAllCaches()
{
    if (engine::ContentUpdate::ClearCache())
        engine::Log::Information("The content cache is empty");
    else
        engine::Log::Warning("The content cache could not be emptied");
}

// Empties the cache and deletes the files that lie directly in the catalogue folder; subfolders
// stay.
void DownloadManager::ForgetContent()
{
    ClearAllCaches();
    std::vector<std::filesystem::path> files;
    std::error_code absent;
    // With the error code, a missing folder gives an empty loop and no exception. The paths are
    // collected first because deleting files during the iteration could affect what it visits.
    for (const auto& entry : std::filesystem::directory_iterator(engine::ContentUpdate::CatalogueFolder(), absent)) {
        if (!entry.is_directory())
            files.push_back(entry.path());
    }
    for (const std::filesystem::path& file : files)
        std::filesystem::remove(file);
}

void DownloadManager::Quit()
{
    engine::Application::Quit();
}

}
