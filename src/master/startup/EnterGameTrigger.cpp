#include "master/startup/EnterGameTrigger.h"

#include "engine/Error.h"
#include "engine/Log.h"
#include "lobby/system/LoginAuthPopupUI.h"
#include "lobby/system/LoginIdPwPopupUI.h"
#include "lobby/system/MaintenancePopupUI.h"
#include "lobby/system/PushNotiPopupUI.h"
#include "lobby/system/RejectPopupUI.h"
#include "lobby/title/CDNSelectPopupUI.h"
#include "lobby/title/ServerSelectPopupUI.h"
#include "lobby/title/TitleUI.h"
#include "lobby/title/VersionUpdatePopupUI.h"
#include "master/startup/PreGameManager.h"
#include "screens/core/SelectPopupUI.h"

namespace Tarnwick {

ENGINE_DESCRIBE(EnterGameTrigger, "Tarnwick.EnterGameTrigger")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(goTitle, goPopup, goMaintenancePopup, goVersionUdatePopup, goPushNotiPopup, goSelectServerPopup,
                   goSelectCDNPopup, goSelectAuth, goIdPw, goRejectUser);
}

namespace {

template <class View>
View& ViewOf(engine::Ref<View>& view, engine::AssetField<engine::Template>& field)
{
    if (!view) {
        if (const std::shared_ptr<const engine::Template> authored = field.Get())
            view = authored->Instantiate().GetComponent<View>();
    }
    if (!view)
        throw engine::Error("The title scene has no template for " + std::string(engine::RecordOf<View>().Name()));
    return *view;
}

}

EnterGameTrigger::EnterGameTrigger() = default;
EnterGameTrigger::~EnterGameTrigger() = default;

void EnterGameTrigger::OnStart()
{
    engine::Log::Information("Start Google Store");
    Title().Open();
    m_startUp = std::make_unique<PreGameManager>(*this);
    m_startUp->StartProcess();
}

UI::TitleUI& EnterGameTrigger::Title()
{
    return ViewOf(m_titleUI, goTitle);
}

UI::SelectPopupUI& EnterGameTrigger::SelectPopup()
{
    return ViewOf(m_popupUI, goPopup);
}

UI::MaintenancePopupUI& EnterGameTrigger::MaintenancePopupUI()
{
    return ViewOf(m_maintenancePopupUI, goMaintenancePopup);
}

UI::VersionUpdatePopupUI& EnterGameTrigger::VersionUpdatePopupUI()
{
    return ViewOf(m_versionUpdatePopupUI, goVersionUdatePopup);
}

UI::PushNotiPopupUI& EnterGameTrigger::PushNotiPopup()
{
    return ViewOf(m_pushNotiPopupUI, goPushNotiPopup);
}

UI::ServerSelectPopupUI& EnterGameTrigger::ServerSelectPopupUI()
{
    return ViewOf(m_serverSelectPopupUI, goSelectServerPopup);
}

UI::CDNSelectPopupUI& EnterGameTrigger::CdnSelectPopupUI()
{
    return ViewOf(m_cdnSelectPopupUI, goSelectCDNPopup);
}

UI::LoginAuthPopupUI& EnterGameTrigger::LoginAuthPopupUI()
{
    return ViewOf(m_authSelectPopupUI, goSelectAuth);
}

UI::LoginIdPwPopupUI& EnterGameTrigger::LoginIdPwPopupUI()
{
    return ViewOf(m_idpwPopupUI, goIdPw);
}

UI::RejectPopupUI& EnterGameTrigger::RejectPopup()
{
    return ViewOf(m_RejectPopupUI, goRejectUser);
}

void EnterGameTrigger::SetNoticeVersion(const std::string& appVersion, const std::string& hash)
{
    Title().SetVersion(appVersion, hash);
}

void EnterGameTrigger::SetProcessGauge(float ratio)
{
    Title().SetRatio(ratio);
}

void EnterGameTrigger::SetProcessNoti(std::string text)
{
    Title().SetText(std::move(text));
}

void EnterGameTrigger::RunMethod(const Action& action)
{
    if (action)
        action();
}

void EnterGameTrigger::OpenPopup(ITextHandler& texts, std::string title, std::string text, Action ok, Action cancel)
{
    using Model = UI::SelectPopupUIModel;
    const auto model = std::make_shared<Model>(texts, RunMethod, RunMethod, Model::Process(), Model::AuthoredOrder);
    model->ModelParam = std::make_shared<Model::Param_OnlyOK>();
    model->ModelParam->Title = std::move(title);
    model->ModelParam->Text = std::move(text);
    model->ModelParam->OkMethod = std::move(ok);
    model->ModelParam->CancelMethod = std::move(cancel);
    SelectPopup().Open(model);
}

void EnterGameTrigger::OpenMaintenancePopup(ITextHandler& texts, engine::DateTime start, engine::DateTime end,
                                            Action ok)
{
    const auto model = std::make_shared<UI::MaintenancePopupUIModel>(texts, RunMethod);
    model->StartTime = start;
    model->EndTime = end;
    model->OkMethod = std::move(ok);
    MaintenancePopupUI().Open(model);
}

void EnterGameTrigger::OpenRejectPopup(const Shared::CBanInfo& banInfo, ITextHandler& texts, std::int64_t userID)
{
    RejectPopup().Open(std::make_shared<UI::RejectPopupUIModel>(banInfo, texts, userID));
}

void EnterGameTrigger::OpenVersionUpdatePopup(std::string currentVersion, std::string offeredVersion,
                                              std::function<void(bool)> onAnswer)
{
    const auto model = std::make_shared<UI::VersionUpdatePopupUIModel>(std::move(onAnswer));
    model->CurrentVersion = std::move(currentVersion);
    model->UpdateVersion = std::move(offeredVersion);
    VersionUpdatePopupUI().Open(model);
}

void EnterGameTrigger::OpenPushNotiPopup(ITextHandler& texts, IPreGameManager& startUp)
{
    PushNotiPopup().Open(std::make_shared<UI::PushNotiPopupUIModel>(texts, startUp));
}

void EnterGameTrigger::SetSelectGameServer(
    EServerGroupType frontEndGroup, engine::OrderedMap<EServerGroupType, std::string> servers,
    std::vector<VersionInfo> builds, std::function<void(EServerGroupType)> onSelect,
    std::function<void(EServerGroupType, const std::string&, const VersionInfo&)> onConnect)
{
    const auto model = std::make_shared<UI::ServerSelectPopupUIModel>();
    model->FrontResultServer = frontEndGroup;
    model->ServerList = std::move(servers);
    model->CDNList = std::move(builds);
    model->OnSelectServer = std::move(onSelect);
    model->OnConnectServer = std::move(onConnect);
    ServerSelectPopupUI().Open(model);
}

void EnterGameTrigger::SetSelectCDN(std::vector<VersionInfo> builds)
{
    ServerSelectPopupUI().SetCDNDropdown(std::move(builds));
}

void EnterGameTrigger::SetSelectCDN(std::vector<VersionInfo> builds, std::function<void(const VersionInfo&)> onChosen)
{
    const auto model = std::make_shared<UI::CDNSelectPopupUIModel>();
    model->versionList = std::move(builds);
    model->SelectCDNVer = std::move(onChosen);
    CdnSelectPopupUI().Open(model);
}

void EnterGameTrigger::SetSelectAuthPopup(ITextHandler& texts, Shared::EAuthType offered,
                                          std::function<void(ELoginAuth)> onChosen)
{
    const auto model = std::make_shared<UI::LoginAuthPopupUIModel>(texts, std::move(onChosen));
    model->SelectList = offered;
    LoginAuthPopupUI().Open(model);
}

void EnterGameTrigger::SetAuthIDPWPopup(std::string lastID, std::string lastPw,
                                        std::function<void(const std::string&, const std::string&)> onEntered)
{
    const auto model = std::make_shared<UI::LoginIdPwPopupUIModel>(std::move(onEntered));
    model->lastID = std::move(lastID);
    model->lastPw = std::move(lastPw);
    LoginIdPwPopupUI().Open(model);
}

void EnterGameTrigger::CloseSelectPopup()
{
    SelectPopup().Close();
}

void EnterGameTrigger::CloseVersionUpdatePopup()
{
    VersionUpdatePopupUI().Close();
}

void EnterGameTrigger::ClosePushNotiPopup()
{
    PushNotiPopup().Close();
}

void EnterGameTrigger::CloseSelectServerPopup()
{
    ServerSelectPopupUI().Close();
}

void EnterGameTrigger::CloseSelctCDNPopup()
{
    CdnSelectPopupUI().Close();
}

void EnterGameTrigger::CloseSelectAuthPopup()
{
    LoginAuthPopupUI().Close();
}

void EnterGameTrigger::CloseSelectIDPWPopup()
{
    LoginIdPwPopupUI().Close();
}

void EnterGameTrigger::CleanUp()
{
    Title().Close();
    for (const engine::Component* view : std::initializer_list<const engine::Component*>{
             m_titleUI.Get(), m_popupUI.Get(), m_maintenancePopupUI.Get(), m_versionUpdatePopupUI.Get(),
             m_serverSelectPopupUI.Get(), m_pushNotiPopupUI.Get(), m_authSelectPopupUI.Get(), m_idpwPopupUI.Get()}) {
        if (view != nullptr)
            view->Object().Destroy();
    }
}

}
