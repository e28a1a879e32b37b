#pragma once

#include "engine/DateTime.h"
#include "engine/OrderedMap.h"
#include "engine/assets/AssetField.h"
#include "engine/assets/TemplateAssets.h"
#include "engine/scene/Component.h"
#include "net/client/EServerGroupType.h"
#include "net/packets/AccountRecords.h"
#include "resources/download/InhouseCDNManager.h"
#include "services/ELoginAuth.h"

#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace Tarnwick {

class IPreGameManager;
class ITextHandler;
class PreGameManager;

namespace UI {

class CDNSelectPopupUI;
class LoginAuthPopupUI;
class LoginIdPwPopupUI;
class MaintenancePopupUI;
class PushNotiPopupUI;
class RejectPopupUI;
class SelectPopupUI;
class ServerSelectPopupUI;
class TitleUI;
class VersionUpdatePopupUI;

}

// The title scene's entry: shows the title and starts the start-up, which it owns for the whole run and for which it is
// the only way to the screen. Each view is made from its template when it is first needed.
class EnterGameTrigger : public engine::Component
{
public:
    using Action = std::function<void()>; // may be empty
    using EServerGroupType = Ostrafell::Wirestead::NetworkCommon::EServerGroupType;
    using VersionInfo = CorvexSDK::InhouseCDNManager::VersionInfo;

    EnterGameTrigger();
    ~EnterGameTrigger() override;

    // Null until the scene has started.
    PreGameManager* StartUp() const { return m_startUp.get(); }

    // These throw Error when the scene does not give their template.
    UI::TitleUI& Title();
    UI::SelectPopupUI& SelectPopup();
    UI::MaintenancePopupUI& MaintenancePopupUI();
    UI::VersionUpdatePopupUI& VersionUpdatePopupUI();
    UI::PushNotiPopupUI& PushNotiPopup();
    UI::ServerSelectPopupUI& ServerSelectPopupUI();
    UI::CDNSelectPopupUI& CdnSelectPopupUI();
    UI::LoginAuthPopupUI& LoginAuthPopupUI();
    UI::LoginIdPwPopupUI& LoginIdPwPopupUI();
    UI::RejectPopupUI& RejectPopup();

    void SetNoticeVersion(const std::string& appVersion, const std::string& hash);
    // 0 to 1.
    void SetProcessGauge(float ratio);
    void SetProcessNoti(std::string text);

    // No answer closes its popup: the start-up does. Without a cancel action there is no close button.
    void OpenPopup(ITextHandler& texts, std::string title, std::string text, Action ok, Action cancel = {});
    // In UTC.
    void OpenMaintenancePopup(ITextHandler& texts, engine::DateTime start, engine::DateTime end, Action ok);
    void OpenRejectPopup(const Shared::CBanInfo& banInfo, ITextHandler& texts, std::int64_t userID);
    void OpenVersionUpdatePopup(std::string currentVersion, std::string offeredVersion,
                                std::function<void(bool update)> onAnswer);
    void OpenPushNotiPopup(ITextHandler& texts, IPreGameManager& startUp);
    void SetSelectGameServer(EServerGroupType frontEndGroup, engine::OrderedMap<EServerGroupType, std::string> servers,
                             std::vector<VersionInfo> builds, std::function<void(EServerGroupType)> onSelect,
                             std::function<void(EServerGroupType, const std::string&, const VersionInfo&)> onConnect);
    // In the popup of the servers.
    void SetSelectCDN(std::vector<VersionInfo> builds);
    // In a popup of their own.
    void SetSelectCDN(std::vector<VersionInfo> builds, std::function<void(const VersionInfo&)> onChosen);
    void SetSelectAuthPopup(ITextHandler& texts, Shared::EAuthType offered, std::function<void(ELoginAuth)> onChosen);
    void SetAuthIDPWPopup(std::string lastID, std::string lastPw,
                          std::function<void(const std::string& id, const std::string& password)> onEntered);

    void CloseSelectPopup();
    void CloseVersionUpdatePopup();
    void ClosePushNotiPopup();
    void CloseSelectServerPopup();
    void CloseSelctCDNPopup();
    void CloseSelectAuthPopup();
    void CloseSelectIDPWPopup();

    // Ends the title and the popups, but for those of the ban and the content builds.
    void CleanUp();

private:
    ENGINE_DESCRIBES_PRIVATE(EnterGameTrigger);

    using TemplateField = engine::AssetField<engine::Template>;

    void OnStart() override;
    static void RunMethod(const Action& action);

    TemplateField goTitle;
    TemplateField goPopup;
    TemplateField goMaintenancePopup;
    TemplateField goVersionUdatePopup;
    TemplateField goPushNotiPopup;
    TemplateField goSelectServerPopup;
    TemplateField goSelectCDNPopup;
    TemplateField goSelectAuth;
    TemplateField goIdPw;
    TemplateField goRejectUser;

    engine::Ref<UI::TitleUI> m_titleUI;
    engine::Ref<UI::SelectPopupUI> m_popupUI;
    engine::Ref<UI::MaintenancePopupUI> m_maintenancePopupUI;
    engine::Ref<UI::VersionUpdatePopupUI> m_versionUpdatePopupUI;
    engine::Ref<UI::PushNotiPopupUI> m_pushNotiPopupUI;
    engine::Ref<UI::ServerSelectPopupUI> m_serverSelectPopupUI;
    engine::Ref<UI::CDNSelectPopupUI> m_cdnSelectPopupUI;
    engine::Ref<UI::LoginAuthPopupUI> m_authSelectPopupUI;
    engine::Ref<UI::LoginIdPwPopupUI> m_idpwPopupUI;
    engine::Ref<UI::RejectPopupUI> m_RejectPopupUI;

    std::unique_ptr<PreGameManager> m_startUp;
};
ENGINE_RECORD(EnterGameTrigger);

}
