/*
 * Runs the start-up from the title to the first mode as a table of awaited steps. StartProcess
 * prepares the device and starts Process, which sets up sound, local storage and texts and then
 * hands the steps one by one to RunStep. A step that yields false or throws reaches its failure
 * handler, and the first reason stored in m_failure stops the sequence. When all steps have
 * passed, LaunchGame builds the game master from the objects the steps have left behind and
 * applies the stored settings. The order of the steps matters, since later ones use what earlier
 * ones have made.
 */
#include "master/startup/PreGameManager.h"

#include "battle/flow/sound/SoundManager.h"
#include "engine/Device.h"
#include "engine/Log.h"
#include "engine/scene/SceneManager.h"
#include "engine/text/Format.h"
#include "kit/util/AssetLoader.h"
#include "master/AppEventHub.h"
#include "master/GameMaster.h"
#include "master/startup/EnterGameTrigger.h"
#include "master/startup/WordFilterFeed.h"
#include "modes/SystemScreens.h"
#include "net/client/CNetworkManager.h"
#include "net/orders/INetOrder.h"
#include "resources/StringTableManager.h"
#include "resources/download/DownloadManager.h"
#include "resources/download/VersionInfo.h"
#include "services/ManagerHandler.h"
#include "services/attribution/AdJustManager.h"
#include "services/device/DynamicApplicationSetting.h"
#include "services/device/SymbolSplitAction.h"
#include "services/device/Vibrator.h"
#include "services/store/LocalDBHandler.h"
#include "user/convert/StringConvert.h"
#include "user/state/UserHandler.h"

namespace Tarnwick {

struct PreGameManager::Step
{
    // Shown when the step begins, not when it is done.
    int percent; // of the gauge
    engine::Task<bool> (PreGameManager::*run)();
    // Opens the popup for a step that yields false or throws, unless it has opened one itself. Without this the
    // start-up goes on.
    std::function<void(const std::string& error)> fail;
    // When false, the gauge moves but the text on the title stays as the step before has left it.
    bool showsPercent = true;
};

PreGameManager::PreGameManager(EnterGameTrigger& enterTrigger) : m_enterTrigger(enterTrigger) {}

PreGameManager::~PreGameManager() = default;

void PreGameManager::StartProcess()
{
    engine::Log::SetEnabled(false);
    m_AdjustHandler = engine::SceneManager::FindComponent<AdJustManager>();
    InitCultureInfo();
    // A starting value; OnLaunchGame applies the quality the player has stored.
    DynamicApplicationSetting::SetTargetRenderSetting(EQualityType::Low);
    DynamicApplicationSetting::SetNeverSleep();
    WriteVersion();
    // Nobody awaits this task, so failures of the steps and of the launch become popups inside it
    // instead of reaching a caller.
    Process().Forget();
}

void PreGameManager::InitCultureInfo()
{
    if (DynamicApplicationSetting::CurrentCulture() == DynamicApplicationSetting::InvariantCulture)
        return; // none would be stored, and quitting would report that
    DynamicApplicationSetting::SetCurrentCulture(DynamicApplicationSetting::InvariantCulture);
    // Subscribed just when the culture was really switched, so that quitting restores one that
    // exists.
    m_quitting = EventHub::AppEventHub::Instance().EventApplicationQuit().Subscribe([this] { OnApplicationQuit(); });
}

void PreGameManager::OnApplicationQuit()
{
    DynamicApplicationSetting::RestoreCultureInfo();
    m_quitting.End();
}

void PreGameManager::WriteVersion()
{
    // If the asset is missing, the version on the title is left as it is.
    if (const auto version = CorvexSDK::AssetLoader::LoadAssetFromResources<CorvexSDK::VersionInfo>("AppVersionInfo"))
        m_enterTrigger.SetNoticeVersion(version->Version, version->Hash);
}

engine::Task<> PreGameManager::Process()
{
    m_sound = std::make_unique<SoundManager>();
    ManagerHandler::Register(m_sound.get());
    m_localDB = std::make_shared<LocalDBHandler>();
    resourceHandlerSource.text = std::make_shared<StringTableManager>();
    // The texts have to be ready before the first step, because the failure popups take their
    // words from them.
    resourceHandlerSource.text->Init(AppMode::PreGame);
    m_networkExceptions = netOrderHandlerSource.serverNetwork.ExceptionNotified().Subscribe(
        [](const std::exception& failure) { engine::Log::Exception("Network", failure); });

    // The step at 25% chooses the build that the one at 40% downloads, 60% assembles the tables
    // from which 65% reads its products, and 75% creates m_login, on which the steps and handlers
    // after it rely. The steps at 70% and 95% have no handler, so a false or an exception there
    // does not end the start-up. The array lives in the coroutine, so references to its entries
    // stay valid while a step is awaited.
    const Step steps[] = {
        {10, &PreGameManager::ProcessNetworkInit, [this](auto&) { Fail_FrontEndInit(); }},
        {20, &PreGameManager::ProcessCheckFrontEnd, [this](auto&) { Fail_CheckFrontEnd(); }},
        {25, &PreGameManager::ProcessConnectGameServer, [this](auto&) { Fail_CheckFrontEnd(); }},
        {30, &PreGameManager::ProcessOutterSDKInit, [this](auto&) { Fail_OutterSDKInit(); }},
        {40, &PreGameManager::ProcessDataVersion, [this](auto&) { Fail_CheckDataVersion(); }},
        {60, &PreGameManager::ProcessResourceHandlerInit, [this](auto&) { Fail_InitResources(); }},
        {65, &PreGameManager::ProcessStoreIAPInit, [this](auto& error) { Fail_InitIAP(error); }},
        {70, &PreGameManager::ProcessAgreePushNoti},
        {75, &PreGameManager::ProcessAuthLogin, [this](auto&) { m_login->Fail_AuthLogin(); }},
        {80, &PreGameManager::ProcessUserLogin, [this](auto&) { m_login->Fail_UserLogin(); }},
        {90, &PreGameManager::ProcessGetUserInfo, [this](auto&) { m_login->Fail_UserInfo(); }},
        {.percent = 95, .run = &PreGameManager::ProcessGetNotice, .showsPercent = false},
    };
    for (const Step& step : steps) {
        if (!co_await RunStep(step))
            co_return;
    }
    // The launch does not go through RunStep and therefore needs its own catch.
    try {
        co_await LaunchGame();
    } catch (const std::exception& failure) {
        engine::Log::Exception("[PreGameManager] The launch", failure);
        Fail_Launch();
    }
}

engine::Task<bool> PreGameManager::RunStep(const Step& step)
{
    if (step.showsPercent)
        ShowProgress(step.percent);
    else
        m_enterTrigger.SetProcessGauge(static_cast<float>(step.percent) / 100);
    bool isDone = false;
    // Stays empty when a step yields false without throwing. For the store step that does no harm:
    // AfterIAPInit has by then reported the real error, and BeginFailure drops the second report.
    std::string error;
    try {
        isDone = co_await (this->*step.run)();
    } catch (const std::exception& failure) {
        engine::Log::Exception(engine::Format("[PreGameManager] The step at {0}%", step.percent), failure);
        error = failure.what();
    }
    if (!isDone && step.fail)
        step.fail(error);
    // The server may also turn the player away during a step that goes well.
    co_return (isDone || !step.fail) && m_failure.empty();
}

void PreGameManager::ShowProgress(int percent)
{
    // The gauge runs from 0 to 1: 25 sets it to 0.25 and writes "25%".
    m_enterTrigger.SetProcessGauge(static_cast<float>(percent) / 100);
    m_enterTrigger.SetProcessNoti(engine::Format("{0}%", percent));
}

engine::Task<> PreGameManager::LaunchGame()
{
    constexpr float CurtainLead = 0.2f; // seconds
    if (m_AdjustHandler) {
        // The constants exist only after the step at 60% has assembled the resources.
        m_AdjustHandler->SetAdjustConstants(&ResourceHandler::Instance()->Constants());
        if (m_localDB->GetLastAuth() != ELoginAuth::Guest)
            m_AdjustHandler->SendAccountLinkEvent();
    }
    m_networkExceptions.End();
    SystemScreens::OpenCurtain();
    // The server can still reject the player during this wait, which is why m_failure is looked at
    // again below.
    co_await engine::Seconds(CurtainLead);
    if (!m_failure.empty()) // the server has turned the player away meanwhile
        co_return SystemScreens::CloseCurtain();
    // Both dereferenced handlers come from the login steps: CreateNetOrder makes the order layer
    // and TakeUser the user handler. Without a completed login there is nothing to pass on.
    m_master = std::make_unique<GameMaster>(*m_userHandler, *m_netOrderHandler, AdjustHandler());
    co_await m_master->FirstActivate();
    m_enterTrigger.CleanUp();
    // Taken over so that Failure() reports it too. The title is already gone by now, but
    // m_isLaunched stays false.
    m_failure = m_master->SwitchFailure(); // the game master shows that popup
    if (!m_failure.empty())
        co_return;
    OnLaunchGame();
    // Not awaited, so the word filter does not hold up the launch.
    PushDataWordFilter().Forget();
    m_isLaunched = true;
}

void PreGameManager::OnLaunchGame()
{
    // Runs after the first activation, so the volumes go to the sound manager registered at that
    // point and not to the one made for the start-up.
    const SettingData settings = m_localDB->GetSettingData();
    Vibrator::Init(settings.IsVibration);
    ManagerHandler::Sound()->SetMasterVolume(ESoundType::BGM, settings.VolumeBGM);
    ManagerHandler::Sound()->SetMasterVolume(ESoundType::SFX, settings.VolumeSFX);
    DynamicApplicationSetting::SetQuality(settings.QualityType);
}

Network::IAdJustHandler* PreGameManager::AdjustHandler() const
{
    return m_AdjustHandler.Get();
}

std::string PreGameManager::GetText(std::string_view key) const
{
    return resourceHandlerSource.text->GetText(key);
}

bool PreGameManager::BeginFailure(std::string reason)
{
    // An empty m_failure means that nothing has failed, so a reason must not be empty. Because
    // later reasons are refused, a step may open its own popup and still return false: the handler
    // that RunStep then calls has no effect.
    if (!m_failure.empty())
        return false;
    m_failure = std::move(reason);
    return true;
}

void PreGameManager::Fail(std::string title, std::string text)
{
    // BeginFailure gets a copy, since the text itself is moved into the popup afterwards.
    if (BeginFailure(text))
        m_enterTrigger.OpenPopup(*resourceHandlerSource.text, std::move(title), std::move(text), Quit);
}

bool PreGameManager::LacksSpace() const
{
    // The manager is made in CheckDataVersion, so before that step the answer is false.
    return m_downloadManager != nullptr && m_downloadManager->LacksSpace();
}

void PreGameManager::Fail_CheckDataVersion()
{
    Fail(LacksSpace() ? "[CODE_STORAGE_FULL_TEXT]" : "[CODE_ASSET_RESOURCE_VERSION_NOT_SAME_TEXT]");
}

// A server on this device keeps its players here, and logs nobody in whom it cannot keep.
void PreGameManager::OpenLoginFailure(const std::string& text)
{
    Fail(GetNoticeTitle(), LacksSpace() ? GetText("[CODE_STORAGE_FULL_TEXT]") : text);
}

void PreGameManager::Fail_InitResources()
{
    Fail("[CODE_RESOURCE_NOT_INIT_TEXT]");
    CorvexSDK::DownloadManager::ClearAllCaches(); // the next start fetches everything anew
}

void PreGameManager::Fail_InitIAP(const std::string& error)
{
    // The error is either one of these two text keys or a plain message. A key is replaced by its
    // own text, while a message such as "timeout" is put into the common store text.
    const bool isKey = error == "[CODE_ONE_STORE_UPDATE_NEED_TEXT]" || error == "[CODE_ONE_STORE_LOGIN_NEED_TEXT]";
    Fail(GetText("[CODE_PAYMENT_CONNECT_FAIL_TEXT]"),
         isKey ? GetText(error)
               : StringConvert::SafeStringFormat(GetText("[CODE_APP_STORE_COMMON_FAIL_DESC_TEXT]"), error));
}

// A game master that could not be made may have taken the order layer, the sounds and the texts over already.
void PreGameManager::Fail_Launch()
{
    // If the game master exists, the exception came after its construction, and the listener and
    // managers are left to it.
    if (m_master == nullptr) {
        m_netOrderHandler->RegisterListener(this);
        ManagerHandler::Register(m_sound.get(), nullptr, nullptr, nullptr);
    }
    resourceHandlerSource.text->Init(AppMode::PreGame);
    Fail("[CODE_SYSTEM_ERROR_NOTI_TEXT]");
    // LaunchGame may have thrown while its curtain was still open.
    SystemScreens::CloseCurtain();
}

void PreGameManager::Quit()
{
    // Needs no object, so Quit can be handed to popups as a plain function.
    SymbolSplitAction::AppQuit();
}

void PreGameManager::GoToStoreQuit() const
{
    // Filled from the front end's answer before a popup offers this way out. Without an address
    // the program just quits.
    if (!processValue.MarketUrl.empty())
        engine::Device::OpenAddress(processValue.MarketUrl);
    Quit();
}

}
