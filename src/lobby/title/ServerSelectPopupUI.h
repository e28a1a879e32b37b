#pragma once

#include "engine/OrderedMap.h"
#include "engine/Ref.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/DropDown.h"
#include "net/client/EServerGroupType.h"
#include "resources/download/InhouseCDNManager.h"
#include "screens/core/UIView.h"
#include "screens/core/controls/OxButton.h"

#include <functional>
#include <string>
#include <vector>

namespace Tarnwick::UI {

struct ServerSelectPopupUIModel : IUIModelBase
{
    using EServerGroupType = Ostrafell::Wirestead::NetworkCommon::EServerGroupType;
    using VersionInfo = CorvexSDK::InhouseCDNManager::VersionInfo;

    EServerGroupType FrontResultServer{};                         // selected at first
    engine::OrderedMap<EServerGroupType, std::string> ServerList; // addresses of the game servers
    std::vector<VersionInfo> CDNList;
    // The answer is a new list of content builds for the popup.
    std::function<void(EServerGroupType)> OnSelectServer;
    std::function<void(EServerGroupType, const std::string& address, const VersionInfo&)> OnConnectServer;

    UIManager::EUIType UIType() const { return UIManager::EUIType::ServerSelectPopupUI; }
};

// Lets developers choose a game server and a content build.
class ServerSelectPopupUI : public UIView<ServerSelectPopupUIModel>
{
public:
    using EServerGroupType = ServerSelectPopupUIModel::EServerGroupType;
    using VersionInfo = ServerSelectPopupUIModel::VersionInfo;

    // One server as a button, with a mark on the one that the front end chose: for layouts without a drop-down.
    struct SelectButton
    {
        engine::Ref<CorvexSDK::Legacy::UI::OxButton> btn;
        engine::Ref<engine::SceneObject> notiFront;

        void SetActive(bool value) const { btn->Object().SetActive(value); }
        void FromFrontEnd(bool value) const { notiFront->SetActive(value); }
    };

    UIManager::EUIType UIType() const override { return UIManager::EUIType::ServerSelectPopupUI; }

    // The builds of the selected server; the last one stands for the newest and is selected. An answer for a server
    // that is not selected any more is the caller's to drop.
    void SetCDNDropdown(std::vector<VersionInfo> cdnList);
    // None while there is no server to choose.
    EServerGroupType SelectedServer() const;

private:
    ENGINE_DESCRIBES_PRIVATE(ServerSelectPopupUI);

    void Bind() override;
    void InitOpenState() override;
    void OnServerChanged(std::int32_t index);
    void OnConnect();

    engine::Ref<engine::DropDown> m_serverDropdown;
    engine::Ref<engine::DropDown> m_bundleDropdown;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnConnect;
};
ENGINE_RECORD(ServerSelectPopupUI);
ENGINE_RECORD(ServerSelectPopupUI::SelectButton);

}
