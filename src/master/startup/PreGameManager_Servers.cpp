/*
 * Finds out which servers and which content this device uses, then downloads the content. The
 * front end's answer is kept in processValue and decides whether the start-up stops, offers an
 * update or goes on. Developers choose a game server and a build in a popup, while others get the
 * build that belongs to their server group. The chosen build's hash carries the download address
 * to CheckDataVersion. Popups answer through callbacks that set a flag in processValue, and the
 * waiting coroutine polls that flag.
 */
#include "engine/Device.h"
#include "engine/Log.h"
#include "engine/text/Format.h"
#include "kit/util/AssetLoader.h"
#include "lobby/title/ServerSelectPopupUI.h"
#include "master/startup/EnterGameTrigger.h"
#include "master/startup/PreGameManager.h"
#include "net/client/CNetworkManager.h"
#include "resources/ITextHandler.h"
#include "resources/download/DownloadManager.h"
#include "resources/download/RemoteCDNConfig.h"
#include "resources/download/VersionInfo.h"
#include "services/DeploymentSettings.h"
#include "user/convert/EnumConvert.h"

namespace Tarnwick {

using CorvexSDK::InhouseCDNManager;
using Ostrafell::Wirestead::NetworkCommon::CMaintenanceInfo;
using Ostrafell::Wirestead::NetworkCommon::CUpdatableAppInfo;
using Ostrafell::Wirestead::NetworkCommon::EFrontEndErrorCode;

namespace {

constexpr char ProjectName[] = "Tarnwick"; // on the in-house build server
// Stands in the hash field of the entry that SelectCDN_DevMode adds, so there the hash is not an
// address.
constexpr char CurrentBuildMarker[] = "Current";

const std::string& ApplicationVersion()
{
    return engine::Device::Facts().applicationVersion;
}

}

engine::Task<bool> PreGameManager::ProcessNetworkInit()
{
    for (int tries = 1; tries <= TRY_COUNT_LIMIT; ++tries) {
        // The result is held over the wait, so even a success at the first try takes 0.2 seconds
        // and shows "1/3".
        const bool isReady = netOrderHandlerSource.serverNetwork.Initialize(
            DeploymentSettings::Current().FrontEndAddress, EnumConvert::GetStoreType(), false);
        co_await engine::Seconds(FRONTEND_RETRY_DELAY);
        ShowTry(tries);
        if (isReady)
            co_return true;
    }
    co_return false;
}

void PreGameManager::ShowTry(int number)
{
    m_enterTrigger.SetProcessNoti(engine::Format("{0}/{1}", number, TRY_COUNT_LIMIT));
}

engine::Task<bool> PreGameManager::ProcessCheckFrontEnd()
{
    std::optional<CFrontEndResponseInfo> answer;
    bool isAnswered = false;
    for (int tries = 0; tries < TRY_COUNT_LIMIT && !isAnswered; ++tries) {
        // False means that no answer came. A refusal by the front end counts as an answer and ends
        // the loop.
        isAnswered = netOrderHandlerSource.serverNetwork.TryCheckFrontEnd(answer);
        co_await engine::Seconds(FRONTEND_RETRY_DELAY);
        // After a first try that is answered, the percentage stays on the title.
        if (tries > 0)
            ShowTry(tries);
    }
    if (!isAnswered)
        co_return false;
    // Kept for ProcessConnectGameServer, which runs as the next step.
    processValue.frontEnd = *answer;
    if (answer->ErrorCode != EFrontEndErrorCode::SUCCESS) {
        Except_CheckFrontEnd(*answer);
        // RunStep will call the step's handler as well, but each branch of Except_CheckFrontEnd
        // has already recorded a failure, so its popup stays.
        co_return false;
    }
    if (answer->UpdatableAppInfo)
        co_await OfferUpdate(*answer->UpdatableAppInfo);
    co_return true;
}

void PreGameManager::Except_CheckFrontEnd(const CFrontEndResponseInfo& answer)
{
    engine::Log::Information(engine::Format("The front end refuses: {0}", answer.ErrorCode));
    ITextHandler& texts = *resourceHandlerSource.text;
    switch (answer.ErrorCode) {
    case EFrontEndErrorCode::APP_UPDATE_REQUIRED:
        // GoToStoreQuit reads this address when the player accepts. The other answer quits without
        // opening the store.
        processValue.MarketUrl = answer.MarketURL;
        BeginFailure(GetText("[CODE_FRONTEND_VERSION_NOT_SAME_TEXT]"));
        return m_enterTrigger.OpenPopup(texts, GetNoticeTitle(), m_failure, [this] { GoToStoreQuit(); }, Quit);
    case EFrontEndErrorCode::NOT_EXIST_SRVER_CONNECT:
        return Fail("[CODE_FRONTEND_SERVER_MACHING_FAIL_TEXT]");
    case EFrontEndErrorCode::MAINTENANCE_TIME: {
        // Without times from the server the maintenance spans the whole range a date can hold.
        const CMaintenanceInfo maintenance = answer.MaintenanceInfo.value_or(
            CMaintenanceInfo{.StartTime = engine::DateTime::Smallest(), .EndTime = engine::DateTime::Largest()});
        // This wording is for Failure(); the popup gets the two times instead.
        BeginFailure("The servers are being maintained");
        return m_enterTrigger.OpenMaintenancePopup(texts, maintenance.StartTime, maintenance.EndTime, Quit);
    }
    default:
        return Fail_CheckFrontEnd();
    }
}

engine::Task<> PreGameManager::OfferUpdate(const CUpdatableAppInfo& offer)
{
    // Cleared before the popup opens, since a true left over would end the wait below at once.
    processValue.completeSelectUpdate = false;
    processValue.MarketUrl = offer.MarketURL;
    const auto installed = CorvexSDK::AssetLoader::LoadAssetFromResources<CorvexSDK::VersionInfo>("AppVersionInfo");
    // Without the version asset the popup shows the version the device reports.
    m_enterTrigger.OpenVersionUpdatePopup(installed != nullptr ? installed->Version : ApplicationVersion(),
                                          offer.BuildVersion,
                                          [this](bool update) { AfterSelectVersionUpdate(update); });
    // Ends only when the player declines. Whoever accepts is sent to the store and the program
    // quits, so the flag stays false and no further step begins.
    co_await engine::Until([this] { return processValue.completeSelectUpdate; });
}

void PreGameManager::AfterSelectVersionUpdate(bool update)
{
    m_enterTrigger.CloseVersionUpdatePopup();
    if (update)
        GoToStoreQuit();
    else
        processValue.completeSelectUpdate = true;
}

// The front-end check has connected all devices but those of developers.
engine::Task<bool> PreGameManager::ProcessConnectGameServer()
{
    const CFrontEndResponseInfo& answer = processValue.frontEnd;
    // Must be set before GetCDNList is called, which chooses its list by it.
    processValue.isInhouseIP = answer.IsDeveloper;
    if (!processValue.isInhouseIP) {
        processValue.SelectDevCDNVer = GetCDNList_Normal(answer.ServerGroupType).back();
        co_return true;
    }
    // Without a server to choose from, the step fails with the popup for a lost front end.
    if (answer.ChoiceableServerConnctionURLDic.empty())
        co_return false;
    engine::Log::Information("InHouseIP");
    processValue.completeSelectServer = false;
    std::vector<VersionInfo> builds = co_await GetCDNList(answer.ServerGroupType);
    m_enterTrigger.SetSelectGameServer(
        answer.ServerGroupType, answer.ChoiceableServerConnctionURLDic, std::move(builds),
        [this](EServerGroupType group) { OnSelectGameServer(group).Forget(); },
        std::bind_front(&PreGameManager::AfterSelectGameServer, this));
    // If the connection to the chosen server fails, this wait does not end; the popup opened by
    // AfterSelectGameServer leads to quitting.
    co_await engine::Until([this] { return processValue.completeSelectServer; });
    co_return true;
}

engine::Task<> PreGameManager::OnSelectGameServer(EServerGroupType group)
{
    // Fetching takes at least a frame, during which the popup stays usable.
    std::vector<VersionInfo> builds = co_await GetCDNList(group);
    // Meanwhile another group may have been picked, or the popup be gone.
    if (!processValue.completeSelectServer && m_enterTrigger.ServerSelectPopupUI().SelectedServer() == group)
        m_enterTrigger.SetSelectCDN(std::move(builds));
}

void PreGameManager::AfterSelectGameServer(EServerGroupType group, const std::string& address, const VersionInfo& build)
{
    // Stored before the flag is set, because the waiting step continues as soon as it sees the
    // flag.
    processValue.SelectDevCDNVer = build;
    m_enterTrigger.CloseSelectServerPopup();
    if (netOrderHandlerSource.serverNetwork.InitNetClient(group, address))
        processValue.completeSelectServer = true;
    else
        Fail("", "GameServer Connection Fail");
}

engine::Task<std::vector<PreGameManager::VersionInfo>> PreGameManager::GetCDNList(EServerGroupType group) const
{
    // Makes the list arrive a frame later at the earliest, even when it needs no download.
    co_await engine::NextFrame();
    if (processValue.isInhouseIP)
        co_return co_await GetCDNList_DevSelect(group);
    co_return GetCDNList_Normal(group);
}

std::vector<PreGameManager::VersionInfo> PreGameManager::GetCDNList_Normal(EServerGroupType group) const
{
    // Holds exactly one entry, so callers may take back() without asking whether the list is
    // empty. The address goes into the hash field.
    return {{ApplicationVersion(), GetCDN_Url_Normal(group)}};
}

engine::Task<std::vector<PreGameManager::VersionInfo>>
PreGameManager::GetCDNList_DevSelect(EServerGroupType group) const
{
    std::vector<VersionInfo> builds = co_await InhouseCDNManager::GetCDNInfoList(ProjectName);
    for (VersionInfo& build : builds)
        build.hash = InhouseCDNManager::GetDownLoadURL(build, ProjectName);
    // The regular build comes last, so there is something to choose even when the in-house list is
    // empty.
    builds.push_back(GetCDNList_Normal(group).back());
    co_return builds;
}

// Released installations that differ in the minor version only share their content.
std::string PreGameManager::GetCDN_Url_Normal(EServerGroupType group) const
{
    const std::string address = DeploymentSettings::Current().ContentHost + engine::Format("/Assets/{0}", group);
    if (group != EServerGroupType::Release)
        return address;
    // BuildVersion has to be known by now, but just for the Release group. With PremiumVersion 2
    // and MajorVersion 5 the address ends in "/2/5", whatever the minor version is.
    const auto& version = netOrderHandlerSource.serverNetwork.BuildVersion.value();
    return address + engine::Format("/{0}/{1}", version.PremiumVersion, version.MajorVersion);
}

engine::Task<PreGameManager::VersionInfo> PreGameManager::SelectCDN_DevMode(std::string version)
{
    // The hashes stay as the build server gives them, unlike in GetCDNList_DevSelect.
    std::vector<VersionInfo> builds = co_await InhouseCDNManager::GetCDNInfoList(ProjectName);
    builds.push_back({std::move(version), CurrentBuildMarker});
    processValue.completeSelectCDN = false;
    m_enterTrigger.SetSelectCDN(std::move(builds), [this](const VersionInfo& build) { AfterSelectCDN(build); });
    co_await engine::Until([this] { return processValue.completeSelectCDN; });
    co_return processValue.SelectDevCDNVer;
}

void PreGameManager::AfterSelectCDN(const VersionInfo& build)
{
    // The build comes before the flag, since SelectCDN_DevMode returns it once the flag is true.
    processValue.SelectDevCDNVer = build;
    m_enterTrigger.CloseSelctCDNPopup();
    processValue.completeSelectCDN = true;
}

std::vector<PreGameManager::VersionInfo> PreGameManager::GetCDNList_EDITOR()
{
    std::string server = InhouseCDNManager::ServerAddress();
    // The list is empty when no in-house server is set, so callers must check before they take an
    // entry.
    if (server.empty())
        return {};
    return {{ApplicationVersion(), std::move(server)}};
}

engine::Task<bool> PreGameManager::CheckDataVersion(VersionInfo build)
{
    // The download fills the gauge from 50 to 60, where the next step begins. At 50 percent of the
    // download it stands at (50 + 10 * 50 / 100) / 100 = 0.55.
    constexpr int Begin = 50; // percent of the gauge
    constexpr int Share = 10;
    ShowProgress(Begin);
    // Kept as a member because LacksSpace asks it later, when this step or a login has failed.
    m_downloadManager = std::make_unique<CorvexSDK::DownloadManager>();
    // Has to be in place before the download manager starts its work.
    CorvexSDK::RemoteCDNConfig::URL() = build.hash;
    engine::Log::Information("<color=cyan>Download URL : " + build.hash + "</color>");
    if (!co_await m_downloadManager->InitAsync(AdjustHandler()))
        co_return false;
    co_return co_await m_downloadManager->DoProcess(
        {"GameDesignData", "ScriptableObjects"}, [this] { return AskForDownload(); },
        [this](float percent) { m_enterTrigger.SetProcessGauge((Begin + Share * percent / 100) / 100); });
}

engine::Task<bool> PreGameManager::AskForDownload()
{
    // Empty until a button is pressed. The callbacks refer to this local, which lives on because
    // the coroutine waits for the answer and closes the popup before it returns.
    std::optional<bool> answer;
    // Opened directly and not through Fail, since a question must not be recorded as a failure.
    m_enterTrigger.OpenPopup(
        *resourceHandlerSource.text, GetText("[UI_POPUP_CDN_DOWNLOAD_TEXT]"),
        GetText("[UI_POPUP_CDN_DOWNLOAD_DESC_TEXT]"), [&answer] { answer = true; }, [&answer] { answer = false; });
    co_await engine::Until([&answer] { return answer.has_value(); });
    m_enterTrigger.CloseSelectPopup();
    co_return *answer;
}

}
