#pragma once

#include "engine/Event.h"
#include "engine/Ref.h"
#include "master/IPreGameManager.h"
#include "master/startup/LoginSteps.h"
#include "net/client/FrontEndRecords.h"
#include "net/orders/IOrderResponseListener.h"
#include "net/orders/NetOrderSource.h"
#include "resources/ResourceHandler.h"
#include "resources/download/InhouseCDNManager.h"

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace CorvexSDK {

class DownloadManager;

}

namespace Tarnwick {

class AdJustManager;
class EnterGameTrigger;
class GameMaster;
class SoundManager;
class UserHandler;

// The start-up: twelve steps from the title to the game master's first mode. A step that fails ends it in a popup whose
// answer quits. EnterGameTrigger owns it for the whole run, and it owns what it makes: the services, the order layer,
// the player's state and the game master.
class PreGameManager final : private IPreGameManager,
                             private LoginSteps::IOwner,
                             private Network::IOrderResponseListener
{
public:
    using VersionInfo = CorvexSDK::InhouseCDNManager::VersionInfo;

    explicit PreGameManager(EnterGameTrigger& enterTrigger);
    ~PreGameManager() override;

    // Once per process. Switches the log's output off.
    void StartProcess();

    // True once the first mode is active and the title is gone.
    bool IsLaunched() const { return m_isLaunched; }
    // Null before the launch.
    GameMaster* Master() const { return m_master.get(); }
    // What has stopped the start-up, for people; empty while nothing has.
    const std::string& Failure() const { return m_failure; }

    // For developers' tools. Lets one choose among the in-house content builds and the present one.
    engine::Task<VersionInfo> SelectCDN_DevMode(std::string version);
    // The in-house content server as a build, if one is in use.
    static std::vector<VersionInfo> GetCDNList_EDITOR();

private:
    using EServerGroupType = Ostrafell::Wirestead::NetworkCommon::EServerGroupType;
    using CFrontEndResponseInfo = Ostrafell::Wirestead::NetworkCommon::CFrontEndResponseInfo;

    static constexpr int TRY_COUNT_LIMIT = 3;
    static constexpr float FRONTEND_RETRY_DELAY = 0.2f; // seconds after each try

    // What the steps hand on, and the flags by which popups and services end a step's wait.
    struct ProcessValue
    {
        CFrontEndResponseInfo frontEnd;
        std::string MarketUrl;       // the program's page in the store
        bool isInhouseIP = false;    // a developer's device
        VersionInfo SelectDevCDNVer; // the content build; its hash is the address
        bool successIAPInit = false;
        std::function<void(ELoginAuth)> onAuthChosen;

        bool completeSelectUpdate = false;
        bool completeSelectServer = false;
        bool completeSelectCDN = false;
        bool completeIAP = false;
        bool completeAgreePush = false;
    };
    struct Step;

    // The sequence, its launch and its failures: PreGameManager.cpp
    void InitCultureInfo();
    void OnApplicationQuit();
    void WriteVersion();
    engine::Task<> Process();
    engine::Task<bool> RunStep(const Step& step);
    void ShowProgress(int percent);
    engine::Task<> LaunchGame();
    void OnLaunchGame();
    Network::IAdJustHandler* AdjustHandler() const;
    std::string GetText(std::string_view key) const;
    std::string GetNoticeTitle() const { return GetText("[UI_POPUP_NOTI_NAME_TEXT]"); }
    // False when another failure came first: that one stays on the screen.
    bool BeginFailure(std::string reason);
    void Fail(std::string title, std::string text);
    void Fail(std::string_view textKey) { Fail(GetNoticeTitle(), GetText(textKey)); }
    void Fail_FrontEndInit() { Fail("[CODE_FRONTEND_INIT_FAIL_TEXT]"); }
    void Fail_CheckFrontEnd() { Fail("[CODE_FRONTEND_DISCONNECT_TEXT]"); }
    void Fail_OutterSDKInit() { Fail("[CODE_OUTTERMODULE_INIT_FAIL_TEXT]"); }
    bool LacksSpace() const;
    void Fail_CheckDataVersion();
    void Fail_InitResources();
    void Fail_InitIAP(const std::string& error);
    void Fail_Launch();
    static void Quit();
    void GoToStoreQuit() const;

    // Front end, game server and content: PreGameManager_Servers.cpp
    engine::Task<bool> ProcessNetworkInit();
    engine::Task<bool> ProcessCheckFrontEnd();
    void ShowTry(int number);
    void Except_CheckFrontEnd(const CFrontEndResponseInfo& answer);
    engine::Task<> OfferUpdate(const Ostrafell::Wirestead::NetworkCommon::CUpdatableAppInfo& offer);
    void AfterSelectVersionUpdate(bool update);
    engine::Task<bool> ProcessConnectGameServer();
    engine::Task<> OnSelectGameServer(EServerGroupType group);
    void AfterSelectGameServer(EServerGroupType group, const std::string& address, const VersionInfo& build);
    engine::Task<std::vector<VersionInfo>> GetCDNList(EServerGroupType group) const;
    std::vector<VersionInfo> GetCDNList_Normal(EServerGroupType group) const;
    engine::Task<std::vector<VersionInfo>> GetCDNList_DevSelect(EServerGroupType group) const;
    std::string GetCDN_Url_Normal(EServerGroupType group) const;
    void AfterSelectCDN(const VersionInfo& build);
    engine::Task<bool> ProcessDataVersion() { return CheckDataVersion(processValue.SelectDevCDNVer); }
    engine::Task<bool> CheckDataVersion(VersionInfo build);
    engine::Task<bool> AskForDownload();

    // Outside services, resources, consent and notices: PreGameManager_Services.cpp
    engine::Task<bool> ProcessOutterSDKInit();
    engine::Task<bool> ProcessResourceHandlerInit();
    engine::Task<bool> ProcessStoreIAPInit();
    void AfterIAPInit(bool result, const std::string& error);
    engine::Task<bool> ProcessAgreePushNoti();
    void AgreePushNoti();
    void ConfirmPushNoti(bool pushOk, bool pushNightOk) override;
    void ShowTerms() override;
    void ShowPrivacy() override;
    engine::Task<bool> ProcessGetNotice();

    // The player: PreGameManager_Login.cpp
    void CreateNetOrder();
    engine::Task<bool> ProcessAuthLogin();
    engine::Task<bool> ProcessUserLogin() { return m_login->ProcessUserLogin(); }
    engine::Task<bool> ProcessGetUserInfo() { return m_login->ProcessGetUserInfo(); }
    void OpenAuthChoice(std::function<void(ELoginAuth)> onChosen) override;
    void AfterSelectAuth(ELoginAuth auth);
    void AfterSelectIDPW(const std::string& id, const std::string& password);
    void OpenLoginFailure(const std::string& text) override;
    void TakeUser(const std::shared_ptr<UserCache>& user) override;
    bool TakesNews() const override { return false; }
    void UserLoginResponse(const std::shared_ptr<Network::OrderListen::CUserLoginResponse>& result) override;
    void GetUserInfoResponse(const std::shared_ptr<Network::OrderListen::CGetUserInfoResponse>& result) override;
    void OnReconnect() override { m_login->Fail_UserLogin(); }
    void OnRejectUser(const Shared::CBanInfo& banInfo) override;

    // Later members use earlier ones, and so end first.
    EnterGameTrigger& m_enterTrigger;
    engine::Ref<AdJustManager> m_AdjustHandler; // the scene may have none
    ProcessValue processValue;
    ResourceHandlerSource resourceHandlerSource;
    Network::NetOrderSource netOrderHandlerSource;
    std::unique_ptr<SoundManager> m_sound; // until the game master registers its own
    std::shared_ptr<ILocalDB> m_localDB;
    std::unique_ptr<CorvexSDK::DownloadManager> m_downloadManager;
    std::unique_ptr<Network::INetOrder> m_netOrderHandler;
    std::optional<LoginSteps> m_login;
    std::unique_ptr<UserHandler> m_userHandler;
    std::unique_ptr<GameMaster> m_master;

    engine::Subscription m_quitting;
    engine::Subscription m_networkExceptions;
    engine::Subscription m_storeInitialized;
    std::string m_failure;
    bool m_isLaunched = false;
};

}
