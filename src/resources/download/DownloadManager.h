#pragma once

#include "engine/Enumeration.h"
#include "engine/Task.h"

#include <cstdint>
#include <functional>
#include <span>
#include <string>
#include <vector>

namespace Tarnwick::Network {

class IAdJustHandler;

}

namespace CorvexSDK {

// Brings the downloaded content up to date, once for each start of the program: InitAsync, then DoProcess. Whoever
// makes it keeps it until both have ended. Files that arrived before a failure stay for the next start.
class DownloadManager
{
public:
    ENGINE_NESTED_ENUM(Phase, std::int32_t, "CorvexSDK.DownloadManager+Phase", None, Init, CheckForUpdates,
                       UpdateCatalog, Downloading, Done);

    // True when the player wants the download.
    using DownloadSizeAskPopupDelegate = std::function<engine::Task<bool>()>;
    // Percent, once per frame.
    using ProgressNotifyAction = std::function<void(float)>;

    // Takes the address in RemoteCDNConfig. The attribution service, which may be null, hears of a completed download.
    // False, with a line in the log, when the catalogues cannot be set up.
    engine::Task<bool> InitAsync(Tarnwick::Network::IAdJustHandler* adJustHandler);

    // Asks before a download of more than 5 MB. False when the game cannot go on with the content that is there: the
    // caller tells the player. After a declined question the program ends and the task never does.
    engine::Task<bool> DoProcess(std::vector<std::string> downloadLabels,
                                 DownloadSizeAskPopupDelegate downloadSizeAskPopup,
                                 ProgressNotifyAction progressNotifyAction = {});

    // After a failure: the device has no room for the content, or for what the game itself stores.
    bool LacksSpace() const;

    bool IsInitialized() const { return m_initialized; }
    bool IsDone() const { return m_phase == Phase::Done; }
    Phase GetPhase() const { return m_phase; }
    void ChangePhase(Phase phase) { m_phase = phase; }

    // The steps of DoProcess.

    // True when catalogues were updated; a failure is logged and leaves the old ones in use.
    engine::Task<bool> CheckForCatalogUpdatesAsync();
    // Removes cached files that the main catalogue does not need any more.
    engine::Task<> UsingCleanBundleCacheWithCatalogIds();
    static bool CheckIfAssetsExist(const std::string& label);
    static std::vector<std::string> GetValidLabels(std::span<const std::string> labels);
    // Bytes still missing for all labels together. Throws Error.
    static engine::Task<std::int64_t> GetDownloadSizeAsync(std::vector<std::string> labels);
    // False when not everything arrived; the phase then stays.
    engine::Task<bool> DownloadAsync(std::vector<std::string> labels, ProgressNotifyAction progressNotifyAction);

    static void ClearAllCaches();
    static void Quit();

private:
    engine::Task<bool> UpdateAndDownload(std::vector<std::string> downloadLabels,
                                         DownloadSizeAskPopupDelegate downloadSizeAskPopup,
                                         ProgressNotifyAction progressNotifyAction);
    static void ForgetContent();

    Phase m_phase = Phase::None;
    bool m_initialized = false;
    bool m_isCheckFailed = false;
    std::int64_t m_missingSize = 0; // bytes to download
    Tarnwick::Network::IAdJustHandler* m_AdjustHandler = nullptr;
};

}
