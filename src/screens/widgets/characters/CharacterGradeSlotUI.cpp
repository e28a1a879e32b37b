/*
 * Switches one star place between whole, in pieces and empty, separately for each set of stars.
 * Calls pick their half through HalfOf and pass on to its objects or its piece star.
 * SetCompleteGrade and SetFragmentGrade hide nothing, so SetOff has to come before them when a
 * place changes its look.
 */
#include "screens/widgets/characters/CharacterGradeSlotUI.h"

#include "screens/widgets/WidgetParts.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(CharacterGradeSlotUI::GradeGroup, "Tarnwick.UI.CharacterGradeSlotUI+GradeGroup")
{
    ENGINE_MEMBERS(m_gradeType, m_goGrade, m_gradePieceSlotUI, m_useOverlay, m_goOverlay, m_animOverlay, m_animGrade);
}

ENGINE_DESCRIBE(CharacterGradeSlotUI, "Tarnwick.UI.CharacterGradeSlotUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_grade1Group, m_grade2Group);
}

void CharacterGradeSlotUI::GradeGroup::SetOff() const
{
    SetShown(m_goGrade, false);
    SetShown(m_gradePieceSlotUI, false);
    // The flag is tested first, because m_goOverlay may be missing without it.
    if (m_useOverlay && m_goOverlay->IsActive())
        ClearOverlay();
}

void CharacterGradeSlotUI::GradeGroup::ShowOverlay(bool isShow) const
{
    if (!m_useOverlay)
        return;
    SetShown(m_goOverlay, isShow);
    if (isShow) {
        m_animOverlay->Play("UI_ANIM_Character_StarLvUp");
        m_animGrade->Play("UI_ANIM_Character_StarLvUp_GetStar");
    }
}

void CharacterGradeSlotUI::GradeGroup::ClearOverlay() const
{
    if (!m_useOverlay)
        return;
    // Resets both animators that ShowOverlay starts, and not only the object that it shows.
    ShowPoseAtOnce(*m_animOverlay, "Empty");
    ShowPoseAtOnce(*m_animGrade, "Empty");
    SetShown(m_goOverlay, false);
}

void CharacterGradeSlotUI::SetOff()
{
    m_grade1Group.SetOff();
    m_grade2Group.SetOff();
}

void CharacterGradeSlotUI::SetCompleteGrade(GradeType type)
{
    if (const GradeGroup* half = HalfOf(type))
        SetShown(half->m_goGrade, true);
}

void CharacterGradeSlotUI::SetFragmentGrade(GradeType type, std::int32_t piece)
{
    if (const GradeGroup* half = HalfOf(type)) {
        SetShown(half->m_gradePieceSlotUI, true);
        // Passes the type set on the half, which the piece star compares with its own; two that
        // differ end in a logged error.
        half->m_gradePieceSlotUI->UpdateViews(half->m_gradeType, piece);
    }
}

void CharacterGradeSlotUI::ClearAnimation(GradeType type)
{
    // The row's InitAnim calls this for both types, so each half needs its piece star, even if it
    // never shows one.
    if (const GradeGroup* half = HalfOf(type))
        half->m_gradePieceSlotUI->ClearAnimation();
}

void CharacterGradeSlotUI::ShowOverlay(GradeType type, bool isShow)
{
    if (const GradeGroup* half = HalfOf(type))
        half->ShowOverlay(isShow);
}

void CharacterGradeSlotUI::ClearOverlay()
{
    m_grade1Group.ClearOverlay();
    m_grade2Group.ClearOverlay();
}

// Callers cast the type from a plain number, so values other than the two sets can arrive; null
// makes the operation skip them.
const CharacterGradeSlotUI::GradeGroup* CharacterGradeSlotUI::HalfOf(GradeType type) const
{
    if (type == GradeType::Grade1)
        return &m_grade1Group;
    return type == GradeType::Grade2 ? &m_grade2Group : nullptr;
}

// The piece number goes on unchecked, since the piece star itself ignores one that it lacks.
void CharacterGradeSlotUI::Play(GradeType type, void (Pieces::*animation)(std::int32_t), std::int32_t piece)
{
    if (const GradeGroup* half = HalfOf(type))
        std::invoke(animation, *half->m_gradePieceSlotUI, piece);
}

}
