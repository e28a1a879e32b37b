/*
 * Draws a row of day tabs. The list picks a tab's shape from its index and passes the day's model
 * on. The tab copies that model, so a later focus change can repaint the grounds without the list,
 * and a click reports the day shown at that moment.
 */
#include "features/events/quests/EventDailyQuestDayTabUI.h"

#include "screens/widgets/WidgetParts.h"
#include "user/convert/StringConvert.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(EventDailyQuestDayTabUI, "Tarnwick.UI.EventDailyQuestDayTabUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_button, m_grounds, m_textDay, m_goRedDot, m_goLock, m_goUnlocking);
}

ENGINE_DESCRIBE(EventDailyQuestDayTabList, "Tarnwick.UI.EventDailyQuestDayTabList")
{
    record.Base<ListAdapter>();
}

void EventDailyQuestDayTabUI::OnCreated()
{
    m_clicked = m_button->Clicked().Subscribe([this] { CallIfSet(m_onClick, std::int32_t(m_model.day)); });
}

void EventDailyQuestDayTabUI::UpdateView(Shape shape, const Model& tab)
{
    m_model = tab;
    Object().SetActive(true);
    Object().SetName("Day" + std::to_string(tab.day)); // for tests and scripts that press it
    for (const auto& [own, ground] : m_grounds)
        SetShown(ground, own == shape);
    m_textDay->SetText(StringConvert::SafeStringFormat(Translated("[UI_EVENT_NEWBIEQUEST_DAY_TEXT]"), tab.day));
    SetShown(m_goRedDot, tab.rewardable);
    SetShown(m_goLock, tab.locking);
    // Off first, then on: the object plays on being shown, so one left on by an earlier update
    // would not start again.
    SetShown(m_goUnlocking, false);
    SetShown(m_goUnlocking, tab.needUnlocking);
    ShowFocus(tab.isFocus);
}

void EventDailyQuestDayTabUI::ShowFocus(bool isFocus)
{
    m_model.isFocus = isFocus;
    // Focus outranks the lock: a locked day that is chosen still shows as Normal.
    for (const auto& [shape, ground] : m_grounds)
        ground->SetMode(isFocus           ? EUIDisplayState::Normal
                        : m_model.locking ? EUIDisplayState::NonCondition
                                          : EUIDisplayState::Disable);
}

void EventDailyQuestDayTabList::Show(EventDailyQuestDayTabUI& tab, const EventDailyQuestDayTabUI::Model& day,
                                     std::int32_t index)
{
    using enum EventDailyQuestDayTabUI::Shape;
    // The first place is tested before the last, so a lone tab gets Left; with 7 tabs, 0 is Left,
    // 1 to 5 are Center and 6 is Right.
    tab.UpdateView(index == 0 ? Left : index == Count() - 1 ? Right : Center, day);
    // Cleared in the list's own entry once the tab has its copy, so showing the entry again does
    // not replay the unlocking.
    At(index).needUnlocking = false;
}

}
