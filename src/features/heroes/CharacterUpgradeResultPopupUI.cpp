/*
 * Presents the outcome of a character's upgrade by comparing the design rows of the level just
 * reached and the one before it. InitOpenState starts the delay that unlocks input, then fills the
 * stars, the changed modules, the figures and the ownership bonus one after another. The row of
 * the new level is looked up once and passed to these methods as a pointer that may be null; they
 * hide or leave out their part when it is. Closing goes through the model, which also tells the
 * upgrade screen.
 */
#include "features/heroes/CharacterUpgradeResultPopupUI.h"

#include "gamedesign/tables/ModuleTable.h"
#include "gamedesign/tables/PlayerActorTable.h"
#include "gamedesign/tables/PlayerStatusLevelTable.h"
#include "resources/items/CharacterStatusRecords.h"
#include "screens/widgets/WidgetParts.h"
#include "screens/widgets/WidgetRows.h"
#include "screens/widgets/characters/ECharacterGradeType.h"
#include "user/convert/StringConvert.h"
#include "user/rules/CharacterGradeHelper.h"
#include "user/rules/Design.h"

namespace Script::UI::Presenter {

using namespace Tarnwick;
using namespace Tarnwick::UI;

ENGINE_DESCRIBE(CharacterUpgradeResultPopupUI, "Script.UI.Presenter.CharacterUpgradeResultPopupUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_dimmed, m_textPrevGrade, m_textCurrentGrade, m_go5Star, m_go6Star, m_imgHolderPrevStar,
                   m_imgHolderNextStar, m_textTitle, m_rootSkillSlot);
    ENGINE_MEMBERS(m_skillSlot1, m_skillSlot2, m_skillSlot3, m_skillSlot4, m_textSkill1, m_textSkill2, m_textSkill3,
                   m_textSkill4);
    ENGINE_MEMBERS(m_textPrevAtk, m_textCurrentAtk, m_textPrevHp, m_textCurrentHp, m_rootStatus, m_textStatus,
                   m_delayInteract);
}

namespace {

// Null, with a line in the log, when the character or that level of his is missing.
const PlayerStatusLevelTable* FindLevelRow(std::int32_t characterID, std::int32_t level)
{
    const PlayerActorTable* character = nullptr;
    const PlayerStatusLevelTable* row = nullptr;
    // The level table is keyed by the character's statusID and not by his ID, so his own row has
    // to be found first.
    if (Design().TryFindPlayerActorTable(characterID, character) &&
        Design().TryFindPlayerStatusLevelTable(character->statusID, level, row))
        return row;
    LogMissingRow(characterID, "PlayerActorTable");
    return nullptr;
}

}

void CharacterUpgradeResultPopupUI::Bind()
{
    On(m_dimmed->Clicked(), &CharacterUpgradeResultPopupUIModel::OnClose);
}

void CharacterUpgradeResultPopupUI::InitOpenState()
{
    // Started apart from the lookups, so a missing row cannot keep the popup from accepting the
    // touch that closes it.
    StartRoutine([this] { return DelayInteract(); });
    ShowStars();
    const PlayerStatusLevelTable* now = FindLevelRow(m_model->CharacterID, m_model->CharacterNowLevel());
    ShowModules(now);
    // ShowFigures reads now without a test, so the check belongs here; the other two methods take
    // null.
    if (now != nullptr)
        ShowFigures(FindLevelRow(m_model->CharacterID, m_model->CharacterPrevLevel()), now);
    ShowOwnStatus(now);
}

engine::Task<> CharacterUpgradeResultPopupUI::DelayInteract()
{
    // The wait carries the token of this opening, which ties it to the popup as it is open now.
    co_await engine::Seconds(m_delayInteract, OpeningToken());
    SetInteractable(true);
}

// Covers the background and the four skill slots, so neither closing nor opening a skill's details
// is possible while locked.
void CharacterUpgradeResultPopupUI::SetInteractable(bool interactable)
{
    m_dimmed->SetInteractable(interactable);
    m_dimmed->SetMode(interactable ? EUIDisplayState::Normal : EUIDisplayState::Disable);
    for (const SkillSlot& slot : SkillSlots())
        slot->SetInteractable(interactable);
}

void CharacterUpgradeResultPopupUI::ShowStars()
{
    const auto now = CharacterGradeHelper::GetCharacterGradeVerificationData(m_model->CharacterNowLevel());
    const ECharacterGradeType type{now.GradeType};
    // Grade1 goes with the five star object and Grade2 with the six star one, so just one of the
    // two is shown. Both holders take the star look of that same type.
    if (type == ECharacterGradeType::Grade1 || type == ECharacterGradeType::Grade2) {
        SetShown(m_go5Star, type == ECharacterGradeType::Grade1);
        SetShown(m_go6Star, type == ECharacterGradeType::Grade2);
        m_imgHolderPrevStar->SetMode(StarLookOf(type));
        m_imgHolderNextStar->SetMode(StarLookOf(type));
    }
    m_textTitle->SetText(
        Translated(now.IsComplete ? "[UI_PLAYER_STARUPGRADE_TITLE_2_TEXT]" : "[UI_PLAYER_STARUPGRADE_TITLE_TEXT]"));
    // Both labels show a grade derived from the level, not the level itself. After reaching level
    // 4, for example, the left one gets the valid grade of level 3.
    m_textPrevGrade->SetText(std::to_string(CharacterGradeHelper::GetValidGrade(m_model->CharacterPrevLevel())));
    m_textCurrentGrade->SetText(std::to_string(now.ValidGrade));
}

void CharacterUpgradeResultPopupUI::ShowModules(const PlayerStatusLevelTable* now)
{
    // Hidden first and shown again by ShowModule, so the section stays away when the level is
    // unknown or changes no module.
    SetShown(m_rootSkillSlot, false);
    if (now == nullptr)
        return;
    std::vector<ChangeModuleInfo> changes;
    if (!Design().TryFindPlayerStatusChangeModuleLevel(now->ID, changes))
        return LogMissingRow(m_model->CharacterID, "PlayerActorTable");

    // Slots and names are cleared before the pass, because it turns on just the positions that
    // changed.
    for (const SkillSlot& slot : SkillSlots())
        SetShown(slot, false);
    for (const engine::Ref<engine::Label>& name : SkillNames())
        SetShown(name, false);
    for (const ChangeModuleInfo& change : changes) {
        // The list may hold changes of other levels; those of the level just reached are the ones
        // announced.
        if (change.levelTable->level != now->level)
            continue;
        // The place in this array is the module's position throughout. If only unlock2 is set,
        // position 1 is shown: the second slot, the second name, and index 1 of the row's module
        // IDs and levels.
        const std::array changed{change.unlock1, change.unlock2, change.unlock3, change.unlock4};
        for (std::size_t position = 0; position < changed.size(); ++position) {
            // A module without a row ends the whole pass; modules already shown stay.
            if (changed[position] && !ShowModule(*change.levelTable, position))
                return;
        }
    }
}

// Needs a position from 0 to 3, as it indexes the slots, the names and the module arrays alike.
// Returns false when the module's row is not found, before its name or slot is shown.
bool CharacterUpgradeResultPopupUI::ShowModule(const PlayerStatusLevelTable& now, std::size_t position)
{
    const CharacterSkillSlotUI::CharacterSkillSlotModel skill{now.moduleIDs()[position], now.moduleLvs()[position],
                                                              now.ID, now.level};
    SetShown(m_rootSkillSlot, true);
    const ModuleTable* module = FindModuleRow(skill.ModuleID, skill.ModuleShowLevel());
    if (module == nullptr)
        return false;

    const engine::Ref<engine::Label> name = SkillNames()[position];
    SetShown(name, true);
    name->SetText(Translated(module->name));
    const SkillSlot slot = SkillSlots()[position];
    SetShown(slot, true);
    slot->OnClickSlot = m_model->OpenCharacterDetailSkillPopup;
    slot->UpdateViews(skill);
    return true;
}

// The figures make sense as a pair, so without the earlier row the current ones are not written
// either. At level 1 the earlier level is 0.
void CharacterUpgradeResultPopupUI::ShowFigures(const PlayerStatusLevelTable* before, const PlayerStatusLevelTable* now)
{
    if (before == nullptr)
        return;
    m_textPrevAtk->SetText(std::to_string(before->atkPower));
    m_textPrevHp->SetText(std::to_string(before->maxHP));
    m_textCurrentAtk->SetText(std::to_string(now->atkPower));
    m_textCurrentHp->SetText(std::to_string(now->maxHP));
}

void CharacterUpgradeResultPopupUI::ShowOwnStatus(const PlayerStatusLevelTable* now)
{
    // The null test comes first and protects the read after it. A value below 1 counts as no bonus
    // and hides the section.
    const bool hasBonus = now != nullptr && now->ownStatusValue >= 1;
    SetShown(m_rootStatus, hasBonus);
    if (hasBonus)
        m_textStatus->SetText(StringConvert::BuildStatusText(now->ownStatusType, now->ownStatusValue));
}

}
