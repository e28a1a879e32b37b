/*
 * Fills one entry of a list of level bonuses, which CharacterDetailStatusSlotUIList passes to
 * UpdateViews. The stars come from the level that gives the bonus, not from the level that the
 * character has; that one only decides the dimming.
 */
#include "screens/widgets/characters/CharacterDetailStatusSlotUI.h"

#include "screens/widgets/WidgetParts.h"
#include "user/convert/StringConvert.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(CharacterDetailStatusSlotUI, "Tarnwick.UI.CharacterDetailStatusSlotUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_textUnlock, m_textDescription, m_gradeGroupSlotUI, m_goDimmed, m_goEmphasis);
}

ENGINE_DESCRIBE(CharacterDetailStatusSlotUIList, "Tarnwick.UI.CharacterDetailStatusSlotUIList")
{
    record.Base<ListAdapter>();
}

void CharacterDetailStatusSlotUI::UpdateViews(const CharacterDetailStatusSlotModel& model)
{
    Object().SetActive(true);
    const bool isFirstLevel = model.PlayerLevel < 2;
    SetShown(m_textUnlock, isFirstLevel);
    if (isFirstLevel)
        m_gradeGroupSlotUI->SetEmpty();
    else
        m_gradeGroupSlotUI->UpdateViews_DetailSkillSlot(model.PlayerLevel);
    m_textDescription->SetText(StringConvert::BuildStatusText(model.StatusType, model.StatusValue));

    // Emphasis wins over dimming: for a character of level 3, the bonus of level 5 is dim, but not
    // if it is emphasised.
    SetShown(m_goDimmed, model.PlayerUserLevel < model.PlayerLevel && !model.IsEmphasis);
    SetShown(m_goEmphasis, model.IsEmphasis);
    if (model.IsEmphasis)
        Object().SetSiblingIndex(SIZE_MAX); // its glow lies over the neighbours
}

void CharacterDetailStatusSlotUI::SetOff()
{
    Object().SetActive(false);
}

}
