#include "features/guild/GuildMembers.h"

#include "engine/text/Format.h"
#include "features/guild/GuildLists.h"
#include "gamedesign/tables/AccountLevelTable.h"
#include "screens/core/controls/ImageHolder.h"
#include "screens/core/controls/OxButton.h"
#include "screens/core/controls/TextHolder.h"
#include "screens/widgets/WidgetParts.h"
#include "screens/widgets/profile/ProfilePortraitIconUI.h"
#include "screens/widgets/profile/ProfileTitleIconUI.h"
#include "user/convert/StringConvert.h"
#include "user/rules/DateTimeHelper.h"
#include "user/rules/Design.h"

#include <algorithm>
#include <tuple>

namespace Tarnwick::UI {

using CorvexSDK::Legacy::UI::ImageHolder;
using CorvexSDK::Legacy::UI::OxButton;
using CorvexSDK::Legacy::UI::TextHolder;
using Shared::CGuildMemberInfo;
using Shared::EGuildMemberClass;

std::string NameOf(const CGuildMemberInfo& member)
{
    return member.Nickname.empty() ? std::to_string(member.UserID) : member.Nickname;
}

std::string NoticeOf(const Shared::CGuildInfo& guild)
{
    return guild.Notice.empty() ? Translated("[UI_GUILD_NOTICE_EMPTY_DEFAULT_TEXT]") : guild.Notice;
}

void OnSortMemeberInfo(std::vector<CGuildMemberInfo>& members, std::int64_t ownID)
{
    const engine::DateTime now = DateTimeHelper::Now();
    for (CGuildMemberInfo& member : members) {
        if (member.UserID == ownID)
            member.LastCheckTime = now;
    }
    std::ranges::stable_sort(members, std::greater(), [ownID, online = now.AddMinutes(-10)](const auto& member) {
        const bool isOnline = member.LastCheckTime && *member.LastCheckTime > online;
        return std::tuple(member.UserID == ownID, isOnline, member.Contribution, member.LastCheckTime);
    });
}

// What the rows of members and applicants show alike.
class GuildPersonSlotUI : public BaseScrollListSlotUI
{
protected:
    void OnCreated() override
    {
        m_infoClicked = m_btnInfo->Clicked().Subscribe([this] { OnClickSlotCallback(); });
    }

    void ShowPerson(const CGuildMemberInfo& person) const
    {
        m_textNickName->SetText(NameOf(person));
        const AccountLevelTable* level = nullptr;
        std::int64_t remainExp = 0;
        const bool isFound = Design().TryFindAccountLevelTableByTotalExp(person.Exp, remainExp, level);
        m_textLevel->SetText(isFound ? engine::Format("Lv.{0}", level->ID) : std::string());
        ShowState(person.LastCheckTime);
        m_portrait->SetUIData(person.PortraitID, person.PortraitEdgeID, {});
        SetShown(m_title, person.TitleID > 0);
        m_title->SetUIData(person.TitleID, person.TitleBackgroundID, person.TitleEdgeID, {}, true);
    }

private:
    ENGINE_DESCRIBES_PRIVATE(GuildPersonSlotUI);

    void ShowState(const std::optional<engine::DateTime>& lastLogin) const
    {
        const auto [isOnline, text] =
            lastLogin ? StringConvert::GetGuildMemberState(*lastLogin) : std::pair(false, std::string());
        const EUIDisplayState look = !lastLogin ? EUIDisplayState::Disable
                                     : isOnline ? EUIDisplayState::Normal
                                                : EUIDisplayState::NonCondition;
        m_imgState->SetMode(look);
        m_textState->SetMode(look);
        m_textState->SetText(text);
    }

    engine::Ref<OxButton> m_btnInfo;
    engine::Ref<engine::Label> m_textNickName;
    engine::Ref<engine::Label> m_textLevel;
    engine::Ref<ImageHolder> m_imgState;
    engine::Ref<TextHolder> m_textState;
    engine::Ref<ProfilePortraitIconUI> m_portrait;
    engine::Ref<ProfileTitleIconUI> m_title;

    engine::Subscription m_infoClicked;
};
ENGINE_RECORD(GuildPersonSlotUI);

ENGINE_DESCRIBE(GuildPersonSlotUI, "Tarnwick.UI.GuildPersonSlotUI")
{
    record.Base<BaseScrollListSlotUI>();
    ENGINE_MEMBERS(m_btnInfo, m_textNickName, m_textLevel, m_imgState, m_textState, m_portrait, m_title);
}

// A member, in his own guild or in another.
class LobbyGuildMemberUISlot : public GuildPersonSlotUI
{
private:
    ENGINE_DESCRIBES_PRIVATE(LobbyGuildMemberUISlot);

    void OnCreated() override
    {
        GuildPersonSlotUI::OnCreated();
        m_settingClicked = m_btnSetting->Clicked().Subscribe([this] {
            const Entry entry = m_entry; // the click may refill the list
            if (const auto* data = dynamic_cast<const CGuildMemberListData*>(entry.get()))
                CallIfSet(data->onClickSetting, *engine::LayoutRect::Of(m_btnSetting->Object()), data->guildMemberInfo);
        });
    }

    bool ShowUI(Entry entry, SelectCallback callback, bool selected) override
    {
        const auto* data = dynamic_cast<const CGuildMemberListData*>(entry.get());
        if (data == nullptr || !GuildPersonSlotUI::ShowUI(entry, std::move(callback), selected))
            return false;
        const CGuildMemberInfo& member = data->guildMemberInfo;
        ShowPerson(member);
        SetShown(m_btnSetting, data->isSetting && member.Class != EGuildMemberClass::Leader);
        const EUIDisplayState look = member.Class == EGuildMemberClass::Leader      ? EUIDisplayState::Normal
                                     : member.Class == EGuildMemberClass::SubLeader ? EUIDisplayState::Disable
                                                                                    : EUIDisplayState::NonCondition;
        m_imgClass->SetMode(look);
        m_textClass->SetMode(look);
        m_textClass->SetText(StringConvert::GetGuildClass(member.Class));
        m_textContribution->SetText(std::to_string(member.Contribution));
        return true;
    }

    engine::Ref<OxButton> m_btnSetting;
    engine::Ref<ImageHolder> m_imgClass;
    engine::Ref<TextHolder> m_textClass;
    engine::Ref<engine::Label> m_textContribution;

    engine::Subscription m_settingClicked;
};
ENGINE_RECORD(LobbyGuildMemberUISlot);

ENGINE_DESCRIBE(LobbyGuildMemberUISlot, "Tarnwick.UI.LobbyGuildMemberUISlot")
{
    record.Base<GuildPersonSlotUI>();
    ENGINE_MEMBERS(m_btnSetting, m_imgClass, m_textClass, m_textContribution);
}

// Somebody who has asked to join.
class LobbyGuildRequestUISlot : public GuildPersonSlotUI
{
private:
    ENGINE_DESCRIBES_PRIVATE(LobbyGuildRequestUISlot);

    void OnCreated() override
    {
        GuildPersonSlotUI::OnCreated();
        m_acceptClicked =
            m_btnAccept->Clicked().Subscribe([this] { Answer(&CReceivedJoinMemberInfo::onAcceptAction); });
        m_refuseClicked =
            m_btnRefuse->Clicked().Subscribe([this] { Answer(&CReceivedJoinMemberInfo::onDeleteAction); });
    }

    void Answer(CReceivedJoinMemberInfo::Answer CReceivedJoinMemberInfo::* answer)
    {
        const Entry entry = m_entry; // the click may refill the list
        if (const auto* data = dynamic_cast<const CReceivedJoinMemberInfo*>(entry.get()))
            CallIfSet(data->*answer, data->guildMemberInfo.UserID);
    }

    bool ShowUI(Entry entry, SelectCallback callback, bool selected) override
    {
        const auto* data = dynamic_cast<const CReceivedJoinMemberInfo*>(entry.get());
        if (data == nullptr || !GuildPersonSlotUI::ShowUI(entry, std::move(callback), selected))
            return false;
        ShowPerson(data->guildMemberInfo);
        return true;
    }

    engine::Ref<OxButton> m_btnAccept;
    engine::Ref<OxButton> m_btnRefuse;

    engine::Subscription m_acceptClicked;
    engine::Subscription m_refuseClicked;
};
ENGINE_RECORD(LobbyGuildRequestUISlot);

ENGINE_DESCRIBE(LobbyGuildRequestUISlot, "Tarnwick.UI.LobbyGuildRequestUISlot")
{
    record.Base<GuildPersonSlotUI>();
    ENGINE_MEMBERS(m_btnAccept, m_btnRefuse);
}

}
