/*
 * Drives two linked drop-downs, one for the server and one for its builds. Opening fills the first
 * and announces the selection; OnServerChanged then empties the second and asks the model for
 * builds, which come back through SetCDNDropdown. OnConnect passes on the server, its address and
 * the build. Choices are read back by index, so the options must keep the order of ServerList and
 * CDNList.
 */
#include "lobby/title/ServerSelectPopupUI.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(ServerSelectPopupUI::SelectButton, "Tarnwick.UI.ServerSelectPopupUI+SelectButton")
{
    ENGINE_MEMBERS(btn, notiFront);
}

ENGINE_DESCRIBE(ServerSelectPopupUI, "Tarnwick.UI.ServerSelectPopupUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_serverDropdown, m_bundleDropdown, m_btnConnect);
}

void ServerSelectPopupUI::Bind()
{
    On(m_serverDropdown->Changed(), &ServerSelectPopupUI::OnServerChanged);
    On(m_btnConnect->Clicked(), &ServerSelectPopupUI::OnConnect);
}

void ServerSelectPopupUI::InitOpenState()
{
    std::vector<std::string> names;
    std::int32_t selected = 0;
    for (const auto& [group, address] : m_model->ServerList) {
        // The present size is the index this server is about to get. Without a match the first
        // server stays selected.
        if (group == m_model->FrontResultServer)
            selected = static_cast<std::int32_t>(names.size());
        names.push_back(engine::EnumerationText(group));
    }
    m_serverDropdown->SetOptions(std::move(names));
    // Announced exactly once, also when it is the present selection.
    m_serverDropdown->SetIndexQuietly(selected);
    OnServerChanged(selected);
}

void ServerSelectPopupUI::OnServerChanged(std::int32_t)
{
    m_bundleDropdown->SetOptions({}); // until the answer for this server is there
    if (!m_model->ServerList.empty())
        m_model->OnSelectServer(SelectedServer());
}

ServerSelectPopupUI::EServerGroupType ServerSelectPopupUI::SelectedServer() const
{
    if (m_model == nullptr || m_model->ServerList.empty())
        return EServerGroupType::None;
    return m_model->ServerList.nth(static_cast<std::size_t>(m_serverDropdown->Index()))->first;
}

void ServerSelectPopupUI::SetCDNDropdown(std::vector<VersionInfo> cdnList)
{
    if (m_model == nullptr)
        return; // closed before the answer came
    std::vector<std::string> names;
    for (const VersionInfo& build : cdnList)
        names.push_back(build.version);
    // Only the label changes: CDNList keeps the real version, and OnConnect passes that on.
    if (!names.empty())
        names.back() = "최신 버전";
    // Three builds select index 2. An empty answer gives -1, and OnConnect then does nothing, as
    // there are no options.
    const std::int32_t last = static_cast<std::int32_t>(names.size()) - 1;
    // Moved only now, because the names above were read from cdnList.
    m_model->CDNList = std::move(cdnList);
    m_bundleDropdown->SetOptions(std::move(names));
    m_bundleDropdown->SetIndex(last);
}

void ServerSelectPopupUI::OnConnect()
{
    // Builds that are still awaited leave the options empty, so a new server cannot be paired with
    // a build of the previous one.
    if (m_model->ServerList.empty() || m_bundleDropdown->Options().empty())
        return;
    const EServerGroupType group = SelectedServer();
    const std::string address = m_model->ServerList.at(group);
    const VersionInfo build = m_model->CDNList.at(static_cast<std::size_t>(m_bundleDropdown->Index()));
    m_model->OnConnectServer(group, address, build);
}

}
