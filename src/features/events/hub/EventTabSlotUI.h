#pragma once

#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "screens/core/controls/OxButton.h"
#include "screens/core/lists/SlotList.h"

#include <optional>
#include <string>

namespace Tarnwick::UI {

// An event's tab in the hub.
class EventTabSlotUI : public engine::Component
{
public:
    struct Model
    {
        bool isFocus = false;
        std::int32_t eventID = 0;
        std::string iconName;
        std::string textKey;
        bool anyNoti = false;
        std::int32_t tabOrder = 0;
    };

    void SetMethod(std::function<void(std::int32_t eventID)> click) { m_onClick = std::move(click); }
    void UpdateView(const Model& model);
    void SetOff();
    // The icon without colour, for the time in which another event keeps the player busy.
    void ShowIcon(bool isOn) const;

private:
    ENGINE_DESCRIBES_PRIVATE(EventTabSlotUI);

    void OnCreated() override;

    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_button;
    engine::Ref<engine::Image> m_imgTab;
    engine::Ref<engine::Label> m_textTab;
    engine::Ref<engine::SceneObject> m_goActive;
    engine::Ref<engine::SceneObject> m_goRedDot;

    std::optional<Model> m_model;
    std::function<void(std::int32_t eventID)> m_onClick;
    engine::Subscription m_clicked;
};
ENGINE_RECORD(EventTabSlotUI);

class EventTabList : public SlotList<EventTabSlotUI::Model, EventTabSlotUI>
{
public:
    void InitList(std::function<void(std::int32_t eventID)> click) { m_onClick = std::move(click); }
    // Into the middle, so that its neighbours can be reached.
    void MoveToFocus();
    // Of all tabs but the one that has the focus.
    void SetTabBtnImageOnOff(bool isOn);

private:
    void SetUp(Widget& slot) override { slot.SetMethod(Relay(m_onClick)); }
    void Show(Widget& slot, const Entry& tab, std::int32_t) override;

    std::function<void(std::int32_t eventID)> m_onClick;
    bool m_isOn = true;
};
ENGINE_RECORD(EventTabList);

}
