/*
 * Shows a module at one level as unlocked, or as locked with the stars that unlock it. UpdateViews
 * compares the level that the slot stands for with the one that GetUserModuleLv reads from the row
 * of the character's level. Only if that falls short does ShowUnlockGrade look up the character
 * level that gives the module level, and turn it into stars. The model's hide flags each suppress
 * one part and do not change the result.
 */
#include "screens/widgets/characters/CharacterSkillSlotUI.h"

#include "engine/Log.h"
#include "engine/text/Format.h"
#include "gamedesign/tables/ModuleTable.h"
#include "gamedesign/tables/PlayerStatusLevelTable.h"
#include "screens/widgets/WidgetParts.h"
#include "screens/widgets/WidgetRows.h"
#include "screens/widgets/characters/ECharacterGradeType.h"
#include "user/rules/CharacterGradeHelper.h"
#include "user/rules/Design.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(CharacterSkillSlotUI::GradeGroup, "Tarnwick.UI.CharacterSkillSlotUI+GradeGroup")
{
    ENGINE_MEMBERS(m_root, m_star, m_textCount);
}

ENGINE_DESCRIBE(CharacterSkillSlotUI, "Tarnwick.UI.CharacterSkillSlotUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_imgIcon, m_imgLock, m_imgDimmed, m_textLevel, m_gradeGroup, m_btnDetail);
}

std::int32_t CharacterSkillSlotUI::CharacterSkillSlotModel::GetUserModuleLv() const
{
    const PlayerStatusLevelTable* row = nullptr;
    if (!Design().TryFindPlayerStatusLevelTable(PlayerStatusLevelID, PlayerLevel, row))
        return -1;
    std::int32_t level = 0;
    // The IDs and levels of a row are parallel lists, so the place of an ID finds its level. If an
    // ID occurs twice, the last one counts.
    for (std::size_t place = 0; const std::int32_t id : row->moduleIDs()) {
        if (id == ModuleID)
            level = row->moduleLvs()[place];
        ++place;
    }
    return level;
}

void CharacterSkillSlotUI::OnCreated()
{
    m_btnDetail->Clicked().Add(this, &CharacterSkillSlotUI::OnClick);
}

void CharacterSkillSlotUI::UpdateViews(CharacterSkillSlotModel model)
{
    m_model = std::move(model);
    // Without a row for the module, the icon stays as it was.
    if (const ModuleTable* module = FindModuleRow(m_model->ModuleID, m_model->ModuleShowLevel()))
        SetIcon(m_imgIcon, AtlasTarget::ModuleIcon, module->icon);

    const std::int32_t owned = m_model->GetUserModuleLv();
    const bool isReached = owned != -1 && owned >= m_model->ModuleLevel;
    // A character that the player does not own stays locked even if the table has a row for level
    // 0 that grants the module. The stars depend on isReached alone, so they are hidden in that
    // case.
    const bool isUnlocked = isReached && m_model->PlayerLevel != 0;
    SetShown(m_imgLock, !isUnlocked && !m_model->isHideLock);
    SetShown(m_imgDimmed, !isUnlocked && !m_model->IsHideDimmed);
    m_textLevel->SetText(isUnlocked && !m_model->IsHideLevel ? std::to_string(m_model->ModuleShowLevel()) : "");
    if (isReached || m_model->IsHideGrade)
        SetShown(m_gradeGroup.m_root, false);
    else
        ShowUnlockGrade();
}

void CharacterSkillSlotUI::ShowUnlockGrade()
{
    std::int32_t level = 0;
    if (!Design().TryFindPlayerStatusUnlockModuleLevel(m_model->PlayerStatusLevelID, m_model->ModuleID,
                                                       m_model->ModuleLevel, level)) {
        return engine::Log::Error(engine::Format("{0}, {1}로 해금 레벨을 찾을 수 없습니다.",
                                                 m_model->PlayerStatusLevelID, m_model->ModuleID));
    }
    // For a level that leaves the third star unfinished, with ValidGrade 2 and ViewGrade 3, the
    // text is 3.
    const auto grade = CharacterGradeHelper::GetCharacterGradeVerificationData(level);
    SetShown(m_gradeGroup.m_root, true);
    m_gradeGroup.m_star->SetMode(StarLookOf(ECharacterGradeType{grade.GradeType}));
    // Between two stars the next one counts.
    m_gradeGroup.m_textCount->SetText(std::to_string(grade.IsComplete ? grade.ValidGrade : grade.ViewGrade));
}

void CharacterSkillSlotUI::OnClick()
{
    // The handler gets a reference to the status ID and may refill this slot, so it works on a
    // copy that a new model cannot change. Before the first UpdateViews there is none, and the
    // click does nothing.
    if (const std::optional<CharacterSkillSlotModel> clicked = m_model)
        CallIfSet(OnClickSlot, clicked->PlayerStatusLevelID, clicked->PlayerLevel, clicked->ModuleID);
}

}
