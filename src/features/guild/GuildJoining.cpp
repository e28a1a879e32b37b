/*
 * Connects the guild-joining screens to their models: the start screen, the popup of recommended
 * or found guilds, and the popup of guilds already asked. Both popups build on GuildListView,
 * which turns a vector of CGuildInfo into list entries that carry the model's functions. A slot
 * draws its buttons by asking those functions and sends clicks back through them. Each popup also
 * puts a refresh hook into its model when it opens; new data written into the model reaches the
 * rows once that hook is called.
 */
#include "engine/Clock.h"
#include "engine/Loop.h"
#include "engine/text/Utf16.h"
#include "engine/ui/InputField.h"
#include "features/guild/GuildLists.h"
#include "features/guild/GuildModels.h"
#include "features/guild/GuildSummaryUI.h"
#include "gamedesign/tables/EContentsType.h"
#include "gamedesign/tables/GlobalRuleTable.h"
#include "lobby/core/ScreenView.h"
#include "screens/core/PlayerTexts.h"
#include "screens/core/controls/OxButton.h"
#include "screens/core/lists/BaseGridScrollViewList.h"
#include "screens/widgets/WidgetParts.h"
#include "user/convert/StringConvert.h"
#include "user/rules/Design.h"

#include <algorithm>

namespace Tarnwick::UI {

using CorvexSDK::Legacy::UI::OxButton;
using Shared::CGuildInfo;
using Shared::EGuildJoinType;
using Shared::EGuildMemberClass;

// The ways into a guild.
class LobbyGuildMainStartUI : public ScreenView<LobbyGuildMainStartUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(LobbyGuildMainStartUI);

    void Bind() override
    {
        On(m_btnJoin->Clicked(), [this] { m_model->OnJoinBtnClick(); });
        On(m_btnCreate->Clicked(), [this] { m_model->OnCreateBtnClick(); });
        On(m_btnAutoJoin->Clicked(), [this] { m_model->OnAutoJoinBtnClick(); });
        On(m_btnJoinList->Clicked(), [this] { m_model->OnJoinListBtnClick(); });
        On(m_btnGuide->Clicked(), [this] { m_model->OnGuildGuideBtnClick(); });
    }

    void InitOpenState() override
    {
        m_model->OnRunExperienceContents(EContentsType::Guild);
        m_model->SwitchingLobbySide(ELobbySideSwitchingType::BothOn);
    }

    engine::Ref<OxButton> m_btnJoin;
    engine::Ref<OxButton> m_btnCreate;
    engine::Ref<OxButton> m_btnAutoJoin;
    engine::Ref<OxButton> m_btnJoinList;
    engine::Ref<OxButton> m_btnGuide;
};
ENGINE_RECORD(LobbyGuildMainStartUI);

ENGINE_DESCRIBE(LobbyGuildMainStartUI, "Tarnwick.UI.LobbyGuildMainStartUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_btnJoin, m_btnCreate, m_btnAutoJoin, m_btnJoinList, m_btnGuide);
}

// A guild that the player may ask, or has asked.
class LobbyGuildJoinListUISlot : public BaseScrollListSlotUI
{
private:
    ENGINE_DESCRIBES_PRIVATE(LobbyGuildJoinListUISlot);

    void OnCreated() override
    {
        // The handlers capture no entry. They look at m_entry when clicked, so these bindings go
        // on serving the slot whichever guild it shows.
        m_bindings.push_back(m_btnInfo->Clicked().Subscribe([this] { OnClickSlotCallback(); }));
        for (const engine::Ref<OxButton>& button : {m_btnFreeJoin, m_btnSignUp, m_btnRequested})
            m_bindings.push_back(button->Clicked().Subscribe([this] { OnClickJoin(); }));
    }

    // Decides by asking IsJoinGuild again, not by which of the three buttons was pressed. If guild
    // 7 was drawn as free to join but has been asked in the meantime, the click withdraws that
    // request instead of sending a second one.
    void OnClickJoin() const
    {
        // The copy shares ownership, which keeps data and guild, both pointing into the entry,
        // valid until the method ends.
        const Entry entry = m_entry; // the click may refill the list
        const auto* data = dynamic_cast<const CGuildInfoListData*>(entry.get());
        if (data == nullptr)
            return;
        const CGuildInfo& guild = data->guildInfo;
        if (data->IsJoinGuild(guild.GuildID))
            data->OnCancelJoinGuild(guild.GuildID, EGuildMemberClass::SendJoin);
        else
            data->OnJoinGuild(guild.GuildID, guild.JoinType);
    }

    // An entry of another type is refused before the base class sees it. The entry is then copied
    // into the base call, not moved, because data still points into it afterwards.
    bool ShowUI(Entry entry, SelectCallback callback, bool selected) override
    {
        const auto* data = dynamic_cast<const CGuildInfoListData*>(entry.get());
        if (data == nullptr || !BaseScrollListSlotUI::ShowUI(entry, std::move(callback), selected))
            return false;
        const CGuildInfo& guild = data->guildInfo;
        m_summary->Show(guild);
        const bool isRequested = data->IsJoinGuild(guild.GuildID);
        // At most one of the three buttons is shown, and a sent request outranks the join type. A
        // Free guild that has been asked shows m_btnRequested alone; after a withdrawal the next
        // ShowUI brings m_btnFreeJoin back. A join type other than Free or SignUp leaves all three
        // hidden until the guild is asked.
        SetShown(m_btnRequested, isRequested);
        SetShown(m_btnFreeJoin, !isRequested && guild.JoinType == EGuildJoinType::Free);
        SetShown(m_btnSignUp, !isRequested && guild.JoinType == EGuildJoinType::SignUp);
        return true;
    }

    engine::Ref<OxButton> m_btnInfo;
    engine::Ref<GuildSummaryUI> m_summary;
    engine::Ref<OxButton> m_btnFreeJoin;
    engine::Ref<OxButton> m_btnSignUp;
    engine::Ref<OxButton> m_btnRequested;

    std::vector<engine::Subscription> m_bindings;
};
ENGINE_RECORD(LobbyGuildJoinListUISlot);

ENGINE_DESCRIBE(LobbyGuildJoinListUISlot, "Tarnwick.UI.LobbyGuildJoinListUISlot")
{
    record.Base<BaseScrollListSlotUI>();
    ENGINE_MEMBERS(m_btnInfo, m_summary, m_btnFreeJoin, m_btnSignUp, m_btnRequested);
}

// A popup with a list of guilds.
class GuildListPopup : public UIBase
{
protected:
    engine::Ref<OxButton> m_btnClose;
    engine::Ref<OxButton> m_btnDimmed;
    engine::Ref<BaseGridScrollViewList> m_guildList;
    engine::Ref<engine::SceneObject> m_goEmpty;

private:
    ENGINE_DESCRIBES_PRIVATE(GuildListPopup);
};
ENGINE_RECORD(GuildListPopup);

ENGINE_DESCRIBE(GuildListPopup, "Tarnwick.UI.GuildListPopup")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_btnClose, m_btnDimmed, m_guildList, m_goEmpty);
}

// Works with any model that has TryClose, OnTargetGuildInfoRequest and the three join functions.
// The using lines are needed because a template does not find unqualified names in a base that
// depends on its parameter.
template <class Model>
class GuildListView : public ScreenView<Model, GuildListPopup>
{
protected:
    using View = ScreenView<Model, GuildListPopup>;
    using View::m_btnClose;
    using View::m_btnDimmed;
    using View::m_goEmpty;
    using View::m_guildList;
    using View::m_model;

    void Bind() override
    {
        this->On(m_btnClose->Clicked(), &Model::TryClose);
        this->On(m_btnDimmed->Clicked(), &Model::TryClose);
        // The callback stays with the list, so it checks both that a model is there and that the
        // entry is a guild before asking for details.
        m_guildList->SetSelectCallback([this](const BaseScrollListSlotUI::Entry& entry) {
            const auto* data = dynamic_cast<const CGuildInfoListData*>(entry.get());
            if (m_model != nullptr && data != nullptr)
                m_model->OnTargetGuildInfoRequest(data->guildInfo.GuildID);
        });
    }

    void ShowGuilds(const std::vector<CGuildInfo>& guilds)
    {
        // Each entry takes its own copy of the guild and of the model's functions. Changing the
        // model's vector later leaves the rows as they are until this runs again. The functions
        // must be set by then, since slots call them unchecked and an empty std::function throws.
        std::vector<BaseScrollListSlotUI::Entry> entries;
        for (const CGuildInfo& guild : guilds)
            entries.push_back(std::make_shared<CGuildInfoListData>(guild, m_model->IsJoinGuild, m_model->OnJoinGuild,
                                                                   m_model->OnCancelJoinGuild));
        // Both visibility lines come before SetItems: it is handed the vector by move, after which
        // empty() would say nothing reliable.
        SetShown(m_goEmpty, entries.empty());
        SetShown(m_guildList, !entries.empty());
        m_guildList->SetItems(std::move(entries));
    }
};

// Guilds that the server recommends, and a search among all.
class LobbyGuildJoinPopupUI : public GuildListView<LobbyGuildJoinPopupUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(LobbyGuildJoinPopupUI);

    void Bind() override
    {
        // This override replaces the base version, so without this call the close buttons and the
        // selection of a guild would stay unbound.
        GuildListView::Bind();
        On(m_inputSearch->Changed(),
           [this](const std::string& text) { m_inputSearch->SetTextQuietly(CleanName(text)); });
        On(m_btnSearch->Clicked(), &LobbyGuildJoinPopupUI::OnSearch);
        On(m_btnRefresh->Clicked(), [this] {
            // The clock decides here, whatever the button looks like. With m_refreshTime at 100, a
            // click at 99.5 does nothing and one at 100 asks for a new list.
            if (m_refreshTime <= engine::Time::Real())
                m_model->OnRefreshList();
        });
    }

    void InitOpenState() override
    {
        m_model->RefereshUI = [this](bool isSearch) { Refresh(isSearch); };
        m_inputSearch->SetTextQuietly("");
        ShowGuilds(m_model->RecommendedGuildInfos);
        m_guildList->MoveScrollTo(0, false);
        // The wait from an earlier opening may still be running, so the countdown is taken up
        // again. If it is over, the loop is skipped and the button is enabled at once.
        StartRoutine([this] { return CoolDown(OpeningToken()); });
    }

    // With isSearch true only the rows are redrawn; the typed word and the wait stay.
    // OnRefreshJoinList passes true for this reason as well, although nothing was searched.
    void Refresh(bool isSearch)
    {
        ShowGuilds(m_model->RecommendedGuildInfos);
        if (isSearch)
            return;
        // The rule's value is added as seconds: at 500 with a value of 10, the next refresh is
        // possible from 510 on.
        m_refreshTime = engine::Time::Real() + Design().GetGlobalRuleValue(EGlobalRuleID::GUILD_RECOMMAND_COOLTIME);
        m_inputSearch->SetTextQuietly("");
        StartRoutine([this] { return CoolDown(OpeningToken()); });
    }

    void OnSearch()
    {
        constexpr std::size_t ShortestName = 2;
        const std::string word = m_inputSearch->Text();
        if (word.empty())
            return;
        // Counts UTF-16 units, not the bytes that size() would give. One Hangul syllable takes
        // three bytes in UTF-8 but is a single unit, so it is refused as too short.
        if (engine::Utf16Length(word) < ShortestName)
            m_model->PopupToastLocal("[UI_GUILD_TOASTPOPUP_NAME_LENGTH_TEXT]");
        else
            m_model->OnSearchGuild(word);
    }

    // Until others may be recommended.
    engine::Task<> CoolDown(engine::CancellationToken token)
    {
        m_btnRefresh->SetMode(EUIDisplayState::Disable);
        // The remaining time is worked out anew each frame, so a countdown already running follows
        // m_refreshTime when that is moved. It ends at zero or below, and the button is given back
        // after that.
        for (double left; (left = m_refreshTime - engine::Time::Real()) > 0;) {
            m_textRefresh->SetText(StringConvert::BuildTimeText(static_cast<float>(left)));
            co_await engine::NextFrame(token);
        }
        m_btnRefresh->SetMode(EUIDisplayState::Normal);
        m_textRefresh->SetText(Translated("[UI_GUILD_POPUP_BTN_JOIN_RECOMMEND_REFRESH_TEXT]"));
    }

    engine::Ref<engine::InputField> m_inputSearch;
    engine::Ref<OxButton> m_btnSearch;
    engine::Ref<OxButton> m_btnRefresh;
    engine::Ref<engine::Label> m_textRefresh;

    // Starting at 0 means that the first opening has no wait.
    double m_refreshTime = 0; // in real seconds; runs on while the popup is closed
};
ENGINE_RECORD(LobbyGuildJoinPopupUI);

ENGINE_DESCRIBE(LobbyGuildJoinPopupUI, "Tarnwick.UI.LobbyGuildJoinPopupUI")
{
    // Names GuildListPopup, where the shared buttons and the list are described; the GuildListView
    // template in between describes no members of its own.
    record.Base<GuildListPopup>();
    ENGINE_MEMBERS(m_inputSearch, m_btnSearch, m_btnRefresh, m_textRefresh);
}

// Guilds that the player has asked, also those whose request he has withdrawn since the popup opened.
class LobbyGuildJoinListPopupUI : public GuildListView<LobbyGuildJoinListPopupUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(LobbyGuildJoinListPopupUI);

    void Bind() override
    {
        GuildListView::Bind();
        On(m_btnAllCancel->Clicked(), [this] {
            if (!m_model->SendedJoinGuildInfos.empty())
                m_model->OnAllCancelJoinGuild();
        });
    }

    void InitOpenState() override
    {
        m_model->RefereshUI = [this] { Refresh(); };
        Refresh();
    }

    void Refresh()
    {
        // A withdrawn guild is not taken out of the vector here. Its row stays and changes its
        // button, because the slot asks IsJoinGuild again, and the cancel-all button goes by the
        // vector, not by open requests.
        ShowGuilds(m_model->SendedJoinGuildInfos);
        m_btnAllCancel->SetMode(m_model->SendedJoinGuildInfos.empty() ? EUIDisplayState::Disable
                                                                      : EUIDisplayState::Normal);
        m_guildList->MoveScrollTo(0, false);
    }

    engine::Ref<OxButton> m_btnAllCancel;
};
ENGINE_RECORD(LobbyGuildJoinListPopupUI);

ENGINE_DESCRIBE(LobbyGuildJoinListPopupUI, "Tarnwick.UI.LobbyGuildJoinListPopupUI")
{
    record.Base<GuildListPopup>();
    ENGINE_MEMBERS(m_btnAllCancel);
}

}
