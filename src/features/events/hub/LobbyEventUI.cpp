/*
 * Runs the event hub: a row of tabs, a header with a countdown, and the embedded page of the
 * focused event. Read fetches the events into the model, and Refresh then calls back into the
 * view, which redraws through Draw. Draw decides between leaving the hub, moving the focus,
 * renewing the page and renewing just the tabs. The focused ID lives in the view, the page's model
 * in the hub's model, and ShowPage and ClosePage keep that model in step with the page on screen.
 * Pages reach the tabs through callbacks that are set before they open.
 */
#include "engine/scene/Template.h"
#include "features/events/core/EventPeriod.h"
#include "features/events/hub/EventTabSlotUI.h"
#include "features/events/hub/LobbyEventUIModel.h"
#include "lobby/core/ScreenView.h"
#include "resources/ITemplateHandler.h"
#include "resources/ResourceHandler.h"
#include "screens/widgets/WidgetParts.h"
#include "services/store/ILocalDB.h"
#include "user/rules/ClockWait.h"
#include "user/state/IUserHandler.h"

#include <algorithm>
#include <map>

namespace Tarnwick::UI {

using CorvexSDK::Legacy::UI::OxButton;

void LobbyEventUIModel::Read(const IUserHandler& player)
{
    EventInfoList events = GetEvents(EventGroupID);
    // Must compare before the old list is overwritten. If the hub held events 5 and 7 and now gets
    // just 7, this turns true. The flag is joined with its earlier value, so an end found by one
    // read is not lost in the next before the view has looked.
    AnyEnded = AnyEnded || std::ranges::any_of(UserEventInfo,
                                               [&events](const auto& event) { return !events.contains(event.first); });
    UserEventInfo = std::move(events);
    GetRelayShopOpen = std::bind_front(&ILocalDB::GetRelayShopOpen, player.Local());
    CompleteRelayShopOpen = std::bind_front(&ILocalDB::CompleteRelayShopOpen, player.Local());
}

void LobbyEventUIModel::Refresh(const IUserHandler& player, EEventType changed)
{
    Read(player);
    // Set while a view shows this model; without one, the new data simply waits in the model.
    CallIfSet(ForceUpdate, changed);
}

EEventType LobbyEventUIModel::FocusEventType() const
{
    return focusEventUIModel != nullptr ? focusEventUIModel->eventInfo->EventType() : EEventType::None;
}

void LobbyEventUIModel::OnOffersChanged(const IUserHandler& player)
{
    const EEventType type = FocusEventType();
    if (type == EEventType::CurrencyShop || type == EEventType::RelayShop || type == EEventType::EventPass)
        Refresh(player, type);
}

void LobbyEventUIModel::OnOfferBought(const IUserHandler& player, std::int32_t, const PureItemList&)
{
    if (const EEventType type = FocusEventType(); type == EEventType::CurrencyShop || type == EEventType::EventPass)
        Refresh(player, type);
}

class LobbyEventUI : public ScreenView<LobbyEventUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(LobbyEventUI);

    using EventInfo = std::shared_ptr<const EventUserInfo>;

    void Bind() override
    {
        On(m_btnClose->Clicked(), &LobbyEventUIModel::TryClose);
        On(m_btnIntroduce->Clicked(), [this] { m_model->OpenIntroduce(FocusedEvent()->IntroduceID()); });
        m_tabs->InitList([this](std::int32_t eventID) { TryChangeTab(eventID); });
    }

    void InitClear() override
    {
        // Comes first, while the model is still there, so that its page can be dropped with the
        // view's. The focus of -1 below makes the next Draw choose an event afresh.
        ClosePage();
        m_remainTime.Cancel();
        m_nextEnd.Cancel();
        SetShown(m_btnIntroduce, false);
        m_focusEventID = -1;
    }

    // Without events the hub leads back at once: this view is then closed already.
    void InitOpenState() override
    {
        // Both callbacks capture the view, so ReleaseModel has to take them away again.
        m_model->ForceUpdate = [this](EEventType changed) { Refresh(changed); };
        m_model->SetTab = [this] { SetTab(); };
        m_model->OnRunExperienceContents(EContentsType::Event);
        m_model->TellUnsettledEvents();
        Draw(EEventType::None);
    }

    void ReleaseModel() override
    {
        InitClear();
        m_model->ForceUpdate = nullptr;
        m_model->SetTab = nullptr;
    }

    // Needs a focus that is in the list. Draw sees to that by moving the focus when its event is
    // gone.
    const EventInfo& FocusedEvent() const { return m_model->UserEventInfo.at(m_focusEventID); }

    void Refresh(EEventType changed)
    {
        // The flag is cleared before the call, so one end is told once even if the call leads back
        // here.
        if (std::exchange(m_model->AnyEnded, false))
            m_model->OnEndEventNoriRefresh();
        Draw(changed);
    }

    void Draw(EEventType changed)
    {
        // Has to come first: the code below takes the earliest end and the front of the list, and
        // neither exists when it is empty.
        if (m_model->UserEventInfo.empty())
            return m_model->Leave();
        CheckNeedRefreshTime();
        // A focus of -1 or of an ended event moves to the first event and opens its page.
        // Otherwise a named change renews the header and page, while None renews the tabs alone.
        if (!m_model->UserEventInfo.contains(m_focusEventID))
            SetFocusEvent(m_model->UserEventInfo.front().first);
        else if (changed != EEventType::None)
            ShowFocus(changed);
        else
            SetTab();
    }

    void TryChangeTab(std::int32_t eventID)
    {
        if (eventID != m_focusEventID && m_model->UserEventInfo.contains(eventID))
            SetFocusEvent(eventID);
    }

    void SetFocusEvent(std::int32_t eventID)
    {
        m_focusEventID = eventID;
        // Done before the tabs are drawn: SetTab reads the open relay shops again, and the mark
        // for this one should be gone by then.
        if (m_model->GetRelayShopOpen().contains(eventID))
            m_model->CompleteRelayShopOpen(eventID);
        ShowFocus(EEventType::None);
    }

    // The page comes last: one that cannot be shown leaves the hub.
    void ShowFocus(EEventType changed)
    {
        // The tabs come before the scrolling, which looks for the entry that has the focus. A
        // refresh does not scroll, so the player's place in the row is kept.
        SetTab();
        if (changed == EEventType::None)
            m_tabs->MoveToFocus();
        ShowHeader();
        ShowPage(changed);
    }

    void SetTab()
    {
        const auto openShops = m_model->GetRelayShopOpen();
        std::vector<EventTabSlotUI::Model> tabs;
        for (const auto& [eventID, event] : m_model->UserEventInfo) {
            if (event->EventType() != EEventType::NormalRoulette)
                tabs.push_back({eventID == m_focusEventID, eventID, event->IconName(), event->TabTextKey(),
                                event->TabNoti() || openShops.contains(eventID), event->TabOrder()});
        }
        // Stable, so that events of equal order keep their order in the list: with orders 2, 1, 1
        // the second comes first, then the third, then the first.
        std::ranges::stable_sort(tabs, {}, &EventTabSlotUI::Model::tabOrder);
        m_tabs->UpdateModel(std::move(tabs));
    }

    void ShowHeader()
    {
        const EventUserInfo& event = *FocusedEvent();
        if (!event.ImageName().empty())
            SetIcon(m_imgBanner, AtlasTarget::ContentsIcon, event.ImageName());
        m_textTitle->SetText(Translated(event.NameTextKey()));
        SetShown(m_btnIntroduce, event.IntroduceID() > 0);
        // Ends the countdown of the previous header, which would otherwise go on writing into the
        // same label.
        m_remainTime.Replace();
        StartRoutine([&] {
            return CountDownPeriod({event.UserEventData().closeTime, event.UserEventData().endTime}, EventPhrases,
                                   m_textRemainTime, m_remainTime.Token());
        });
    }

    void ShowPage(EEventType changed)
    {
        const std::shared_ptr<EventPageModelBase> shown = m_model->focusEventUIModel;
        // A page that can update itself keeps its model and is handed the new event data first.
        // One without that callback gets a new model from MakePage below. The local pointer keeps
        // the model alive during the callback, even if the hub lets go of it.
        if (changed != EEventType::None && shown != nullptr && shown->UpdateEventUserInfo) {
            shown->eventInfo = FocusedEvent();
            return CallIfSet(shown->UpdateEventUserInfo);
        }
        const std::shared_ptr<EventPageModelBase> page = m_model->MakePage(FocusedEvent(), changed);
        EmbeddedViewBase* view = page != nullptr ? PageOf(*page) : nullptr;
        // A view that is already shown stays open and receives the new model through Open. A
        // different view, or none, closes the old page first.
        if (view != m_page.Get())
            ClosePage();
        if (view == nullptr)
            return;
        // The callbacks, m_page and focusEventUIModel are all set before Open, so the page can use
        // the tabs, and FocusEventType answers for it, while it opens.
        page->SetTab = [this] { SetTab(); };
        page->CallbackTabBtnImageOnOff = [this](bool isOn) { m_tabs->SetTabBtnImageOnOff(isOn); };
        m_page = view;
        m_model->focusEventUIModel = page;
        // The bars are switched for a newly focused event, not when the same page is refreshed.
        if (changed == EEventType::None) {
            SetShown(m_goTopBarRoom, page->Bars() == ELobbySideSwitchingType::TopOn);
            m_model->TrySwitchingLobbySide(page->Bars());
        }
        view->Open(page);
    }

    void ClosePage()
    {
        if (m_page)
            m_page->Close();
        m_page = nullptr;
        // The model may be missing here, since InitClear can run without one.
        if (m_model != nullptr)
            m_model->focusEventUIModel = nullptr;
        // The closed page may have taken the colour from the tabs, so it is given back here.
        m_tabs->SetTabBtnImageOnOff(true);
    }

    EmbeddedViewBase* PageOf(const EventPageModelBase& model)
    {
        // The lookup creates an empty entry for a new event. The view is made on first use and
        // then kept; if its template is not found the entry stays empty, and the next call tries
        // again.
        engine::Ref<EmbeddedViewBase>& page = m_pages[m_focusEventID];
        if (!page) {
            if (const auto authored = ResourceHandler::Instance()->Template().FindTemplate(model.TemplateName()))
                page = authored->Instantiate(m_pageRoot.Get()).GetComponent<EmbeddedViewBase>();
        }
        return page.Get();
    }

    // When an event ends while the player looks on.
    void CheckNeedRefreshTime()
    {
        const auto ends = m_model->UserEventInfo | std::views::transform([](const auto& event) {
                              return event.second->UserEventData().endTime;
                          });
        // Just the earliest end is awaited: of ends at 100 and 160 it waits for 100. Each Draw of
        // a list with events replaces the wait, so 160 gets its turn once the first event has left
        // the list.
        m_nextEnd.Replace();
        StartRoutine(
            [&] { return CallWhenPast(std::ranges::min(ends), [this] { m_model->OnEventEnd(); }, m_nextEnd.Token()); });
    }

    engine::Ref<OxButton> m_btnClose;
    engine::Ref<OxButton> m_btnIntroduce;
    engine::Ref<engine::SceneObject> m_goTopBarRoom;
    engine::Ref<EventTabList> m_tabs;
    engine::Ref<engine::SceneObject> m_pageRoot;
    engine::Ref<engine::Label> m_textTitle;
    engine::Ref<engine::Label> m_textRemainTime;
    engine::Ref<engine::Image> m_imgBanner;

    std::map<std::int32_t, engine::Ref<EmbeddedViewBase>> m_pages; // by event ID, kept for later openings
    engine::Ref<EmbeddedViewBase> m_page;                          // the one that is shown
    std::int32_t m_focusEventID = -1;
    engine::CancellationSource m_remainTime;
    engine::CancellationSource m_nextEnd;
};
ENGINE_RECORD(LobbyEventUI);

ENGINE_DESCRIBE(LobbyEventUI, "Tarnwick.UI.LobbyEventUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_btnClose, m_btnIntroduce, m_goTopBarRoom, m_tabs, m_pageRoot, m_textTitle, m_textRemainTime,
                   m_imgBanner);
}

}
