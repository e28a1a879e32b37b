/*
 * Declares a day tab and the grid that holds the tabs. The day serves as the key: the grid takes
 * it from KeyOf, and UpdateFocusDay moves the focus by day without new models. A click travels
 * from the button to the tab's handler, which is a relay to the one given to InitList.
 */
#pragma once

#include "engine/ui/Label.h"
#include "screens/core/controls/ImageHolder.h"
#include "screens/core/controls/OxButton.h"
#include "screens/core/lists/TabGrid.h"

#include <functional>
#include <map>

namespace Tarnwick::UI {

// A day of an event.
class EventDailyQuestDayTabUI : public engine::Component
{
public:
    ENGINE_NESTED_ENUM(Shape, std::int32_t, "Tarnwick.UI.EventDailyQuestDayTabUI+Shape", None, Left, Center, Right);

    struct Model
    {
        bool isFocus = false;
        std::int32_t day = 0;
        bool rewardable = false;
        bool locking = false;       // it has not begun
        bool needUnlocking = false; // its lock opens before the player's eyes, once
    };

    void SetMethod(std::function<void(std::int32_t day)> click) { m_onClick = std::move(click); }
    void UpdateView(Shape shape, const Model& tab);
    void SetOff() { Object().SetActive(false); }
    void SetFocus() { ShowFocus(true); }
    void SetUnFocus() { ShowFocus(false); }

private:
    ENGINE_DESCRIBES_PRIVATE(EventDailyQuestDayTabUI);

    void OnCreated() override;
    void ShowFocus(bool isFocus);

    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_button;
    // One ground for a shape; UpdateView shows the one whose key matches and hides the others,
    // while ShowFocus sets the mode of them all.
    std::map<Shape, engine::Ref<CorvexSDK::Legacy::UI::ImageHolder>> m_grounds;
    engine::Ref<engine::Label> m_textDay;
    engine::Ref<engine::SceneObject> m_goRedDot;
    engine::Ref<engine::SceneObject> m_goLock;
    engine::Ref<engine::SceneObject> m_goUnlocking; // plays as soon as it is shown

    // A copy of the last model shown. The click reads its day, and ShowFocus reads its lock state
    // and keeps its focus up to date.
    Model m_model;
    std::function<void(std::int32_t day)> m_onClick;
    // Held by the tab because the subscribed handler captures this.
    engine::Subscription m_clicked;
};
ENGINE_RECORD(EventDailyQuestDayTabUI);

class EventDailyQuestDayTabList : public TabGrid<EventDailyQuestDayTabUI::Model, EventDailyQuestDayTabUI>
{
public:
    void InitList(std::function<void(std::int32_t day)> click) { m_onClick = std::move(click); }
    void UpdateFocusDay(std::int32_t day) { UpdateFocus(day); }

private:
    std::int32_t KeyOf(const EventDailyQuestDayTabUI::Model& tab) const override { return tab.day; }
    void SetUp(EventDailyQuestDayTabUI& tab) override { tab.SetMethod(Relay(m_onClick)); }
    void Show(EventDailyQuestDayTabUI& tab, const EventDailyQuestDayTabUI::Model& day, std::int32_t index) override;

    std::function<void(std::int32_t day)> m_onClick;
};
ENGINE_RECORD(EventDailyQuestDayTabList);

}
