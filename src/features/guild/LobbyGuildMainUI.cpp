#include "engine/Clock.h"
#include "engine/text/Format.h"
#include "engine/ui/Slider.h"
#include "features/guild/GuildLists.h"
#include "features/guild/GuildMembers.h"
#include "features/guild/LobbyGuildMainUIModel.h"
#include "features/guild/settings/GuildLeaderSettingBubbleUI.h"
#include "gamedesign/tables/EContentsType.h"
#include "lobby/core/ScreenView.h"
#include "screens/core/GuideCell.h"
#include "screens/core/GuildEmblemUI.h"
#include "screens/core/controls/OxButton.h"
#include "screens/core/lists/BaseGridScrollViewList.h"
#include "screens/widgets/WidgetParts.h"
#include "services/store/ILocalDB.h"
#include "user/convert/StringConvert.h"
#include "user/rules/Design.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/IUserHandler.h"

#include <algorithm>

namespace Tarnwick::UI {

using CorvexSDK::Legacy::UI::OxButton;
using Shared::CGuildHistoryInfo;
using Shared::CGuildMemberInfo;
using Shared::EGuildMemberClass;

void LobbyGuildMainUIModel::Read(const IUserHandler& player)
{
    GuildData = player.User()->GetMyGuildData();
    Histories = player.User()->GetGuildHistoryInfo();
    GuildLevel = player.User()->GetGuildLevel();
    OwnID = player.Local()->GetLoginCookie().UserID;
    HasQuestReward = player.User()->CheckAnyGuildQuestRewardable();
    GuideStep = static_cast<EContentsType>(player.Local()->GetGuildGuideCompleted());
}

void LobbyGuildMainUIModel::OnQuestsChanged(const IUserHandler& player)
{
    Read(player);
    CallIfSet(RefreshUI);
}

std::int32_t LobbyGuildMainUIModel::GetGuildID() const
{
    return GuildData != nullptr && GuildData->GuildInfo ? GuildData->GuildInfo->GuildID : 0;
}

// A line of the guild's history, or the date above the lines of a day.
class LobbyGuildHistoryUISlot : public BaseScrollListSlotUI
{
private:
    ENGINE_DESCRIBES_PRIVATE(LobbyGuildHistoryUISlot);

    bool ShowUI(Entry entry, SelectCallback callback, bool selected) override
    {
        const auto* data = dynamic_cast<const CHistoryData*>(entry.get());
        if (data == nullptr || !BaseScrollListSlotUI::ShowUI(entry, std::move(callback), selected))
            return false;
        SetShown(m_goDate, data->isTime);
        SetShown(m_goLine, !data->isTime);
        const engine::DateTime date = data->WriteTime;
        m_textDate->SetText(engine::Format("{0}.{1}.{2}", date.Year(), date.Month(), date.Day()));
        m_textLine->SetText(data->isTime ? std::string() : TextOfLine(data->guildHistoryInfo));
        return true;
    }

    static std::string TextOfLine(const CGuildHistoryInfo& line)
    {
        const GuildHistoryTable* row = nullptr;
        if (!Design().TryGetGuildHistory(line.HistoryType, row))
            return {};
        const std::string text = Translated(row->description);
        if (line.HistoryType != EGuildHistoryType::GuildBossRecord)
            return StringConvert::SafeStringFormat(text, line.Contents);
        const std::size_t comma = std::min(line.Contents.find(','), line.Contents.size());
        const std::string damage = line.Contents.substr(std::min(comma + 1, line.Contents.size()));
        return StringConvert::SafeStringFormat(text, line.Contents.substr(0, comma),
                                               damage.substr(0, damage.find(',')));
    }

    engine::Ref<engine::SceneObject> m_goDate;
    engine::Ref<engine::Label> m_textDate;
    engine::Ref<engine::SceneObject> m_goLine;
    engine::Ref<engine::Label> m_textLine;
};
ENGINE_RECORD(LobbyGuildHistoryUISlot);

ENGINE_DESCRIBE(LobbyGuildHistoryUISlot, "Tarnwick.UI.LobbyGuildHistoryUISlot")
{
    record.Base<BaseScrollListSlotUI>();
    ENGINE_MEMBERS(m_goDate, m_textDate, m_goLine, m_textLine);
}

// The guild with its members and its history.
class LobbyGuildMainUI : public ScreenView<LobbyGuildMainUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(LobbyGuildMainUI);

    void Bind() override
    {
        On(m_btnSetting->Clicked(), [this] { m_model->OpenGuildSettingPopup(); });
        On(m_btnGuide->Clicked(), [this] { m_model->OpenGuildGuidePopup(); });
        On(m_btnBenefit->Clicked(), [this] { m_model->OpenGuildBenefitPopupUI(m_model->GuildLevel); });
        On(m_btnShop->Clicked(), [this] { Enter(LobbySubUI::GuildShop, EContentsType::TryOpenGuildShop); });
        On(m_btnQuest->Clicked(), [this] { Enter(LobbySubUI::GuildQuest, EContentsType::TryOpenGuildQuest); });
        On(m_btnDungeon->Clicked(), [this] { m_model->TryEnterSubUI(LobbySubUI::GuildDungeon); });
        On(m_btnRequest->Clicked(), [this] { m_model->OnReceivedJoin(m_model->GetGuildID()); });
        On(m_btnLeave->Clicked(), [this] { m_model->OnLeave(); });
        On(m_btnMemberTab->Clicked(), &LobbyGuildMainUI::OnMemberTab);
        On(m_btnHistoryTab->Clicked(), &LobbyGuildMainUI::OnHistoryTab);
        m_memberList->SetSelectCallback([this](const BaseScrollListSlotUI::Entry& entry) {
            const auto* data = dynamic_cast<const CGuildMemberListData*>(entry.get());
            if (m_model != nullptr && data != nullptr)
                m_model->OpenProfileView(data->guildMemberInfo.UserID);
        });
    }

    void InitOpenState() override
    {
        m_model->OnRunExperienceContents(EContentsType::Guild);
        m_model->RefreshUI = [this] { OnRefresh(); };
        m_model->OpenHistory = [this](bool isNew) { OpenHistory(isNew); };
        m_model->ClosePanels = [this] {
            const bool wasOpen = m_settingBubble->Object().IsActive();
            SetShown(m_settingBubble, false);
            return wasOpen;
        };
        if (m_model->GetGuildID() != m_shownGuild)
            m_refreshTime = 0;
        m_shownGuild = m_model->GetGuildID();
        m_settingBubble->OnClickKick = m_model->OnClickKick;
        m_settingBubble->OnClickClass = m_model->OnClickClass;
        SetShown(m_settingBubble, false);
        OnChangeTab(true);
        SetGuildInfo();
        SetScrollViewData();
        m_memberList->MoveScrollTo(0, false);
        m_model->SwitchingLobbySide(ELobbySideSwitchingType::BothOn);
        CheckTutorial();
        // The guild's coins fly to where they are spent.
        m_model->RegisterItemExperienceCellGuide(EItemExperienceGuide::GuildCoin, GuideCellAt(m_btnShop->Object()));
    }

    void ReleaseModel() override
    {
        m_model->UnRegisterItemExperienceCellGuide(EItemExperienceGuide::GuildCoin);
        m_model->UnRegisterContentsCellGuide(EContentsType::TryOpenGuildQuest);
        m_model->UnRegisterContentsCellGuide(EContentsType::TryOpenGuildShop);
    }

    // One pointer at each opening.
    void CheckTutorial() const
    {
        if (m_model->GuideStep < EContentsType::TryOpenGuild)
            m_model->CompleteGuide(EContentsType::TryOpenGuild);
        else if (m_model->GuideStep == EContentsType::TryOpenGuild)
            m_model->RegisterContentsCellGuide(EContentsType::TryOpenGuildQuest, PointerCellAt(m_btnQuest->Object()));
        else if (m_model->GuideStep == EContentsType::TryOpenGuildQuest)
            m_model->RegisterContentsCellGuide(EContentsType::TryOpenGuildShop, PointerCellAt(m_btnShop->Object()));
    }

    void Enter(LobbySubUI target, EContentsType guide) const
    {
        m_model->CompleteGuide(guide);
        m_model->TryEnterSubUI(target);
    }

    void OnRefresh()
    {
        m_refreshTime = 0;
        SetGuildInfo();
        SetScrollViewData();
        RefreshBubble();
    }

    // Its member has another class now, or has left; or the player does not lead the guild any more.
    void RefreshBubble() const
    {
        if (m_model->GuildData == nullptr)
            return SetShown(m_settingBubble, false);
        const auto& members = m_model->GuildData->GuildMemberInfo;
        const auto member = std::ranges::find(members, m_settingBubble->SelectUserID(), &CGuildMemberInfo::UserID);
        const CGuildMemberInfo* self = Self();
        if (member != members.end() && self != nullptr && self->Class == EGuildMemberClass::Leader)
            m_settingBubble->SetUI(*member);
        else
            SetShown(m_settingBubble, false);
    }

    const CGuildMemberInfo* Self() const
    {
        const auto& members = m_model->GuildData->GuildMemberInfo;
        const auto self = std::ranges::find(members, m_model->OwnID, &CGuildMemberInfo::UserID);
        return self != members.end() ? &*self : nullptr;
    }

    void SetGuildInfo()
    {
        if (m_model->GetGuildID() == 0)
            return;
        const Shared::CGuildInfo& guild = *m_model->GuildData->GuildInfo;
        ShowLevel(guild);
        m_textName->SetText(guild.Name);
        m_textID->SetText(engine::Format("UID:{0}", guild.GuildID));
        m_textNotice->SetText(NoticeOf(guild));
        SetShown(m_goQuestRedDot, m_model->HasQuestReward);

        const CGuildMemberInfo* self = Self();
        const EGuildMemberClass ownClass = self != nullptr ? self->Class : EGuildMemberClass::None;
        const bool isLeader = ownClass == EGuildMemberClass::Leader;
        SetShown(m_btnRequest, guild.JoinType == Shared::EGuildJoinType::SignUp &&
                                   (isLeader || ownClass == EGuildMemberClass::SubLeader));
        SetShown(m_btnSetting, isLeader);
        SetShown(m_btnLeave, self != nullptr); // the members may still be on their way
        m_textLeave->SetText(
            Translated(isLeader ? "[UI_GUILD_POPUP_TITLE_DISPERSE_TEXT]" : "[UI_GUILD_POPUP_TITLE_EXPULSION_TEXT]"));
    }

    void ShowLevel(const Shared::CGuildInfo& guild)
    {
        std::int16_t level = 0;
        std::int32_t maxMember = 0;
        std::int64_t levelExp = 0;
        std::int32_t nextExp = 0;
        if (!Design().TryGetGuildLevelExp(guild.Exp, level, maxMember, levelExp, nextExp))
            return;
        m_emblem->SetEmblemUI(guild.IconTableID, guild.BackgroundTableID, level);
        m_textLevel->SetText(engine::Format("Lv.{0}", level));
        m_textMember->SetText(StringConvert::BuildAPerB(guild.MemberCount, maxMember));
        const bool isHighest = nextExp < 1;
        m_textExp->SetText(isHighest ? std::string() : StringConvert::BuildAPerB(levelExp, nextExp));
        m_sliderExp->SetValue(isHighest ? 1 : static_cast<float>(levelExp) / static_cast<float>(nextExp));
    }

    void SetScrollViewData()
    {
        if (m_model->GuildData == nullptr)
            return;
        const CGuildMemberInfo* self = Self();
        const bool isLeader = self != nullptr && self->Class == EGuildMemberClass::Leader;
        std::vector<CGuildMemberInfo> members = m_model->GuildData->GuildMemberInfo;
        OnSortMemeberInfo(members, m_model->OwnID);
        std::vector<BaseScrollListSlotUI::Entry> entries;
        for (CGuildMemberInfo& member : members)
            entries.push_back(std::make_shared<CGuildMemberListData>(
                std::move(member), isLeader, [this](const engine::LayoutRect& anchor, const CGuildMemberInfo& chosen) {
                    m_settingBubble->SetUIPos(anchor, chosen);
                }));
        m_memberList->SetItems(std::move(entries));
    }

    // The two tabs

    void OnChangeTab(bool isMemberTab)
    {
        m_isMemberTab = isMemberTab;
        m_btnMemberTab->SetMode(isMemberTab ? EUIDisplayState::Normal : EUIDisplayState::Disable);
        m_btnHistoryTab->SetMode(isMemberTab ? EUIDisplayState::Disable : EUIDisplayState::Normal);
        SetShown(m_memberList, isMemberTab);
        SetShown(m_historyList, !isMemberTab);
    }

    void OnMemberTab()
    {
        if (m_isMemberTab)
            return;
        OnChangeTab(true);
        SetScrollViewData(); // who is online has changed
        m_memberList->MoveScrollTo(0, false);
    }

    void OnHistoryTab()
    {
        if (!m_isMemberTab)
            return;
        if (m_refreshTime <= engine::Time::Real())
            m_model->OnHistory(m_model->GetGuildID());
        else
            OpenHistory(false);
    }

    // The oldest first, under the date of each day; the newest is seen.
    void OpenHistory(bool isNew)
    {
        constexpr double RefreshSeconds = 10;
        OnChangeTab(false);
        if (isNew)
            m_refreshTime = engine::Time::Real() + RefreshSeconds;
        std::vector<CGuildHistoryInfo> lines;
        if (m_model->Histories != nullptr)
            lines = *m_model->Histories;
        std::ranges::stable_sort(lines, {}, &CGuildHistoryInfo::WriteTime);
        std::vector<BaseScrollListSlotUI::Entry> entries;
        const auto add = [&entries](CGuildHistoryInfo line, bool isDate, engine::DateTime time) {
            entries.push_back(std::make_shared<CHistoryData>(std::move(line), isDate, time));
        };
        std::optional<engine::DateTime> day;
        for (CGuildHistoryInfo& line : lines) {
            const engine::DateTime time = line.WriteTime;
            if (day != time.Date())
                add({}, true, *(day = time.Date()));
            add(std::move(line), false, time);
        }
        const auto newest = static_cast<std::int32_t>(entries.size()) - 1;
        m_historyList->SetItems(std::move(entries));
        if (newest > 0)
            m_historyList->MoveScrollTo(newest, false);
    }

    engine::Ref<OxButton> m_btnSetting;
    engine::Ref<GuildEmblemUI> m_emblem;
    engine::Ref<engine::Label> m_textName;
    engine::Ref<engine::Label> m_textID;
    engine::Ref<engine::Label> m_textLevel;
    engine::Ref<engine::Label> m_textMember;
    engine::Ref<engine::Label> m_textNotice;
    engine::Ref<engine::Slider> m_sliderExp;
    engine::Ref<engine::Label> m_textExp;
    engine::Ref<OxButton> m_btnGuide;
    engine::Ref<OxButton> m_btnBenefit;
    engine::Ref<OxButton> m_btnShop;
    engine::Ref<OxButton> m_btnQuest;
    engine::Ref<engine::SceneObject> m_goQuestRedDot;
    engine::Ref<OxButton> m_btnDungeon;
    engine::Ref<OxButton> m_btnRequest;
    engine::Ref<OxButton> m_btnLeave;
    engine::Ref<engine::Label> m_textLeave;
    engine::Ref<OxButton> m_btnMemberTab;
    engine::Ref<OxButton> m_btnHistoryTab;
    engine::Ref<BaseGridScrollViewList> m_memberList;
    engine::Ref<BaseGridScrollViewList> m_historyList;
    engine::Ref<GuildLeaderSettingBubbleUI> m_settingBubble;

    bool m_isMemberTab = true;
    std::int32_t m_shownGuild = 0;
    double m_refreshTime = 0; // from when on the history is asked for again, in real seconds
};
ENGINE_RECORD(LobbyGuildMainUI);

ENGINE_DESCRIBE(LobbyGuildMainUI, "Tarnwick.UI.LobbyGuildMainUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_btnSetting, m_emblem, m_textName, m_textID, m_textLevel, m_textMember, m_textNotice, m_sliderExp,
                   m_textExp, m_btnGuide, m_btnBenefit, m_btnShop, m_btnQuest, m_goQuestRedDot, m_btnDungeon,
                   m_btnRequest, m_btnLeave, m_textLeave, m_btnMemberTab, m_btnHistoryTab, m_memberList, m_historyList,
                   m_settingBubble);
}

}
