/*
 * Draws the tabs of the event hub and reports presses on them. The list hands an entry to a slot,
 * which keeps a copy so that a later press can name its event and the icon can be redrawn. Whether
 * the icons have colour is held by the list and applied again when a slot is filled.
 */
#include "features/events/hub/EventTabSlotUI.h"

#include "screens/widgets/WidgetParts.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(EventTabSlotUI, "Tarnwick.UI.EventTabSlotUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_button, m_imgTab, m_textTab, m_goActive, m_goRedDot);
}

ENGINE_DESCRIBE(EventTabList, "Tarnwick.UI.EventTabList")
{
    record.Base<ListAdapter>();
}

void EventTabSlotUI::OnCreated()
{
    m_clicked = m_button->Clicked().Subscribe([this] {
        // An emptied slot has no model, so a press on it reports nothing.
        if (m_model)
            CallIfSet(m_onClick, std::int32_t(m_model->eventID));
    });
}

void EventTabSlotUI::UpdateView(const Model& model)
{
    m_model = model;
    Object().SetActive(true);
    Object().SetName("Tab" + std::to_string(model.eventID)); // for tests and scripts that press it
    ShowIcon(true);
    m_textTab->SetText(Translated(model.textKey));
    SetShown(m_goRedDot, model.anyNoti);
    SetShown(m_goActive, model.isFocus);
}

// Reads the model unchecked, so the slot must have been filled by UpdateView and not emptied
// since.
void EventTabSlotUI::ShowIcon(bool isOn) const
{
    SetIcon(m_imgTab, AtlasTarget::ContentsIcon, m_model->iconName + (isOn ? "" : "_off"));
}

void EventTabSlotUI::SetOff()
{
    m_model.reset();
    Object().SetActive(false);
}

void EventTabList::MoveToFocus()
{
    constexpr float Seconds = 0.2f;
    View().SmoothScrollTo(IndexOf(&EventTabSlotUI::Model::isFocus), Seconds, {.viewport = 0.5f, .point = 0.5f});
}

void EventTabList::SetTabBtnImageOnOff(bool isOn)
{
    m_isOn = isOn;
    ForEachShown([this](const Widget& slot, std::int32_t index) { slot.ShowIcon(m_isOn || At(index).isFocus); });
}

void EventTabList::Show(Widget& slot, const Entry& tab, std::int32_t)
{
    slot.UpdateView(tab);
    // UpdateView has just drawn the icon in colour, so the list's own state must be applied after
    // it.
    slot.ShowIcon(m_isOn || tab.isFocus);
}

}
