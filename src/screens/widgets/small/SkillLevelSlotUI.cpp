/*
 * Keeps a level number, shows it on the button and passes it to OnClickLevel at a click. The click
 * changes neither focus nor dimming; that is left to the owner.
 */
#include "screens/widgets/small/SkillLevelSlotUI.h"

#include "screens/widgets/WidgetParts.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(SkillLevelSlotUI, "Tarnwick.UI.SkillLevelSlotUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_btnLevel, m_dimmed, m_textLevel, m_objFocus);
}

void SkillLevelSlotUI::OnCreated()
{
    m_btnLevel->Clicked().Add(this, &SkillLevelSlotUI::OnClick);
}

void SkillLevelSlotUI::OnClick()
{
    // The level is read at the click, so a slot that was given another level reports the new one.
    CallIfSet(OnClickLevel, m_level);
}

void SkillLevelSlotUI::SetLevel(std::int32_t level)
{
    m_level = level;
    m_textLevel->SetText(std::to_string(level));
}

void SkillLevelSlotUI::SetActive(bool active)
{
    Object().SetActive(active);
}

void SkillLevelSlotUI::SetFocus(bool focused)
{
    SetShown(m_objFocus, focused);
}

void SkillLevelSlotUI::SetDimmed(bool dimmed)
{
    SetShown(m_dimmed, dimmed);
}

}
