/*
 * Draws the button of one event group and reports a press with the group's ID. UpdateView stores
 * the model the click handler reads, and SetOff clears it, so an emptied slot reports nothing.
 */
#include "lobby/home/side/EventGroupSlotUI.h"

#include "screens/widgets/WidgetParts.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(EventGroupSlotUI, "Tarnwick.UI.EventGroupSlotUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_button, m_imgGroup, m_textGroup, m_goRedDot);
}

void EventGroupSlotUI::OnCreated()
{
    // Both members are read at the press, so one subscription serves whatever the slot shows
    // later.
    m_clicked = m_button->Clicked().Subscribe([this] {
        if (m_model)
            CallIfSet(m_onClick, m_model->eventGroupID);
    });
}

void EventGroupSlotUI::UpdateView(const Model& model)
{
    m_model = model;
    Object().SetActive(true);
    SetIcon(m_imgGroup, AtlasTarget::ContentsIcon, model.iconName);
    m_textGroup->SetText(Translated(model.textKey));
    SetShown(m_goRedDot, model.anyNoti);
}

void EventGroupSlotUI::SetOff()
{
    m_model.reset();
    Object().SetActive(false);
}

}
