#include "features/guild/GuildLists.h"
#include "features/guild/GuildMembers.h"
#include "features/guild/GuildModels.h"
#include "features/guild/GuildSummaryUI.h"
#include "gamedesign/tables/GlobalRuleTable.h"
#include "lobby/core/ScreenView.h"
#include "screens/core/controls/OxButton.h"
#include "screens/core/lists/BaseGridScrollViewList.h"
#include "screens/widgets/WidgetParts.h"
#include "services/store/ILocalDB.h"
#include "user/convert/StringConvert.h"
#include "user/rules/Design.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/IUserHandler.h"

namespace Tarnwick::UI {

using CorvexSDK::Legacy::UI::OxButton;
using Shared::CGuildMemberInfo;

void LobbyGuildInfoPopupUIModel::Read(const IUserHandler& player)
{
    OwnID = player.Local()->GetLoginCookie().UserID;
}

// Any guild, with its members.
class LobbyGuildInfoPopupUI : public ScreenView<LobbyGuildInfoPopupUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(LobbyGuildInfoPopupUI);

    void Bind() override
    {
        On(m_btnClose->Clicked(), &LobbyGuildInfoPopupUIModel::TryClose);
        On(m_btnDimmed->Clicked(), &LobbyGuildInfoPopupUIModel::TryClose);
    }

    void InitOpenState() override
    {
        if (m_model->GuildInfo) {
            m_summary->Show(*m_model->GuildInfo);
            m_textNotice->SetText(NoticeOf(*m_model->GuildInfo));
        }
        std::vector<CGuildMemberInfo> members = m_model->GuildMemberInfo;
        OnSortMemeberInfo(members, m_model->OwnID);
        std::vector<BaseScrollListSlotUI::Entry> entries;
        for (CGuildMemberInfo& member : members)
            entries.push_back(std::make_shared<CGuildMemberListData>(std::move(member), false, nullptr));
        m_memberList->SetItems(std::move(entries));
        m_memberList->MoveScrollTo(0, false);
    }

    engine::Ref<OxButton> m_btnClose;
    engine::Ref<OxButton> m_btnDimmed;
    engine::Ref<GuildSummaryUI> m_summary;
    engine::Ref<engine::Label> m_textNotice;
    engine::Ref<BaseGridScrollViewList> m_memberList;
};
ENGINE_RECORD(LobbyGuildInfoPopupUI);

ENGINE_DESCRIBE(LobbyGuildInfoPopupUI, "Tarnwick.UI.LobbyGuildInfoPopupUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_btnClose, m_btnDimmed, m_summary, m_textNotice, m_memberList);
}

void LobbyGuildRequestPopupUIModel::Read(const IUserHandler& player)
{
    JoinMemberInfo = player.User()->GetReceivedJoinMemberList();
    GuildID = player.User()->GetMyGuildInfo().value_or(Shared::CGuildInfo()).GuildID;
}

// Who wants to join the player's guild.
class LobbyGuildRequestPopupUI : public ScreenView<LobbyGuildRequestPopupUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(LobbyGuildRequestPopupUI);

    void Bind() override
    {
        On(m_btnClose->Clicked(), &LobbyGuildRequestPopupUIModel::TryClose);
        On(m_btnDimmed->Clicked(), &LobbyGuildRequestPopupUIModel::TryClose);
        On(m_btnAllAccept->Clicked(), [this] {
            if (m_requestList->Count() > 0)
                m_model->OnAcceptAll(m_model->GuildID);
        });
        On(m_btnAllRefuse->Clicked(), [this] {
            if (m_requestList->Count() > 0)
                m_model->OnRefuseAll();
        });
    }

    void InitOpenState() override
    {
        m_model->RefereshUI = [this] { Refresh(); };
        Refresh();
    }

    void Refresh()
    {
        std::vector<BaseScrollListSlotUI::Entry> entries;
        if (m_model->JoinMemberInfo != nullptr) {
            const auto accept = std::bind_front(m_model->OnAccept, m_model->GuildID);
            const auto refuse = std::bind_front(m_model->OnRefuse, m_model->GuildID);
            for (const CGuildMemberInfo& applicant : *m_model->JoinMemberInfo)
                entries.push_back(std::make_shared<CReceivedJoinMemberInfo>(applicant, accept, refuse));
        }
        m_textCount->SetText(StringConvert::BuildAPerB(
            std::ssize(entries), Design().GetGlobalRuleValue(EGlobalRuleID::GUILD_JOIN_ACCEPT_MAX)));
        SetShown(m_goEmpty, entries.empty());
        SetShown(m_requestList, !entries.empty());
        for (const engine::Ref<OxButton>& button : {m_btnAllAccept, m_btnAllRefuse})
            button->SetMode(entries.empty() ? EUIDisplayState::Disable : EUIDisplayState::Normal);
        m_requestList->SetItems(std::move(entries));
        m_requestList->MoveScrollTo(0, false);
    }

    engine::Ref<OxButton> m_btnClose;
    engine::Ref<OxButton> m_btnDimmed;
    engine::Ref<OxButton> m_btnAllAccept;
    engine::Ref<OxButton> m_btnAllRefuse;
    engine::Ref<engine::Label> m_textCount;
    engine::Ref<BaseGridScrollViewList> m_requestList;
    engine::Ref<engine::SceneObject> m_goEmpty;
};
ENGINE_RECORD(LobbyGuildRequestPopupUI);

ENGINE_DESCRIBE(LobbyGuildRequestPopupUI, "Tarnwick.UI.LobbyGuildRequestPopupUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_btnClose, m_btnDimmed, m_btnAllAccept, m_btnAllRefuse, m_textCount, m_requestList, m_goEmpty);
}

}
