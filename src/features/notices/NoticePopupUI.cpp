/*
 * Runs the notice popup with its two tabs, the turning event banners and the foldable notices.
 * Opening picks a tab from the model, and ConvertToTab then stops the rotation, switches the pages
 * and fills the chosen one. The banners turn in a chain: ShowBanner starts a timed routine, which
 * calls Turn, which shows the next banner. All waiting turns hang on m_rotation, which is replaced
 * whenever the banner, the tab or the model changes.
 */
#include "engine/scene/ComponentRegister.h"
#include "features/account/CommunityButtons.h"
#include "features/notices/EventBannerSlotUI.h"
#include "features/notices/NoticePopupUIModel.h"
#include "features/notices/NoticeSlotUI.h"
#include "gamedesign/tables/GlobalRuleTable.h"
#include "kit/core/Well512.h"
#include "lobby/core/ScreenView.h"
#include "screens/widgets/WidgetParts.h"
#include "services/store/ILocalDB.h"
#include "user/rules/Design.h"
#include "user/state/IUserHandler.h"

#include <algorithm>

namespace Tarnwick::UI {

using CorvexSDK::Legacy::UI::OxButton;

void NoticePopupUIModel::Read(const IUserHandler& player)
{
    // The tab copies this list into its rows only when it is entered, so a later Read shows up
    // there at the next switch.
    ValidNotice = player.Local()->GetValidNotice();
}

// The banners of events, which take turns, and the administrator's notices.
class NoticePopupUI : public ScreenView<NoticePopupUIModel>
{
public:
    // The widgets of one tab. The hint for an empty page is left out of SetActiveAll, since it
    // depends on the content; ShowBanners and ShowNotices set it.
    struct TabGroup
    {
        void SetActiveAll(bool isActive) const
        {
            btn->SetMode(isActive ? EUIDisplayState::Normal : EUIDisplayState::Disable);
            SetShown(page, isActive);
        }

        engine::Ref<OxButton> btn;
        engine::Ref<engine::SceneObject> page;
        engine::Ref<engine::SceneObject> empty;
    };

private:
    ENGINE_DESCRIBES_PRIVATE(NoticePopupUI);

    void Bind() override
    {
        On(m_btnClose->Clicked(), &NoticePopupUIModel::TryClose);
        On(m_btnDimmed->Clicked(), &NoticePopupUIModel::TryClose);
        On(m_tabEvent.btn->Clicked(), [this] { ConvertToTab(ENoticeSubUI::Event); });
        On(m_tabNotice.btn->Clicked(), [this] { ConvertToTab(ENoticeSubUI::Normal); });
        On(m_btnPrevious->Clicked(), [this] { Turn(-1); });
        On(m_btnNext->Clicked(), [this] { Turn(1); });
        m_bannerList->OnShortCutMethod = [this](EShortCutEx target, std::int32_t value) {
            // The local pointer keeps the model, and with it the running function, alive if the
            // short cut closes this popup and m_model is let go.
            if (const std::shared_ptr<NoticePopupUIModel> model = m_model)
                model->OnShortcutEx(target, value, UIType());
        };
        m_noticeList->RegisterOpendNotice = [this](std::int32_t noticeID) {
            if (m_model != nullptr)
                m_model->SetOpendNotice(noticeID);
        };
    }

    void InitOpenState() override
    {
        m_model->SetRecentTimeOpenNotice();
        m_community->Open(m_model->ShowCommunity);
        // A value other than Normal leads to the events, so one of the two pages is open in any
        // case.
        ConvertToTab(m_model->InitSubUI == ENoticeSubUI::Normal ? ENoticeSubUI::Normal : ENoticeSubUI::Event);
        // Held locally for both calls: the first may lead to the model being released, and the
        // second still needs it.
        const std::shared_ptr<NoticePopupUIModel> model = m_model;
        model->OnRunContentsJoin();
        model->OnContentsJoin();
    }

    // Drops the waiting turn, which would otherwise go on after the popup has given up its model.
    void ReleaseModel() override { m_rotation.Replace(); }

    void ConvertToTab(ENoticeSubUI tab)
    {
        m_rotation.Replace();
        m_tabEvent.SetActiveAll(tab == ENoticeSubUI::Event);
        m_tabNotice.SetActiveAll(tab == ENoticeSubUI::Normal);
        if (tab == ENoticeSubUI::Event)
            ShowBanners();
        else
            ShowNotices();
    }

    // Events

    void ShowBanners()
    {
        // A target counts only until the banners are shown. Without this, going back to the
        // notices would unfold the same one again.
        m_model->InitTargetNoticeID = NoticeLobby::NoTarget;
        IUtilFunction::Rows<NoticeEventTable> banners;
        Design().TryFindAllValidNoticeEventTable(banners);
        // Stable, so banners of equal order keep the sequence in which the tables gave them.
        std::ranges::stable_sort(banners, {}, &NoticeEventTable::order);
        const auto count = static_cast<std::int32_t>(banners.size());
        SetShown(m_tabEvent.empty, count == 0);
        SetShown(m_btnPrevious, count > 1);
        SetShown(m_btnNext, count > 1);
        ShowFirst(m_dots, count);
        m_bannerList->UpdateModel({banners.begin(), banners.end()});
        // Several banners start at a random one, a single banner at 0. It jumps there without
        // scrolling, and an empty list shows none at all.
        if (count > 0)
            ShowBanner(count > 1 ? CorvexSDK::Well512::Random().Next(0, count) : 0, false);
    }

    // Every change of banner passes through here, by button, by time or on entering the tab, so
    // the index, the dots and the rotation stay in step.
    void ShowBanner(std::int32_t index, bool isSmooth)
    {
        m_idxEvent = index;
        m_bannerList->ScrollToIndex(index, isSmooth);
        for (std::size_t dot = 0; dot < m_filledDots.size(); ++dot)
            SetShown(m_filledDots[dot], dot == static_cast<std::size_t>(index));
        // Replaced before the new routine takes its token. A turn by hand thus drops the old wait,
        // and the new banner gets its full time.
        m_rotation.Replace();
        if (m_bannerList->Count() > 1)
            StartRoutine([this] { return TurnLater(m_rotation.Token()); });
    }

    // Without a time the banners stand still.
    engine::Task<> TurnLater(engine::CancellationToken token)
    {
        constexpr std::int32_t DefaultSeconds = 3;
        // Without the row a banner stays 3 seconds; a value of 0 or less ends the routine before
        // it waits.
        const GlobalRuleTable* rule = GlobalRuleTable::Find("NOTICE_EVENT_COOL_TIME");
        const std::int32_t seconds = rule != nullptr ? rule->value : DefaultSeconds;
        if (seconds <= 0)
            co_return;
        co_await engine::Seconds(seconds, token);
        // Leads back to ShowBanner, which starts the next wait; no loop is needed here.
        Turn(1);
    }

    void Turn(std::int32_t step)
    {
        // Adding count keeps the remainder from going negative. Of 5 banners, a step of -1 from 0
        // gives 4, and a step of 1 from 4 gives 0. The check for an empty list also prevents a
        // division by zero.
        if (const std::int32_t count = m_bannerList->Count(); count > 0)
            ShowBanner((m_idxEvent + step + count) % count, true);
    }

    // Notices

    void ShowNotices()
    {
        SetShown(m_tabNotice.empty, m_model->ValidNotice.empty());
        m_noticeList->ShowNotices(m_model->ValidNotice);
        const std::int32_t target = m_noticeList->IndexOf(
            [id = m_model->InitTargetNoticeID](const NormalNoticeInfo& notice) { return notice.ID == id; });
        // Comes after the list was filled, since filling folds all rows. Toggle also reports the
        // notice as opened, as a click would. A target that is no longer in the list leaves all
        // folded.
        if (target != -1)
            m_noticeList->Toggle(target);
    }

    engine::Ref<OxButton> m_btnClose;
    engine::Ref<OxButton> m_btnDimmed;
    TabGroup m_tabEvent;
    TabGroup m_tabNotice;
    engine::Ref<EventBannerSlotUIList> m_bannerList;
    engine::Ref<OxButton> m_btnPrevious;
    engine::Ref<OxButton> m_btnNext;
    std::vector<engine::Ref<engine::SceneObject>> m_dots;
    std::vector<engine::Ref<engine::SceneObject>> m_filledDots;
    engine::Ref<NoticeSlotUIList> m_noticeList;
    engine::Ref<CommunityButtons> m_community;

    // Position in the sorted list of banners, not an ID.
    std::int32_t m_idxEvent = 0;
    engine::CancellationSource m_rotation;
};
ENGINE_RECORD(NoticePopupUI);
ENGINE_RECORD(NoticePopupUI::TabGroup);

ENGINE_DESCRIBE(NoticePopupUI::TabGroup, "Tarnwick.UI.NoticePopupUI+TabGroup")
{
    ENGINE_MEMBERS(btn, page, empty);
}

ENGINE_DESCRIBE(NoticePopupUI, "Tarnwick.UI.NoticePopupUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_btnClose, m_btnDimmed, m_tabEvent, m_tabNotice, m_bannerList, m_btnPrevious, m_btnNext, m_dots,
                   m_filledDots, m_noticeList, m_community);
}

}
