/*
 * Runs the page of a daily quest event. The chosen day, m_focusDay, decides which tab is lit,
 * which quest fills the headline slot and which ones go to the list. Opening, choosing a tab and
 * the passing of a start or close time all end in SetFocusDayList, which reads the event anew,
 * while SetTab rebuilds the tabs only for opening and for time changes. Clicks leave through the
 * functions that the model holds.
 */
#include "engine/scene/ComponentRegister.h"
#include "engine/text/Format.h"
#include "features/events/quests/EventDailyQuestDayTabUI.h"
#include "features/events/quests/EventDailyQuestSlotUIListCategory.h"
#include "features/events/quests/EventDailyQuestUIModel.h"
#include "features/quests/RewardSlots.h"
#include "gamedesign/tables/QuestTable.h"
#include "screens/widgets/WidgetParts.h"
#include "screens/widgets/items/ItemClicks.h"
#include "services/store/ILocalDB.h"
#include "user/convert/StringConvert.h"
#include "user/rules/ClockWait.h"
#include "user/rules/DateTimeHelper.h"
#include "user/state/IUserHandler.h"

#include <algorithm>

namespace Tarnwick::UI {

using engine::DateTime;

// Binds the two view-time calls to the player's local store, so that the view can use them without
// knowing the player.
void EventDailyQuestUIModel::Read(const IUserHandler& player)
{
    GetLastViewTimeEventDailyQuest = std::bind_front(&ILocalDB::GetLastViewTimeEventDailyQuest, player.Local());
    RegisterLastViewTimeEventDailyQuest =
        std::bind_front(&ILocalDB::RegisterLastViewTimeEventDailyQuest, player.Local());
}

// A tab for each day, the headline quest of the chosen one, and its other quests. What a day has in store can be seen
// before it begins.
class EventDailyQuestUI : public EventPageView<EventDailyQuestUIModel>
{
public:
    // The headline quest. It has no button: a touch of its reward claims it.
    struct QuestPos0Slot
    {
        engine::Ref<engine::Label> textDay;
        engine::Ref<engine::Label> textProgress;
        engine::Ref<engine::Slider> sliderProgress;
        std::vector<engine::Ref<ItemSlotUI>> rewardSlotUI;

        void UpdateView(const QuestTable& row, const UserEachQuestData& quest) const;
    };

private:
    ENGINE_DESCRIBES_PRIVATE(EventDailyQuestUI);

    void Bind() override
    {
        On(m_btnOpenPos0RewardList->Clicked(), [this] { m_model->onOpenPos0RewardList(m_model->Event().EventID()); });
        tabScrollView->InitList([this](std::int32_t day) { TryChangeTab(day); });
        scrollView->InitList(
            [this](const UserEachQuestData& quest) {
                // The local copy keeps the model alive through the call, even if the handler leads
                // to m_model being replaced.
                if (const auto model = m_model)
                    model->onQuestSlot(quest);
            },
            ItemClicksOf(*this, m_model));
        for (const auto& slot : m_pos0Slot.rewardSlotUI)
            slot->SetMethod([this](const CellClickData& click) { OnClickItemPos0(click); });
    }

    void InitOpenState() override
    {
        // Any other refresh type keeps the day already chosen. The day must be settled here, as
        // SetTab and SetFocusDayList both read it.
        if (m_model->RefreshType == EEventType::None)
            m_focusDay = LatestOpenDay();
        SetTab();
        SetFocusDayList();
        StartRoutine([this] { return FollowTime(OpeningToken()); });
    }

    // The day must be in dayGroupList, as at does not accept a missing key; SetFocusDayList makes
    // sure of that through FocusedDay.
    bool IsLocked(std::int32_t day) const
    {
        return DateTimeHelper::Now() < m_model->Event().dayGroupList.at(day).startTime;
    }
    const EachEventDailyQuestGroup* FocusedDay() const
    {
        const auto& days = m_model->Event().dayGroupList;
        const auto day = days.find(m_focusDay);
        return day != days.end() ? &day->second : nullptr;
    }

    // The highest day that has begun, or 1 when none has. With days 1 to 3 begun and day 4
    // starting tomorrow it gives 3. It looks at the whole map, so the order of the entries does
    // not matter.
    std::int32_t LatestOpenDay() const
    {
        std::int32_t latest = 1;
        for (const auto& [day, group] : m_model->Event().dayGroupList) {
            if (group.startTime < DateTimeHelper::Now())
                latest = std::max(latest, day);
        }
        return latest;
    }

    // The last view date is read before it is renewed, because the tabs need the old one. With a
    // last view on the 3rd and a day that begins on the 4th, the first call after that start sets
    // needUnlocking, as the 3rd is before the 4th. Once the renewed date is read back, the 4th is
    // not before the 4th, and the lock does not open again.
    void SetTab()
    {
        const EventDailyQuestUserInfo& event = m_model->Event();
        const DateTime lastView = m_model->GetLastViewTimeEventDailyQuest(event.EventID()).Date();
        if (lastView < DateTimeHelper::Now().Date()) // only the date counts
            m_model->RegisterLastViewTimeEventDailyQuest(event.EventID(), DateTimeHelper::Now());
        std::vector<EventDailyQuestDayTabUI::Model> tabs;
        for (const auto& [day, group] : event.dayGroupList) {
            const bool isLocked = IsLocked(day);
            tabs.push_back({.isFocus = day == m_focusDay,
                            .day = day,
                            .rewardable = event.CheckAnyRewardable(day),
                            .locking = isLocked,
                            .needUnlocking = !isLocked && lastView < group.startTime.Date()});
        }
        std::ranges::stable_sort(tabs, {}, &EventDailyQuestDayTabUI::Model::day);
        tabScrollView->UpdateModel(std::move(tabs));
    }

    // A press is ignored without a model, for the day already chosen and for a day the event does
    // not have. The tabs keep their models and only the focus moves, so the last view time is left
    // alone.
    void TryChangeTab(std::int32_t day)
    {
        if (m_model == nullptr || day == m_focusDay || !m_model->Event().dayGroupList.contains(day))
            return;
        m_focusDay = day;
        tabScrollView->UpdateFocusDay(day);
        SetFocusDayList();
    }

    // Once the event has closed, what was not reached has expired.
    void SetFocusDayList()
    {
        const EachEventDailyQuestGroup* day = FocusedDay();
        if (day == nullptr)
            return;
        const EventDailyQuestUserInfo& event = m_model->Event();
        const bool isClosed = event.UserEventData().closeTime < DateTimeHelper::Now();
        std::vector<UserEachQuestData> inPlay;
        std::vector<UserEachQuestData> expired;
        // Place 0 is the headline quest and goes to its own slot, the rest to the list. While the
        // event is open these all count as in play. After it closes, those in state none are
        // dropped and a proceeding one short of its goal is expired: 3 of 5 is expired, 5 of 5
        // stays with those in play.
        for (const auto& [place, questID] : day->list) {
            const auto row = event.questList.find(questID);
            const auto quest = event.questUserDataList.find(questID);
            if (row == event.questList.end() || quest == event.questUserDataList.end())
                continue;
            const UserEachQuestData& data = quest->second;
            if (place == 0)
                m_pos0Slot.UpdateView(*row->second, data);
            else if (!isClosed)
                inPlay.push_back(data);
            else if (data.state != EQuestEachState::none)
                (data.state == EQuestEachState::proceeding && data.nowValue < row->second->goalCount ? expired : inPlay)
                    .push_back(data);
        }
        scrollView->UpdateModel(std::move(inPlay), std::move(expired), IsLocked(m_focusDay));
    }

    // Days begin, and the event closes, while the player looks on.
    engine::Task<> FollowTime(engine::CancellationToken token)
    {
        for (;;) {
            std::vector<DateTime> changes{m_model->Event().UserEventData().closeTime};
            for (const auto& [day, group] : m_model->Event().dayGroupList)
                changes.push_back(group.startTime);
            // Times already past are dropped, and the routine ends when none remain. With days
            // still to begin on the 5th and 6th and a close on the 8th, it refreshes after each of
            // the three and then finds the list empty. That return also keeps min from being asked
            // about an empty list.
            std::erase_if(changes, [](DateTime time) { return time < DateTimeHelper::Now(); });
            if (changes.empty())
                co_return;
            co_await UntilPast(std::ranges::min(changes), token);
            SetTab();
            SetFocusDayList();
        }
    }

    // Goes to onQuestSlot when the goal is reached and the quest is not yet complete, and
    // otherwise treats the touch as a plain item click. At 5 of 5 and proceeding it takes the
    // first path; at 3 of 5, or once complete, the second. A quest in state none, or one without a
    // row or user data, does nothing.
    void OnClickItemPos0(const CellClickData& click)
    {
        const std::shared_ptr<EventDailyQuestUIModel> model = m_model;
        const EachEventDailyQuestGroup* day = model != nullptr ? FocusedDay() : nullptr;
        if (day == nullptr)
            return;
        const EventDailyQuestUserInfo& event = model->Event();
        const auto row = event.questList.find(day->Pos0QuestID());
        const auto quest = event.questUserDataList.find(day->Pos0QuestID());
        if (row == event.questList.end() || quest == event.questUserDataList.end() ||
            quest->second.state == EQuestEachState::none)
            return;
        if (quest->second.state != EQuestEachState::complete && quest->second.nowValue >= row->second->goalCount)
            model->onQuestSlot(quest->second);
        else
            model->OnClickItemCell(click, SortingOrderOf(Object()));
    }

    QuestPos0Slot m_pos0Slot;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnOpenPos0RewardList;
    engine::Ref<EventDailyQuestSlotUIListCategory> scrollView;
    engine::Ref<EventDailyQuestDayTabList> tabScrollView;

    std::int32_t m_focusDay = 1;
};
ENGINE_RECORD(EventDailyQuestUI);
ENGINE_RECORD(EventDailyQuestUI::QuestPos0Slot);

void EventDailyQuestUI::QuestPos0Slot::UpdateView(const QuestTable& row, const UserEachQuestData& quest) const
{
    textDay->SetText(StringConvert::BuildGuideQuestText(Translated(row.description), row.conditionType,
                                                        row.conditionValue, row.goalCount));
    // Progress beyond the goal is capped: 7 of 5 reads 5/5 and fills the slider.
    const std::int64_t value = std::min<std::int64_t>(quest.nowValue, row.goalCount);
    sliderProgress->SetRange(0, static_cast<float>(row.goalCount));
    sliderProgress->SetValue(static_cast<float>(value));
    textProgress->SetText(engine::Format("{0}/{1}", value, row.goalCount));

    ShowReward(rewardSlotUI, row.rewardID);
    const bool isComplete = quest.state == EQuestEachState::complete;
    // The two marks exclude each other: a complete quest gets the first, a reached goal that is
    // not yet complete the second.
    for (const auto& slot : rewardSlotUI) {
        slot->AddOnCompleted(isComplete);
        slot->AddOnRewardable(!isComplete && quest.nowValue >= row.goalCount);
    }
}

ENGINE_DESCRIBE(EventDailyQuestUI::QuestPos0Slot, "Tarnwick.UI.EventDailyQuestUI+QuestPos0Slot")
{
    ENGINE_MEMBERS(textDay, textProgress, sliderProgress, rewardSlotUI);
}

ENGINE_DESCRIBE(EventDailyQuestUI, "Tarnwick.UI.EventDailyQuestUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_pos0Slot, m_btnOpenPos0RewardList, scrollView, tabScrollView);
}

}
