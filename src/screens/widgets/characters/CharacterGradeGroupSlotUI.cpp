/*
 * Turns a character's level into a row of stars. GetCharacterGradeVerificationData splits the
 * level into a set, a number of stars and the pieces of the one in progress, and each place then
 * gets its share. Both ways of filling the row start from SetEmpty, because the setters of a star
 * only switch parts on and would leave those of the previous level showing.
 */
#include "screens/widgets/characters/CharacterGradeGroupSlotUI.h"

#include "screens/widgets/WidgetParts.h"

namespace Tarnwick::UI {

using namespace CharacterGradeHelper;

ENGINE_DESCRIBE(CharacterGradeGroupSlotUI, "Tarnwick.UI.CharacterGradeGroupSlotUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_root, m_gradeSlotUIList);
}

void CharacterGradeGroupSlotUI::UpdateViews_DetailSkillSlot(std::int32_t level)
{
    InitAnim();
    const CharacterGradeVerificationData grade = GetCharacterGradeVerificationData(level);
    if (!grade.IsComplete)
        return ShowPieces(grade);
    SetEmpty();
    // StarAt returns null past the last place, which ends the loop, so the size of the row limits
    // the stars and not the grade.
    for (std::int32_t place = 1; CharacterGradeSlotUI* star = StarAt(place); ++place) {
        star->Object().SetActive(place <= grade.ValidGrade);
        if (place <= grade.ValidGrade)
            star->SetCompleteGrade(ECharacterGradeType{grade.GradeType});
    }
}

void CharacterGradeGroupSlotUI::UpdateViews_CharacterUpgrade(std::int32_t level, bool isAnimGet, bool isAnimNext)
{
    InitAnim();
    const CharacterGradeVerificationData grade = GetCharacterGradeVerificationData(level);
    ShowPieces(grade);

    // No star is animated if ViewGrade is 0 or lies beyond the row.
    CharacterGradeSlotUI* filling = StarAt(grade.ViewGrade);
    if (filling == nullptr)
        return;
    if (isAnimGet)
        filling->PlayGetPieceAnim(ECharacterGradeType{grade.GradeType}, grade.Piece);
    if (isAnimNext)
        filling->PlayNextPieceAnim(ECharacterGradeType{grade.GradeType}, grade.Piece + 1);
}

void CharacterGradeGroupSlotUI::UpdateViewsEvolve()
{
    ShowPieces(GetCharacterGradeEvolveVertificationData());
}

void CharacterGradeGroupSlotUI::ShowPieces(const CharacterGradeVerificationData& grade)
{
    SetEmpty();
    for (std::int32_t place = 1; CharacterGradeSlotUI* star = StarAt(place); ++place) {
        star->Object().SetActive(place <= grade.ViewGrade);
        // Stars before the last one in view are full. With ViewGrade 3, Piece 2 and PieceCapacity
        // 5, places 1 and 2 get 5 pieces, place 3 gets 2, and the others are inactive.
        if (place <= grade.ViewGrade)
            star->SetFragmentGrade(ECharacterGradeType{grade.GradeType},
                                   place < grade.ViewGrade ? grade.PieceCapacity : grade.Piece);
    }
}

void CharacterGradeGroupSlotUI::SetEmpty()
{
    // Empties the stars but leaves their objects as active as they were; the callers that fill the
    // row set that for each place.
    for (const engine::Ref<CharacterGradeSlotUI>& star : m_gradeSlotUIList)
        star->SetOff();
    SetShown(m_root, true);
}

void CharacterGradeGroupSlotUI::SetOff()
{
    SetShown(m_root, false);
}

void CharacterGradeGroupSlotUI::InitAnim()
{
    for (const engine::Ref<CharacterGradeSlotUI>& star : m_gradeSlotUIList) {
        star->ClearAnimation(ECharacterGradeType::Grade1);
        star->ClearAnimation(ECharacterGradeType::Grade2);
    }
}

void CharacterGradeGroupSlotUI::ShowOverlay(ECharacterGradeType gradeType, std::int32_t viewGrade)
{
    if (CharacterGradeSlotUI* star = StarAt(viewGrade)) {
        // Clears the flash of both sets first, so that one of the other set does not stay.
        star->ClearOverlay();
        star->ShowOverlay(gradeType, true);
    }
}

CharacterGradeSlotUI* CharacterGradeGroupSlotUI::StarAt(std::int32_t place) const
{
    if (place < 1 || place > std::ssize(m_gradeSlotUIList))
        return nullptr;
    return m_gradeSlotUIList[static_cast<std::size_t>(place - 1)].Get();
}

}
