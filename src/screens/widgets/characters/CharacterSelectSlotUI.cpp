/*
 * Draws one character's cell from a shared model and reports clicks on it. UpdateViews stores the
 * model first, because UpdateGrade and UpdateDimmed read it from m_model. The cell also writes to
 * the model: a click clears IsNew, which whoever else holds the same model then sees. OnClick runs
 * the list's actions, which may call UpdateViews again before it has finished.
 */
#include "screens/widgets/characters/CharacterSelectSlotUI.h"

#include "gamedesign/tables/PlayerActorTable.h"
#include "screens/widgets/WidgetParts.h"
#include "screens/widgets/characters/ECharacterGradeType.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(CharacterSelectSlotUI::GradeGroup, "Tarnwick.UI.CharacterSelectSlotUI+GradeGroup")
{
    ENGINE_MEMBERS(m_root, m_grades);
}

ENGINE_DESCRIBE(CharacterSelectSlotUI::DimmedGroup, "Tarnwick.UI.CharacterSelectSlotUI+DimmedGroup")
{
    ENGINE_MEMBERS(m_imgDimmed, m_imgLock, m_imgHolderThumbnail);
}

ENGINE_DESCRIBE(CharacterSelectSlotUI, "Tarnwick.UI.CharacterSelectSlotUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_view, m_textName, m_imgBackground, m_imgThumbnail, m_gradeGroup, m_dimmedGroup, m_imgEquipMark,
                   m_imgSelectMark, m_imgNewMark, m_imgCanGradeUpMark, m_btnCharacter, m_goRedDotCanUnlock);
}

void CharacterSelectSlotUI::OnCreated()
{
    // Added once here and not in UpdateViews, which runs again for each new model and would add
    // the handler each time.
    m_btnCharacter->Clicked().Add(this, &CharacterSelectSlotUI::OnClick);
}

void CharacterSelectSlotUI::UpdateViews(std::shared_ptr<CharacterSelectSlotModel> model)
{
    m_model = std::move(model);
    Object().SetActive(true);
    const PlayerActorTable& character = *m_model->PlayerActorTable;
    m_textName->SetText(Translated(character.name));
    SetIcon(m_imgBackground, AtlasTarget::OutGameInven, character.BGName);
    SetIcon(m_imgThumbnail, AtlasTarget::OutGameInven, character.imageName);
    UpdateGrade();
    UpdateDimmed();

    SetShown(m_imgSelectMark, m_model->IsFocus);
    if (m_model->IsFocus)
        m_btnCharacter->OnScale();
    SetNew(m_model->IsNew);
    SetShown(m_imgEquipMark, m_model->IsEquipped);
    SetShown(m_imgCanGradeUpMark, m_model->IsConsumable);
    SetShown(m_goRedDotCanUnlock, m_model->CheckPlayerCanUnlock(character.ID));
}

void CharacterSelectSlotUI::UpdateGrade()
{
    SetShown(m_gradeGroup.m_root, m_model->HavePlayer());
    if (!m_model->HavePlayer())
        return;

    // Just after evolving, the stars come from the fixed evolve data, and the level is not used.
    m_gradeGroup.SetGradeView(m_model->IsPostEvolveTime(m_model->PlayerActorTable->ID)
                                  ? CharacterGradeHelper::GetCharacterGradeEvolveVertificationData()
                                  : CharacterGradeHelper::GetCharacterGradeVerificationData(m_model->Level));
}

void CharacterSelectSlotUI::GradeGroup::SetGradeView(
    const CharacterGradeHelper::CharacterGradeVerificationData& grade) const
{
    const ECharacterGradeType type{grade.GradeType};
    // ViewGrade sets how many places are active, ValidGrade how many of them are lit. With 3 and
    // 2, the first two are lit, the third is dim and the rest are hidden. The index rises only in
    // the second comparison, so both use the same place.
    for (std::int32_t place = 0; const ImageHolderGroup& star : m_grades) {
        star.SetActive(place < grade.ViewGrade);
        const EUIDisplayState look = place++ < grade.ValidGrade ? EUIDisplayState::Normal : EUIDisplayState::Disable;
        if (type == ECharacterGradeType::Grade1)
            star.SetModeGrade1(look);
        else if (type == ECharacterGradeType::Grade2)
            star.SetModeGrade2(look);
    }
}

void CharacterSelectSlotUI::GradeGroup::SetEmptyGradeView() const
{
    SetGradeView({.GradeType = static_cast<std::int32_t>(ECharacterGradeType::Grade1), .ViewGrade = 1});
}

void CharacterSelectSlotUI::UpdateDimmed()
{
    const bool isLocked = !m_model->HavePlayer();
    SetShown(m_dimmedGroup.m_imgDimmed, isLocked);
    SetShown(m_dimmedGroup.m_imgLock, isLocked);
    m_dimmedGroup.m_imgHolderThumbnail->SetMode(isLocked ? EUIDisplayState::Disable : EUIDisplayState::Normal);
}

void CharacterSelectSlotUI::SetNew(bool isNew)
{
    SetShown(m_imgNewMark, isNew);
}

void CharacterSelectSlotUI::SetOff()
{
    Object().SetActive(false);
}

void CharacterSelectSlotUI::OnClick()
{
    // Either action may refill the list, and give this cell another model.
    const std::shared_ptr<CharacterSelectSlotModel> clicked = m_model;
    // There is no model until the first UpdateViews.
    if (clicked == nullptr)
        return;
    const std::int32_t id = clicked->PlayerActorTable->ID;
    CallIfSet(OnClickCharacter, id);
    // Read after the click action, so if that has already cleared the flag, the removal is not
    // reported again.
    if (!clicked->IsNew)
        return;
    CallIfSet(RemoveIsNewCharacter, id);
    clicked->IsNew = false;
    // The list may have put a new model of the same character into this cell, whose flag and mark
    // must go too. If the cell went from character 7 to 9 meanwhile, the mark of 9 stays.
    if (m_model->PlayerActorTable->ID == id) {
        m_model->IsNew = false;
        SetNew(false);
    }
}

}
